using System.Globalization;
using SkiaSharp;

namespace Foothold.Client;

/// <summary>A stage on the campaign map, with a line to its place on the land.</summary>
public sealed class qz_mapselectListItem : Component
{
    const float Near = 100;
    const float Overlap = 2;

    /// <summary>Colours of a flag that was never won.</summary>
    const int Waiting = -1;
    const int Locked = -2;
    static readonly SKColor yellow = new(255, 230, 0);

    /// <summary>Tell it its story, its stage and its place on the land before its first frame.</summary>
    public static readonly Template Template = new("UI_2/MapSelectItem", root => root.Add<qz_mapselectListItem>().Build())
    {
        Sample = root => root.Need<qz_mapselectListItem>().stageIndex = "1",
    };

    /// <summary>The one that was chosen last.</summary>
    public static qz_mapselectListItem? selectedbefore;

    public string storyIndex = "1";
    public string stageIndex = "1";
    public Label stageNumber = null!;
    public List<SceneObject> stars = [];
    public List<SceneObject> infos = [];
    public SceneObject selected = null!;
    public SceneObject locked = null!;
    public Button button = null!;
    public Box? line1;
    public Box? line2;
    public Box? targetPoint;

    /// <summary>The item, the bend of its line and the target.</summary>
    public Vector2[] points = new Vector2[3];
    public float v_lineMinLength = 10;
    public float v_lineMaxLength = 50;
    public Json? userprog;
    public qz_pvedata.PVEStageSpec? tpvd;
    Box mine = null!;
    Surface flag = null!;

    int Story => Number(storyIndex);
    int Stage => Number(stageIndex);

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    void Build()
    {
        mine = Object.GetOrAdd<Box>().Hang(.5f, .5f, 96, 108);
        line1 = Line();
        line2 = Line();
        flag = this.Surface(BattleSurfaces.StageFlag(Locked, false), "Flag").Hang(.5f, 1, 78, 78, 0, -3);
        var glow = this.Surface(BattleSurfaces.StageFlag(Waiting, true), "Chosen").Hang(.5f, 1, 78, 78, 0, -3);
        selected = glow.Object;
        button = Object.Add<Button>();
        button.Clicked += GoBattle;
        stageNumber = this.Text("", Look.OnField(Look.Heading), Align.Center).Hang(.5f, 1, 78, 66, 0, -9);
        var row = this.Row(0, along: Align.Center, name: "Stars").Hang(.5f, 0, 108, 33);
        stars = [.. Enumerable.Range(0, 3).Select(_ => row.Picture(qz_tutorialdata.starSprite, 33).Object)];
        locked = this.Picture(qz_uifixdata.mapselect_locker, 36).Hang(.5f, 1, 36, 36, 0, -24).Object;
        infos = [stageNumber.Object];

        Box Line()
        {
            var line = this.Tint(SKColors.White, 3);
            line.StopsTouches = false;
            var box = line.Object.Need<Box>().Hang(.5f, .5f, 6, 0);
            box.FitsHeight = false;
            box.Pivot = new(.5f, 0);
            return box;
        }
    }

    protected override void OnStarted()
    {
        stageNumber.Text = stageIndex;
        if (stageIndex is "1" or "2")
            qz_tutorialmanager.instance.OrNone()?.AddObject(button.Object, $"MISSION_{stageIndex}");
        SetData();
    }

    public void SetData()
    {
        selected.Active = locked.Active = button.Interactable = false;
        userprog = UserData.instance.OrNone()?.GetPveStageData(Story, Stage);
        tpvd = qz_pvedata.GetStageSpec((Story * 1000 + Stage).ToString(CultureInfo.InvariantCulture));
        var earned = userprog is null
            ? 0
            : ((string[])["mission_a", "mission_b", "mission_c"]).Count(mission => userprog[mission].Text.Contains('Y'));
        for (var i = 0; i < stars.Count; i++)
            stars[i].Active = i < earned;
        if (!IsOpen(Story, Stage))
        {
            locked.Active = true;
            foreach (var info in infos)
                info.Active = false;
            return;
        }
        button.Interactable = true;
        var look = earned > 0 ? earned : Waiting;
        flag.Recipe = BattleSurfaces.StageFlag(look, false);
        selected.Need<Surface>().Recipe = BattleSurfaces.StageFlag(look, true);
        if (earned == 0)
            Select();
    }

    /// <summary>The first stage always is; the others wait for the one before them.</summary>
    public static bool IsOpen(int story, int stage)
    {
        if (stage < 2 || UserData.instance.OrNone()?.GetPveStageData(story, stage) is not null)
            return true;
        var row = qz_pvedata.GetStageSpec((story * 1000 + stage).ToString(CultureInfo.InvariantCulture));
        var before = row?.need_clear_stage is { Length: > 0 } needed ? UserData.instance!.GetPveStageData(needed) : null;
        return before is not null && !before["clear_yn"].Text.Contains('N');
    }

    public void Select()
    {
        selectedbefore.OrNone()?.Release();
        selected.Active = true;
        selectedbefore = this;
        Paint(yellow);
    }

    public void Release()
    {
        Paint(SKColors.White);
        selectedbefore = null;
        selected.Active = false;
    }

    void Paint(SKColor colour)
    {
        if (line1?.Get<Tint>() is { } near)
            near.Colour = colour;
        if (line2?.Get<Tint>() is { } far)
            far.Colour = colour;
    }

    public void GoBattle()
    {
        Select();
        UI_PopupMapSelect.instance.OrNone()?.Show(mine);
        qz_bundlemanager
            .GetSafePrefab("UI_2/PopupStageInfo_tr")!
            .Make<qz_popupstageinfo>(UI_Manager.inst!.popup)
            .SetData(userprog, tpvd, storyIndex, stageIndex);
    }

    protected override void OnFrame()
    {
        if (line1 is null || line2 is null || UI_PopupMapSelect.instance.OrNone() is not { skyObjects: { } sky, onLandobjects: { } land })
            return;
        line1.Object.Active = line2.Object.Active = targetPoint is not null;
        if (targetPoint is null)
            return;
        var from = mine.Position + sky.Position;
        var to = targetPoint.Position + land.Position;
        var stub = Stub(from - to);
        var bend = to + new Vector2(0, stub);
        points[0] = from;
        points[1] = bend;
        points[2] = to;
        Lay(line1, Degrees(from - bend) + 90, Vector2.Distance(from, bend));
        line2.Position = to - from;
        Lay(line2, stub > 0 ? 0 : 180, Math.Abs(stub));
    }

    /// <summary>How far the line rises from its target before it turns to the item; below zero it falls.</summary>
    float Stub(Vector2 way)
    {
        var angle = Degrees(way);
        var length = angle is >= 150 or <= -150 or >= -30 and <= 30 || way.Length() < Near ? v_lineMinLength : v_lineMaxLength;
        return angle > 0 ? length : -length;
    }

    static float Degrees(Vector2 way) => MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;

    static void Lay(Box line, float angle, float length)
    {
        line.Object.LocalAngles = line.Object.LocalAngles with { Z = angle };
        line.Size = line.Size with { Y = length + Overlap };
    }
}
