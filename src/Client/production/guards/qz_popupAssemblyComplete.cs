namespace Foothold.Client;

/// <summary>Finishes the training at all guard posts at once, for gems.</summary>
public sealed class qz_popupAssemblyComplete : Component
{
    public static readonly Template Template = new(
        "UI/Final/PopupAssemblyComplete_t",
        root => root.OnCanvas(Screens.Popups).Add<qz_popupAssemblyComplete>().Build()
    );

    public SceneObject itemlist = null!;
    public Button button = null!;

    /// <summary>The guards on display.</summary>
    (int Unit, int Count)[] shown = [];

    /// <summary>The guards who are still being trained: their unit, and how many of them haven't arrived yet.</summary>
    internal static (int Unit, int Count)[] Trainees =>
        [
            .. GetTargetBld()
                .Select(post => (post.infoJson!.ActionTarget, post.Object.Require<BuildingUnitMake>().Expected))
                .Where(guards => guards.Expected > 0),
        ];

    void Build()
    {
        var window = this.Window(new(906, 0), Lang.Get("ui_training_finish"), Close);
        var page = window.Page.AsColumn(18, new(24));
        itemlist = page.Row(12, along: Align.Center, name: "Posts").Object;
        button = page.PriceButton(Lang.Get("ui_btn_finish"), Assemble).Height(96);
    }

    protected override void OnStarted()
    {
        qz_tutorialmanager.instance.OrNull()?.AddObject(button.Object, "COMPLETE_BATCH");
        this.ShowsTime(Draw);
    }

    /// <summary>Shows the guards who are still being trained. Once all of them are ready, the window closes.</summary>
    void Draw()
    {
        button.PriceLabel.ShowPrice(Price, Goods.Gems);
        var now = Trainees;
        if (now.SequenceEqual(shown))
            return;
        shown = now;
        TFUtil.DestroyChildrenNow(itemlist);
        foreach (var (unit, count) in now)
            qz_popupAssembly.AddTile(itemlist, SpecUnit.GetSpecWithId(unit), count);
        if (now.Length == 0)
            Close();
    }

    /// <summary>All buildings that are training units.</summary>
    public static List<Building> GetTargetBld() =>
        Building.bldList.FindAll(one =>
            one.Exists()
            && one.specBldInfo?.ex_type is SpecBuilding.exType.BAR or SpecBuilding.exType.TRN or SpecBuilding.exType.DUB
            && one.infoJson?.ActionState == ActState.Training
        );

    static int Price => GetTargetBld().Sum(qz_actionbuttonmanager.FinishPrice);

    public void Assemble()
    {
        Res.PayGems(Price, RequestAssemble);
        Close();
    }

    public static void RequestAssemble()
    {
        var posts = GetTargetBld();
        if (posts.Count == 0)
            return;
        WWWHelper.Post2GameServer(
            "/Unit/SpeedUp_v1",
            new() { ["bd_idx_list"] = string.Join(',', posts.Select(post => post.infoJson!.UniqueId)), PaymentType = 2 },
            _ =>
            {
                foreach (var post in posts.Where(post => post.Exists()))
                {
                    post.Get<BuildingUnitMake>()?.CashCompleteMaking();
                    if (post.isSelected)
                        post.UnsetSelectionState();
                }
                VillageMain.instance!.CheckShowDefenceBatch();
            }
        );
    }

    public void Close() => Object.Destroy();
}
