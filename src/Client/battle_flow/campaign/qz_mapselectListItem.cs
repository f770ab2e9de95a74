using SkiaSharp;

namespace Foothold.Client;

/// <summary>The flag of a battle on the campaign's map.</summary>
public sealed partial class qz_mapselectListItem : Component
{
    // The colours of a flag without stars: BattleSurfaces.StageFlag takes these in place of the number of stars
    const int NotWon = -1;
    const int Locked = -2;

    static readonly SKColor yellow = new(255, 230, 0);

    /// <summary>The flag. Its campaign and stage must be set before its first frame.</summary>
    public static readonly Template Template = new("UI_2/MapSelectItem", root => root.Add<qz_mapselectListItem>().Build())
    {
        Sample = root => root.Require<qz_mapselectListItem>().stageIndex = "1",
    };

    /// <summary>The flag that was selected last.</summary>
    public static qz_mapselectListItem? selectedbefore => UI_PopupMapSelect.instance.OrNull()?.SelectedStage;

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
    Box ownBox = null!;
    Surface flag = null!;

    void Build()
    {
        ownBox = Object.GetOrAdd<Box>().AnchorAt(.5f, .5f, 96, 108);
        line1 = BuildLine();
        line2 = BuildLine();
        flag = this.Surface(BattleSurfaces.StageFlag(Locked, false), "Flag").AnchorAt(.5f, 1, 78, 78, 0, -3);
        var glow = this.Surface(BattleSurfaces.StageFlag(NotWon, true), "Chosen").AnchorAt(.5f, 1, 78, 78, 0, -3);
        selected = glow.Object;
        button = Object.Add<Button>();
        button.Clicked += Choose;
        stageNumber = this.Text("", Theme.OnField(Theme.Heading), Align.Center).AnchorAt(.5f, 1, 78, 66, 0, -9);
        var row = this.Row(0, along: Align.Center, name: "Stars").AnchorAt(.5f, 0, 108, 33);
        stars = [.. Enumerable.Range(0, 3).Select(_ => row.Picture(qz_tutorialdata.starSprite, 33).Object)];
        // The stars below a flag belong to it, so they can be pressed as well
        foreach (var star in stars)
            star.Require<Image>().StopsTouches = true;
        locked = this.Picture(qz_uifixdata.mapselect_locker, 36).AnchorAt(.5f, 1, 36, 36, 0, -24).Object;
        infos = [stageNumber.Object];
    }

    protected override void OnStarted()
    {
        stageNumber.Text = stageIndex;
        if (stageIndex is "1" or "2")
            qz_tutorialmanager.instance.OrNull()?.AddObject(button.Object, $"MISSION_{stageIndex}");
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
        for (var i = 0; i < stars.Count; i++)
            stars[i].Active = i < earned;
        if (!isOpen)
        {
            foreach (var info in infos)
                info.Active = false;
            return;
        }
        var look = earned > 0 ? earned : NotWon;
        flag.Recipe = BattleSurfaces.StageFlag(look, false);
        selected.Require<Surface>().Recipe = BattleSurfaces.StageFlag(look, true);
        if (earned == 0)
            Select();
    }

    public void Select()
    {
        selectedbefore.OrNull()?.Release();
        selected.Active = true;
        UI_PopupMapSelect.instance.OrNull()?.SelectedStage = this;
        PaintLine(yellow);
    }

    public void Release()
    {
        PaintLine(SKColors.White);
        selected.Active = false;
        UI_PopupMapSelect.instance.OrNull()?.SelectedStage = null;
    }

    void Choose()
    {
        if (locked.Active)
            button.Refuse(CampaignStage.ExplainLock(tpvd?.need_clear_stage ?? ""));
        else
            GoBattle();
    }

    public void GoBattle()
    {
        Select();
        UI_PopupMapSelect.instance.OrNull()?.Show(ownBox);
        UI_Manager.inst!.Open<qz_popupstageinfo>("UI_2/PopupStageInfo_tr")!.SetData(userprog, tpvd, storyIndex, stageIndex);
    }
}
