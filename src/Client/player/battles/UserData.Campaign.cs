namespace Foothold.Client;

/// <summary>Campaign stages: their bases, and the player's progress.</summary>
public sealed partial class UserData
{
    public Json? GetPveStageData(int _storyindex, int _stageindex) =>
        data!.Campaign.FirstOrDefault(stage => stage["story"].Int == _storyindex && stage["stage"].Int == _stageindex);

    public Json? GetPveStageData(string _combined) =>
        data!.Campaign.FirstOrDefault(stage => stage["combined"].ToString().Contains(_combined, StringComparison.Ordinal));

    public void GetPveData(string _storyIndex, string _stageIndex, Action<WWWHelper.Res> _callback)
    {
        Ask(
            "/Game/GetPveInfo",
            answer =>
            {
                pveData = answer.data;
                _callback(answer);
            },
            new() { ["story"] = _storyIndex, ["stage"] = _stageIndex }
        );
    }

    public void SetPveData(qz_battleresource.BattleStageData? _stagedata, Action<WWWHelper.Res> _callback)
    {
        if (_stagedata is null)
            return;
        if (qz_tutorialmanager.isTutorialRunning)
            _stagedata.mission_a = _stagedata.mission_b = _stagedata.mission_c = _stagedata.clear_yn = "Y";
        var form = new WWWHelper.Form
        {
            MustArrive = true,
            ["story"] = _stagedata.storyIndex,
            ["stage"] = _stagedata.stageIndex,
            ["mission_a"] = _stagedata.mission_a,
            ["mission_b"] = _stagedata.mission_b,
            ["mission_c"] = _stagedata.mission_c,
            ["clear_yn"] = _stagedata.clear_yn,
        };
        var gained = _stagedata.Gained;
        for (var type = 0; type < gained.Length; type++)
            form[$"res_{type}"] = Math.Max(0, gained[type]);
        form.Experience = 0;
        form["live_unit_json_v2"] = _stagedata.liveUnit.ToString();
        Ask("/Game/UpdatePveProgress", _callback, form);
    }
}
