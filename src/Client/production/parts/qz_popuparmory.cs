namespace Foothold.Client;

/// <summary>All parts that the factory can make, with the materials of the selected one.</summary>
public sealed class qz_popuparmory : Component
{
    const int Lanes = 6;
    const string ListName = "parts";

    public static readonly Template Template = new(
        "UI New/PopupArmory_t",
        root => root.OnCanvas(Screens.Popups).Add<qz_popuparmory>().Build()
    )
    {
        Sample = _ => Building.Sample(SpecBuilding.exType.PRT),
    };

    public static qz_popuparmory? _instance => World.The<qz_popuparmory>();

    public Label title = null!;
    public RowList contentlist = null!;
    OrderDesk desk = null!;
    SpecParts.Info[] parts = [];

    internal int Selected { get; private set; } = -1;

    void Build()
    {
        var window = this.Window(Window.Full, "", Close);
        title = window.Title;
        desk = new(window.Page, false);
        desk.Info.upgradeinfo = qz_upgradeinfo.Put(desk.Orders, true);
        contentlist = desk.Choice.List(
            qz_listpartsmake.Template,
            (row, i) => row.Require<qz_listpartsmake>().SetData(parts[i], this),
            156,
            Lanes,
            15,
            new(12)
        );
        contentlist.View.Fill();
        this.Shows(RefreshLists, "user", "building", "parts", "material");
    }

    protected override void OnStarted()
    {
        var factory = UserData.instance!.GetExTypeBuildingSc(SpecBuilding.exType.PRT);
        if (factory is null)
        {
            Close();
            return;
        }
        TFUtil.SetUiText(title, Lang.Get(factory.specBldInfo!.name));
        parts =
        [
            .. Json.Parse(qz_bundlemanager.GetCachedSpec("SpecNationShopList")!)["listParts"]["U"][0]
                .Select(id => SpecParts.GetSpecWithId(id.Int)),
        ];
        desk.Running.Watch(factory, Lang.Get("ui_making"), RefreshLists);
        contentlist.Count = parts.Length;
        Choose(
            Array.Find(parts, part => part.id == Selected)
                ?? LastChoices.Get<SpecParts.Info>(ListName, part => qz_listpartsmake.Missing(part).Length == 0)
                ?? parts[0]
        );
    }

    /// <summary>Preselects a part before the window appears.</summary>
    internal void Prefer(int part) => Selected = part;

    /// <summary>Updates the window after a change of parts, of materials or of the factory's work.</summary>
    public void RefreshLists() => Choose(SpecParts.GetSpecWithId(Selected));

    internal void Choose(SpecParts.Info part)
    {
        Selected = part.id;
        LastChoices.Set(ListName, part);
        desk.Info.SetData(part);
        desk.Info.upgradeinfo!.Forbid(qz_listpartsmake.Missing(part));
        contentlist.ShowAgain();
    }

    public void Close() => Object.Destroy();
}
