namespace Foothold.Client;

/// <summary>Who guards the base: those who stand at a post now, and everybody whom it could train.</summary>
public sealed class PopUpUnitProduce : Component, IPooled
{
    const int Lanes = 5;
    const int MostGuards = 24;
    const float Figure = 174;

    public static readonly Template Template = new("UI/Final/PopUp_UnitProduce", root => root.Add<PopUpUnitProduce>().Build())
    {
        Sample = root =>
        {
            var post = Building.Sample(SpecBuilding.exType.DUB);
            post.Object.GetOrAdd<BuildingUnitMake>();
            root.Need<PopUpUnitProduce>().Init(post, 0);
        },
    };

    public Building bld = null!;

    /// <summary>Soldiers or vehicles, as in SpecUnit.TechType.</summary>
    public int unitType;
    public Json tech = null!;
    public Label title = null!;
    readonly Image[] guards = new Image[MostGuards];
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
        this.Dim();
        var window = this.Case(Case.Full, "", strip: Case.TabStrip);
        window.Closing += Close;
        title = window.Title;
        kinds = window.Strip.KindTabs();
        kinds.Chosen += kind =>
        {
            if (kind == unitType)
                return;
            unitType = kind;
            ClickTab(nation);
        };
        gold = window.Strip.Purse();
        tab = window.Strip.NationTabs(ClickTab);
        BuildParade(window.Page.Parade("Parade", ArmySurfaces.Beach()));
        content = window.Page.CardsBelow(UnitLayer.Template, (row, i) => row.Need<UnitLayer>().Init(units[i], tech, bld), Lanes);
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
        for (var i = 0; i < MostGuards; i++)
            guards[i] = parade.Picture("star").Named("Guard");
        (fill, strength) = parade.Gauge("shield", Lang.Get("ui_btn_guards"), Look.FillGood);
        // The same units, with a sentence about each
        parade
            .Key(
                Lang.Get("ui_btn_info"),
                Look.Steel,
                () => UI_Manager.inst!.Open<UI_PopupUnit>("UI_2/PopupUnit_tr")?.Init(bld, bld.specBldInfo!, unitType),
                "info",
                Look.Body
            )
            .Hang(1, 1, 216, 72, -12, -9);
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

    /// <summary>Who is missing is a shadow, as among the squads.</summary>
    void ShowGuards()
    {
        var record = bld.infoJson!;
        // Where nobody was ever trained, the first unit of all shows how much room there is
        var unit = SpecUnit.GetSpecWithId(record["holding_unit_id"].Int);
        var held = record["holding_units"].Int;
        var room = Training.RoomFor(unit.unitSize, bld.Object.Need<BuildingUnitMake>().Capacity);
        var shown = Math.Min(MostGuards, Math.Max(held, room));
        var step = Math.Min(Figure * .8f, (ArmySurfaces.ParadeWidth - Figure - 60) / Math.Max(1, shown - 1));
        for (var i = 0; i < MostGuards; i++)
        {
            guards[i].Object.Active = i < shown;
            if (i >= shown)
                continue;
            guards[i].Hang(.5f, 0, Figure, Figure, (i - (shown - 1) / 2f) * step, 27 + i % 2 * 18);
            guards[i].Picture = unit.icon;
            guards[i].Colour = i < held ? SkiaSharp.SKColors.White : Look.SlateDeep.Fade(.38f);
        }
        fill.Value = room > 0 ? (float)held / room : 0;
        strength.Text = TFUtil.OutOf(held, room);
    }

    public void Close() => Object.Active = false;
}
