namespace Foothold.Client;

/// <summary>Stages of the campaign: what stands there, and what was won.</summary>
public sealed partial class UserData
{
    public void GetPveData(string _storyIndex, string _stageIndex, Action<WWWHelper.Res> _callback)
    {
        var form = CommonSetter();
        (form["story"], form["stage"]) = (_storyIndex, _stageIndex);
        Ask("/Game/GetPveInfo", form, answer =>
        {
            pveData = answer.data;
            _callback(answer);
        }, null);
    }

    public void SetPveData(qz_battleresource.BattleStageData? _stagedata, Action<WWWHelper.Res> _callback)
    {
        if (_stagedata is null) return;
        if (qz_tutorialmanager.isTutorialRunning) _stagedata.mission_a = _stagedata.mission_b = _stagedata.mission_c = _stagedata.clear_yn = "Y";
        var form = CommonSetter();
        form.MustArrive = true;
        (form["story"], form["stage"]) = (_stagedata.storyIndex, _stagedata.stageIndex);
        (form["mission_a"], form["mission_b"], form["mission_c"], form["clear_yn"]) = (_stagedata.mission_a, _stagedata.mission_b, _stagedata.mission_c, _stagedata.clear_yn);
        foreach (var (type, amount) in new[] { _stagedata.goldGained, _stagedata.ironGained, _stagedata.gasGained, _stagedata.titaniumGained }.Index()) form[$"res_{type}"] = $"{Math.Max(0, amount)}";
        (form["exp"], form["live_unit_json_v2"]) = ("0", _stagedata.liveUnit.ToString());
        Ask("/Game/UpdatePveProgress", form, _callback, null);
    }
}
