namespace Foothold.Client;

/// <summary>The window of a guard post: its current guards, and all units that it could train.</summary>
public sealed class PopUpUnitProduce : Component, IPooled
{
    const int Lanes = 5;
    const int MaxGuards = 24;
    const float FigureSize = 174;

    public static readonly Template Template = new("UI/Final/PopUp_UnitProduce", root => root.Add<PopUpUnitProduce>().Build())
    {
        Sample = root =>
        {
            var post = Building.Sample(SpecBuilding.exType.DUB);
            post.Object.GetOrAdd<BuildingUnitMake>();
            root.Require<PopUpUnitProduce>().Init(post, 0);
        },
    };

    public Building bld = null!;

    /// <summary>Soldiers or vehicles, as in SpecUnit.TechType.</summary>
    public int unitType;
    public Json tech = null!;
    public Label title = null!;
    readonly Image[] guards = new Image[MaxGuards];
    List<SpecUnit.Info> units = [];
    string nation = "";
    Tabs kinds = null!;
    NationTabs tab = null!;
    RowList content = null!;
    Label strength = null!;
    Label gold = null!;
    Bar fill = null!;

    void Build()
    {
        Object.OnCanvas(Screens.Popups);
        var window = this.Window(Window.Full, "", Close, strip: Window.TabStrip);
        title = window.Title;
        kinds = window.Strip.KindTabs();
        kinds.SelectionChanged += kind =>
        {
            if (kind == unitType)
                return;
            unitType = kind;
            ClickTab(nation);
        };
        gold = window.Strip.Purse();
        tab = window.Strip.NationTabs(ClickTab);
        BuildParade(window.Page.Parade("Parade", ArmySurfaces.Beach()));
        content = window.Page.CardsBelow(UnitLayer.Template, (row, i) => row.Require<UnitLayer>().Init(units[i], tech, bld), Lanes);
        this.Shows(Draw, "user", "building", "tech_unit");
    }

    void Draw()
    {
        tech = UserData.instance!.MyTechUnit();
        gold.Text = TFUtil.NumberFormat(UserData.instance.MyResource()[0]);
        content.ShowAgain();
        ShowGuards();
    }

    void BuildParade(Box parade)
    {
        for (var i = 0; i < MaxGuards; i++)
            guards[i] = parade.Picture("star").Named("Guard");
        (fill, strength) = parade.Gauge("shield", Lang.Get("ui_btn_guards"), Theme.FillGood);
        // Opens a list of the same units, each with its description
        parade
            .Button(
                Lang.Get("ui_btn_info"),
                Theme.Steel,
                () => UI_Manager.inst!.Open<UI_PopupUnit>("UI_2/PopupUnit_tr")?.Init(bld, bld.specBldInfo!, unitType),
                "info",
                Theme.Body
            )
            .AnchorAt(1, 1, 216, 72, -12, -9);
    }

    void IPooled.Open(int tab, Building? building)
    {
        if (building is not null)
            Init(building, Math.Max(0, tab));
    }

    public void Init(Building bld, int unitType)
    {
        Object.Active = true;
        this.bld = bld;
        this.unitType = unitType;
        tech = UserData.instance!.MyTechUnit();
        kinds.Selected = unitType;
        ClickTab(UserData.instance.MyNation());
        TFUtil.SetUiText(title, Lang.Get(bld.specBldInfo!.name));
        gold.Text = TFUtil.NumberFormat(UserData.instance.MyResource()[0]);
        ShowGuards();
    }

    public void ClickTab(string code)
    {
        nation = code;
        tab.Nation = code;
        units =
        [
            .. UserData
                .instance!.GetUnitData(code, (SpecUnit.TechType)unitType)
                .Where(unit => unit.trainbd_id?.Contains(bld.specBldInfo!.id) == true),
        ];
        content.Count = units.Count;
        content.ShowAgain();
        content.View.Offset = Vector2.Zero;
    }

    /// <summary>Shows the guards, and the missing ones as shadows, as in the squads.</summary>
    void ShowGuards()
    {
        var record = bld.infoJson!;
        // While the post is empty, the player's first soldiers show how much room there is
        var unit =
            record.GarrisonType >= 0
                ? SpecUnit.GetSpecWithId(record.GarrisonType)
                : Array.Find(SpecUnit.GetAllSpecs(), unit => unit.nation == UserData.instance!.MyNation())!;
        var held = record.GarrisonSize;
        var room = Training.CountThatFits(unit.unitSize, bld.Object.Require<BuildingUnitMake>().Capacity);
        var shown = Math.Min(MaxGuards, Math.Max(held, room));
        var step = Math.Min(FigureSize * .8f, (ArmySurfaces.ParadeWidth - FigureSize - 60) / Math.Max(1, shown - 1));
        for (var i = 0; i < MaxGuards; i++)
        {
            guards[i].Object.Active = i < shown;
            if (i >= shown)
                continue;
            guards[i].AnchorAt(.5f, 0, FigureSize, FigureSize, (i - (shown - 1) / 2f) * step, 27 + i % 2 * 18);
            guards[i].Picture = unit.icon;
            guards[i].Colour = i < held ? SkiaSharp.SKColors.White : Theme.SlateDeep.Fade(.38f);
        }
        fill.Value = room > 0 ? (float)held / room : 0;
        strength.Text = TFUtil.OutOf(held, room);
    }

    public void Close() => Object.Active = false;
}
