using System.Globalization;

namespace Foothold.Client;

/// <summary>What the server is asked on the way into a battle.</summary>
public sealed partial class UserData
{
    string CentreLevel => GetRefId(SpecBuilding.exType.COM).ToString(CultureInfo.InvariantCulture);

    public void FindPVPCompetite(Action<WWWHelper.Res> _Callback, int _isCash, int _isAgain) =>
        Ask(
            "/Pvp/FindOpposite",
            _Callback,
            new()
            {
                ["hq_lv"] = CentreLevel,
                ["is_cash"] = $"{_isCash}",
                ["is_again"] = $"{_isAgain}",
            }
        );

    /// <summary>Somebody by his name, or by his number.</summary>
    public void TryTargetPVP(Action<WWWHelper.Res> _Callback, int _isCash, int _targetidx, string _targetnick) =>
        Ask(
            "/Pvp/FindOpposite",
            _Callback,
            new()
            {
                ["hq_lv"] = CentreLevel,
                ["is_cash"] = $"{_isCash}",
                [_targetnick.Length > 0 ? "dev_force_target_nick" : "dev_force_target_account_idx"] =
                    _targetnick.Length > 0 ? _targetnick : $"{_targetidx}",
            }
        );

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
                ["hq_lv"] = CentreLevel,
            }
        );
    }

    public void ViewRevengeVill(Action<WWWHelper.Res> _Callback, int _tar_account_idx, int _tar_user_idx, int _tar_shard_no) =>
        Ask(
            "/Pvp/ViewRevengeVill",
            _Callback,
            new()
            {
                ["hq_lv"] = CentreLevel,
                ["tar_account_idx"] = $"{_tar_account_idx}",
                ["tar_user_idx"] = $"{_tar_user_idx}",
                ["tar_shard_no"] = $"{_tar_shard_no}",
            }
        );

    /// <summary>A battle has its own way out of every answer, so it gets them all.</summary>
    static void Ask(string path, Action<WWWHelper.Res> answered, WWWHelper.Form form) =>
        WWWHelper.Post2GameServer(path, form, answer => answered(answer), answer => answered(answer));
}
