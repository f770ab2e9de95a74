using System.Globalization;

namespace Foothold.Client;

/// <summary>The information at the top of a battle: the missions, how much was destroyed, and the loot.</summary>
public sealed partial class qz_battleresource : Component
{
    sealed class FieldState
    {
        public BattleStageData? currentStageResource;
    }

    public static qz_battleresource? instance => World.The<qz_battleresource>();

    /// <summary>The record of the current battle.</summary>
    public static ref BattleStageData? currentStageResource => ref Site.Now.Of<FieldState>().currentStageResource;

    /// <summary>The gauges of the four resources: how much is left, and how much was taken.</summary>
    public LootGauge[] resItem = [];

    public qz_missionlistitem[] missions = [];
    public Label? destroyedPart;
    public Bar? destroyedBar;
    public Label? battleZone;
    public Label? operationZone;
    public Image? emblem;
    public SceneObject? missionStatus;
    public SceneObject? resStatus;

    /// <summary>Shows the missions of a new battle, and the stars that were won before.</summary>
    public void InitMissionItems()
    {
        if (currentStageResource is not { } stage)
            return;
        MissionStar.instance.OrNull()?.SetStar();
        (string Won, qz_pvedata.MissionSpec? Row)[] lines =
        [
            (stage.mission_a, stage.spec_mission_a),
            (stage.mission_b, stage.spec_mission_b),
            (stage.mission_c, stage.spec_mission_c),
        ];
        for (var i = 0; i < missions.Length; i++)
        {
            missions[i].Object.Active = lines[i].Row is not null;
            missions[i].missionAchieved.Active = !lines[i].Won.Contains('N');
            if (lines[i].Row is { } row)
                TFUtil.SetUiText(missions[i].missionText.Require<Label>(), Lang.Get(row.desc));
        }
        ShowStatus(true);
        ShowDestroyed();
    }

    void ShowAchieved(int line)
    {
        if (line < missions.Length)
            missions[line].missionAchieved.Active = true;
    }

    /// <summary>Shows how much of the base is in ruins.</summary>
    void ShowDestroyed()
    {
        var percent = currentStageResource?.DestroyedPercent ?? 0;
        if (destroyedPart is not null)
            destroyedPart.Text = string.Create(CultureInfo.InvariantCulture, $"{percent}{World.Language.PercentSign}");
        if (destroyedBar is not null)
            destroyedBar.Value = percent / 100f;
    }

    /// <summary>Shows who the opponent is.</summary>
    public void ShowOpponent(string name, string place, int level)
    {
        TFUtil.SetUiText(operationZone, place);
        // A name without a second line is centred on its plate
        battleZone?.AtTop(place.Length > 0 ? 9 : 24, 36, 87, 72);
        qz_playerinfobinder.instance?.SetBattleName(name, level);
    }

    public void HideBattleStatus() => ShowStatus(false);

    void ShowStatus(bool isShown)
    {
        if (missionStatus.Exists())
            missionStatus.Active = isShown;
        if (resStatus.Exists())
            resStatus.Active = isShown;
        if (destroyedBar is { } bar)
            bar.Object.Parent!.Active = isShown;
    }
}
