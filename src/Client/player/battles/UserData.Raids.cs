namespace Foothold.Client;

/// <summary>The requests on the way into a battle.</summary>
public sealed partial class UserData
{
    public void FindPVPCompetite(Action<WWWHelper.Res> _Callback, int _isCash, int _isAgain) =>
        Ask(
            "/Pvp/FindOpposite",
            _Callback,
            new()
            {
                CentreLevel = commandLv,
                PaymentType = _isCash,
                ["is_again"] = _isAgain,
            }
        );

    /// <summary>Chooses an opponent by name, or by number if there is no name.</summary>
    public void TryTargetPVP(Action<WWWHelper.Res> _Callback, int _isCash, int _targetidx, string _targetnick)
    {
        var form = new WWWHelper.Form { CentreLevel = commandLv, PaymentType = _isCash };
        if (_targetnick.Length > 0)
            form["dev_force_target_nick"] = _targetnick;
        else
            form["dev_force_target_account_idx"] = _targetidx;
        Ask("/Pvp/FindOpposite", _Callback, form);
    }

    public void FightFoundPVPCompetite(Action<WWWHelper.Res> _Callback)
    {
        var stage = qz_battleresource.currentStageResource!;
        Ask(
            "/Pvp/StartBattle",
            _Callback,
            new()
            {
                ["tar_account_idx"] = stage.opponent_account_index,
                ["tar_shard_no"] = stage.opponent_shard_idx,
                ["tar_user_idx"] = stage.opponent_user_idx,
                CentreLevel = commandLv,
            }
        );
    }

    public void ViewRevengeVill(Action<WWWHelper.Res> _Callback, int _tar_account_idx, int _tar_user_idx, int _tar_shard_no) =>
        Ask(
            "/Pvp/ViewRevengeVill",
            _Callback,
            new()
            {
                CentreLevel = commandLv,
                ["tar_account_idx"] = _tar_account_idx,
                ["tar_user_idx"] = _tar_user_idx,
                ["tar_shard_no"] = _tar_shard_no,
            }
        );

    /// <summary>
    /// Sends a request and passes on every answer, even a refusal: the battle has to be left cleanly in any case.
    /// </summary>
    static void Ask(string path, Action<WWWHelper.Res> answered, WWWHelper.Form form) =>
        WWWHelper.Post2GameServer(path, form, answer => answered(answer), answer => answered(answer));
}
