using System.Globalization;

namespace Foothold.Client;

/// <summary>A battle of the campaign that shows on the map itself what is left there, and attacks without asking.</summary>
public sealed class UI_ListItem_Map : Component
{
    /// <summary>The one that was chosen last.</summary>
    public static UI_ListItem_Map? prevSelected;

    public string storyIndex = "";
    public string stageIndex = "";
    public SceneObject attackButton = null!;
    public SceneObject resInfo = null!;
    public SceneObject mission_1_star = null!;
    public SceneObject mission_2_star = null!;
    public SceneObject mission_3_star = null!;
    public SceneObject lockIcon = null!;

    /// <summary>One for each resource.</summary>
    public Label[] resEntity = [];

    protected override void OnStarted()
    {
        if (stageIndex is "1" or "2")
            qz_tutorialmanager.instance.OrNone()?.AddObject(attackButton, $"MISSION_{stageIndex}");
        attackButton.Active = resInfo.Active = lockIcon.Active = false;
        var story = int.Parse(storyIndex, CultureInfo.InvariantCulture);
        var stage = int.Parse(stageIndex, CultureInfo.InvariantCulture);
        var won = UserData.instance!.GetPveStageData(story, stage);
        var stars = won is null ? 0 : ((string[])["mission_a", "mission_b", "mission_c"]).Count(mission => won[mission].Text.Contains('Y'));
        mission_1_star.Active = stars >= 1;
        mission_2_star.Active = stars >= 2;
        mission_3_star.Active = stars >= 3;
        lockIcon.Active = !qz_mapselectListItem.IsOpen(story, stage);
        if (lockIcon.Active || qz_pvedata.GetStageSpec((story * 1000 + stage).ToString(CultureInfo.InvariantCulture)) is not { } row)
            return;
        if (won is null || won["clear_yn"].Text.Contains('N'))
            ToggleButton();
        SetData([.. new[] { row.res_0, row.res_1, row.res_2, row.res_3 }.Select((all, type) => all - (won?[$"res_{type}"].Int ?? 0))]);
    }

    public void SetData(int[] res)
    {
        for (var type = 0; type < resEntity.Length; type++)
            resEntity[type].Text = World.Language.Number(Math.Max(0, res[type]));
    }

    public void ToggleButton()
    {
        prevSelected.OrNone()?.Disable();
        Enable();
        prevSelected = this;
    }

    public void Enable() => attackButton.Active = resInfo.Active = true;

    public void Disable() => attackButton.Active = resInfo.Active = false;

    public void Attack()
    {
        if (storyIndex.Length == 0 || stageIndex.Length == 0)
            return;
        if (UserData.instance!.GetHoldingUnits() > 0)
            UI_PopupMapSelect.instance.OrNone()?.EnterBattle(storyIndex, stageIndex, false);
        else
            EmptyArmy.Tell("ui_popup_unit_empty_desc");
    }
}
