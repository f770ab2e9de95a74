namespace Foothold.Client;

/// <summary>The folder about a foreign unit or ship: a photograph, a name, and how much is known.</summary>
public sealed class UI_IntelListScrollItem : Component
{
    const float SlideDistance = 1000;
    const double SlideSeconds = .3;

    public static readonly Template Template = new("UI_2/ListItemIntel_tr", root => root.Add<UI_IntelListScrollItem>().Build());

    public Button selectabe = null!;

    /// <summary>Opens the facts about the foreign unit, even if no agent can be sent.</summary>
    public Button infoButton = null!;

    Surface folder = null!;
    Surface unitPort = null!;
    Label unitName = null!;
    Label productDesc = null!;
    Label collectedNumber = null!;
    Bar colledtedBar = null!;
    SceneObject block = null!;
    SceneObject known = null!;
    SceneObject frame = null!;
    UI_PopupIntel parent = null!;
    object target = null!;
    bool isKnown;
    bool isLocked;

    void Build()
    {
        selectabe = Object.Add<Button>();
        selectabe.Clicked += OpenPopup;
        frame = this.Surface(Recipes.Flat(Theme.Brass, 18), "Chosen").Fill(-9, -9, -9, -9).Object;
        folder = this.Surface(GoodsSurfaces.Folder(false, false, State.Normal), "Folder");
        selectabe.StateChanged += Paint;
        var photo = this.Surface(Recipes.Flat(Theme.White, 3), "Photo").AtTop(12, 156, 18, 18);
        unitPort = photo.Surface(Recipes.Scene(null), "Picture").Fill(9, 9, 9, 9);
        unitPort.IsUpright = true;
        photo.Picture("clip", 48).AnchorAt(0, 1, 48, 48, 9, 21);
        infoButton = photo.CornerButton("info", clicked: ShowInfo).AnchorAt(1, 1, 54, 54, 6, 6);
        unitName = this.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy), Align.Center, Wrap.Twice).AtTop(171, 36, 9, 9);
        colledtedBar = this.Progress(0, Theme.FillXp).AtBottom(15, 42, 18, 18);
        collectedNumber = colledtedBar.Text("", Theme.OnField(Theme.Body), Align.Center).Fill(6, 0, 6, 0);
        productDesc = this.Text("", Theme.OnPaper(Theme.Small, Weight.Bold).In(Theme.Bad), Align.Center, Wrap.Words)
            .AtBottom(9, 69, 12, 12);
        block = photo.Picture("lock", 54).AnchorAt(1, 0, 54, 54, -3, 3).Object;
        var stamp = this.Surface(GoodsSurfaces.Stamp(Theme.Good), "Known").AnchorAt(.5f, 0, 180, 57, 0, 12);
        stamp
            .Text(Lang.Get("ui_intel_full"), Theme.OnPaper(Theme.Strong, Weight.Heavy).In(Theme.Good), Align.Center, Wrap.Twice)
            .Fill(12, 3, 12, 3);
        stamp.Object.LocalAngles = new(0, 0, 5);
        known = stamp.Object;
    }

    void Paint() => folder.Recipe = GoodsSurfaces.Folder(isKnown, isLocked, selectabe.State);

    internal void SetData(object target, UI_PopupIntel window)
    {
        this.target = target;
        parent = window;
        Refresh();
    }

    public void Refresh()
    {
        var file = new Dossier(target);
        isKnown = file.IsKnown;
        isLocked = file.Lock.Length > 0;
        Paint();
        unitPort.Recipe = file.View(isLocked);
        TFUtil.SetUiText(unitName, file.Name);
        unitName.Style = unitName.Style.In(isLocked ? Theme.InkSoft : Theme.Ink);
        TFUtil.SetUiText(productDesc, file.Lock);
        block.Active = isLocked;
        productDesc.Object.Active = isLocked;
        known.Active = isKnown;
        colledtedBar.Object.Active = !isLocked && !isKnown;
        infoButton.Object.Active = target is SpecUnit.Info;
        var wasChosen = frame.Active;
        frame.Active = parent.Selected == target;
        if (frame.Active && !wasChosen)
            World.Tweens.Scale(frame).Stop().From(new(.9f), .2).InRealTime();
        // The tutorial sends the agent after the first soldier of the other nation
        if (target is SpecUnit.Info { id: UnitId.Rifleman or UnitId.GaldrianRifleman })
            this.Taught("SELECT_INTEL");
        SetBar(file.Points, file.Mission.spy_point);
    }

    /// <summary>Shows how much of the target is known.</summary>
    public void SetBar(int cur, int max)
    {
        cur = Math.Min(cur, max);
        colledtedBar.Value = (float)cur / Math.Max(1, max);
        collectedNumber.Text = TFUtil.OutOf(cur, max);
    }

    public void ShowInfo()
    {
        if (target is SpecUnit.Info unit)
            UI_Manager.inst!.Open<qz_infopopup>(qz_infopopup.Template.Path)?.Init(unit, UserData.instance!.GetUnitTechLevel(unit.id));
    }

    /// <summary>Lets the folder slide off the desk, because an agent takes it along.</summary>
    internal void Leave(Action then)
    {
        var box = Object.Require<Box>();
        Object.Index = Object.Parent!.Children.Count - 1;
        World
            .Tweens.Shift(box)
            .To(new(0, -SlideDistance), SlideSeconds, Ease.InQuad)
            .InRealTime()
            .Then(() =>
            {
                box.Shift = default;
                then();
            });
    }

    public void OpenPopup()
    {
        if (isKnown || isLocked)
            selectabe.Refuse();
        else
            parent.Choose(target);
        // The reason stands on the folder, which may be cut off
        if (isLocked)
            parent.Find(target);
    }
}
