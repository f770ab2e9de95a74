using SkiaSharp;

namespace Foothold.Client;

/// <summary>The flag of a battle on the campaign's map.</summary>
public sealed partial class qz_mapselectListItem : Component
{
    // Colours of a flag that was never won
    const int Waiting = -1;
    const int Locked = -2;

    static readonly SKColor yellow = new(255, 230, 0);

    /// <summary>Tell it its story and its stage before its first frame.</summary>
    public static readonly Template Template = new("UI_2/MapSelectItem", root => root.Add<qz_mapselectListItem>().Build())
    {
        Sample = root => root.Need<qz_mapselectListItem>().stageIndex = "1",
    };

    /// <summary>The one that was chosen last.</summary>
    public static ref qz_mapselectListItem? selectedbefore => ref Session.Now.chosenStage;

    public string storyIndex = "1";
    public string stageIndex = "1";
    public Label stageNumber = null!;
    public List<SceneObject> stars = [];
    public List<SceneObject> infos = [];
    public SceneObject selected = null!;
    public SceneObject locked = null!;
    public Button button = null!;
    public Json? userprog;
    public qz_pvedata.PVEStageSpec? tpvd;
    Box mine = null!;
    Surface flag = null!;

    void Build()
    {
        mine = Object.GetOrAdd<Box>().Hang(.5f, .5f, 96, 108);
        line1 = BuildLine();
        line2 = BuildLine();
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
        var stage = new CampaignStage(storyIndex, stageIndex);
        userprog = stage.Progress;
        tpvd = stage.Row;
        var isOpen = stage.IsOpen;
        var earned = stage.Stars;
        selected.Active = false;
        locked.Active = !isOpen;
        button.Interactable = isOpen;
        for (var i = 0; i < stars.Count; i++)
            stars[i].Active = i < earned;
        if (!isOpen)
        {
            foreach (var info in infos)
                info.Active = false;
            return;
        }
        var look = earned > 0 ? earned : Waiting;
        flag.Recipe = BattleSurfaces.StageFlag(look, false);
        selected.Need<Surface>().Recipe = BattleSurfaces.StageFlag(look, true);
        if (earned == 0)
            Select();
    }

    public void Select()
    {
        selectedbefore.OrNone()?.Release();
        selected.Active = true;
        selectedbefore = this;
        PaintLine(yellow);
    }

    public void Release()
    {
        PaintLine(SKColors.White);
        selectedbefore = null;
        selected.Active = false;
    }

    public void GoBattle()
    {
        Select();
        UI_PopupMapSelect.instance.OrNone()?.Show(mine);
        UI_Manager.inst!.Open<qz_popupstageinfo>("UI_2/PopupStageInfo_tr")!.SetData(userprog, tpvd, storyIndex, stageIndex);
    }
}
