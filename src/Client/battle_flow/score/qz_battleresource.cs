using System.Globalization;

namespace Foothold.Client;

/// <summary>The battle as the player sees it above the field: missions, how much has fallen, what there is to take.</summary>
public sealed partial class qz_battleresource : Component
{
    const double SparkPause = 0.5;

    public static qz_battleresource? instance;
    public static SceneObject? objectinstance => instance.OrNone()?.Object;

    /// <summary>The running battle's book.</summary>
    public static BattleStageData? currentStageResource;

    public List<SceneObject> resItem = [];

    /// <summary>What is left and what was taken, in each of them: every hit on a store changes both.</summary>
    (Label Left, Bar Taken)[] resParts = [];
    public qz_missionlistitem[] missions = [];
    public Label? destroyedPart;
    public Bar? destroyedBar;

    /// <summary>What was taken so far, as recordings note it.</summary>
    public static string currentResRecord = "";
    public Label? battleZone;
    public Label? operationZone;
    public Image? emblem;
    public SceneObject? missionStatus;
    public SceneObject? resStatus;

    protected override void OnCreated() => instance = this;

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    /// <summary>A battle begins: its missions, and the stars that were won before.</summary>
    public void InitMissionItems()
    {
        if (currentStageResource is not { } stage)
            return;
        MissionStar.instance.OrNone()?.SetStar();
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
                TFUtil.SetUiText(missions[i].missionText.Need<Label>(), Lang.Get(row.desc));
        }
        if (missionStatus.Exists())
            missionStatus.Active = true;
        if (resStatus.Exists())
            resStatus.Active = true;
        if (destroyedBar is { } bar)
            bar.Object.Parent!.Active = true;
        ShowDestroyed();
    }

    void ShowAchieved(int line)
    {
        if (line < missions.Length)
            missions[line].missionAchieved.Active = true;
    }

    /// <summary>How much lies in ruins.</summary>
    void ShowDestroyed()
    {
        var percent = currentStageResource?.DestroyedPercent ?? 0;
        if (destroyedPart is not null)
            destroyedPart.Text = string.Create(CultureInfo.InvariantCulture, $"{percent}%");
        if (destroyedBar is not null)
            destroyedBar.Value = percent / 100f;
    }

    /// <summary>The player may want to see the field instead.</summary>
    public void ToggleOrders()
    {
        if (missionStatus.Exists())
            missionStatus.Active = !missionStatus.Active;
    }

    /// <summary>Counts what was taken, and shows what is left.</summary>
    public static void RefreshResources(Building? from = null, int restype = -1)
    {
        if (currentStageResource is not { } stage)
            return;
        int Taken(int type) => stage.stealables.Sum(one => one.Stolen(type));
        stage.goldGained = Taken(0);
        stage.ironGained = Taken(1);
        stage.gasGained = Taken(2);
        stage.titaniumGained = Taken(3);
        int[] gained = [stage.goldGained, stage.ironGained, stage.gasGained, stage.titaniumGained];
        int[] left = [stage.goldLeft, stage.ironLeft, stage.gasLeft, stage.titaniumLeft];
        if (from.Exists() && restype >= 0 && gained.Sum() > 0 && from.effectResourceTime > SparkPause)
        {
            Effect.Instance.ResourceAction(restype, from.Object.Position);
            from.effectResourceTime = 0;
        }
        currentResRecord = string.Join('|', gained.Select(amount => amount.ToString(CultureInfo.InvariantCulture)));
        if (instance.OrNone() is not { } shown)
            return;
        // Whose base it is shows only once it stands
        if (shown.emblem is { } face)
            face.Picture = FieldScene.Side == "G" ? "marshal" : "officer";
        if (shown.resParts.Length == 0)
            shown.resParts =
            [
                .. shown.resItem.Select(item =>
                    (item.GetInChildren<Label>(alsoInactive: true).First(), item.GetInChildren<Bar>(alsoInactive: true).First())
                ),
            ];
        for (var type = 0; type < shown.resParts.Length; type++)
        {
            var (label, bar) = shown.resParts[type];
            label.Text = shown.World.Language.Number(Math.Max(0, left[type] - gained[type]));
            bar.Value = left[type] > 0 ? MathF.Min(1, (float)gained[type] / left[type]) : 0;
        }
    }

    /// <summary>Whom it goes against.</summary>
    public void ShowOpponent(string name, string place, int level)
    {
        TFUtil.SetUiText(operationZone, place);
        // A name alone stands in the middle of its plate
        battleZone?.AtTop(place.Length > 0 ? 9 : 24, 36, 87, 72);
        qz_playerinfobinder.instance?.SetBattleName(name, level);
    }

    public void HideBattleStatus()
    {
        if (missionStatus.Exists())
            missionStatus.Active = false;
        if (resStatus.Exists())
            resStatus.Active = false;
        if (destroyedBar is { } bar)
            bar.Object.Parent!.Active = false;
    }
}
