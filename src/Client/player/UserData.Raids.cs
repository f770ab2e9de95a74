using System.Globalization;

namespace Foothold.Client;

/// <summary>What the server is asked on the way into a battle.</summary>
public sealed partial class UserData
{
    string CentreLevel => GetRefId(SpecBuilding.exType.COM).ToString(CultureInfo.InvariantCulture);

    public void FindPVPCompetite(Action<WWWHelper.Res> _Callback, int _isCash, int _isAgain) =>
        Ask("/Pvp/FindOpposite", new() { ["hq_lv"] = CentreLevel, ["is_cash"] = $"{_isCash}", ["is_again"] = $"{_isAgain}" }, _Callback, null);

    /// <summary>Somebody by his name, or by his number.</summary>
    public void TryTargetPVP(Action<WWWHelper.Res> _Callback, int _isCash, int _targetidx, string _targetnick) => Ask("/Pvp/FindOpposite", new()
    {
        ["hq_lv"] = CentreLevel, ["is_cash"] = $"{_isCash}",
        [_targetnick.Length > 0 ? "dev_force_target_nick" : "dev_force_target_account_idx"] = _targetnick.Length > 0 ? _targetnick : $"{_targetidx}",
    }, _Callback, null);

    public void FightFoundPVPCompetite(Action<WWWHelper.Res> _Callback)
    {
        var stage = qz_battleresource.currentStageResource!;
        Ask("/Pvp/StartBattle", new()
        {
            ["tar_account_idx"] = stage.opponent_account_index, ["tar_shard_no"] = stage.opponent_shard_idx, ["tar_user_idx"] = stage.opponent_user_idx, ["hq_lv"] = CentreLevel,
        }, _Callback, null);
    }

    public void ViewRevengeVill(Action<WWWHelper.Res> _Callback, int _tar_account_idx, int _tar_user_idx, int _tar_shard_no) => Ask("/Pvp/ViewRevengeVill", new()
    {
        ["hq_lv"] = CentreLevel, ["tar_account_idx"] = $"{_tar_account_idx}", ["tar_user_idx"] = $"{_tar_user_idx}", ["tar_shard_no"] = $"{_tar_shard_no}",
    }, _Callback, null);

    /// <param name="refused">Instead of the answer, once the player has read why.</param>
    static void Ask(string path, WWWHelper.Form form, Action<WWWHelper.Res> answered, Action? refused) => WWWHelper.Post2GameServer(path, form, answer => answered(answer), refused is null ? null : _ => refused());
}
