namespace Foothold.Client;

/// <summary>Shows which soldiers are missing from the squads or the guard posts, and replaces them all at once.</summary>
public sealed class qz_popupAssembly : Component
{
    const int Columns = 5;

    public static readonly Template Template = new(
        "UI New/PopupAssembly_t",
        root => root.OnCanvas(Screens.Popups).Add<qz_popupAssembly>().Build()
    )
    {
        Sample = root =>
        {
            for (var squad = 1; squad <= 3; squad++)
                UserData.instance!.GetUnitDeck()[$"n{squad}"] = 0;
            root.Require<qz_popupAssembly>().Setting();
        },
    };

    public Label title = null!;
    public Label confirmMsg = null!;
    public SceneObject itemlist = null!;
    public Button button = null!;

    /// <summary>The price of all missing soldiers, in gold.</summary>
    public int tg;
    public Action? oc;

    /// <summary>Whether the window is about the guards instead of the squads.</summary>
    public bool defenceReward;

    void Build()
    {
        var window = this.Window(new(906, 0), "", Close);
        title = window.Title;
        var page = window.Page.AsColumn(18, new(24));
        confirmMsg = page.Text("", Theme.OnPaper(Theme.Body, Weight.Bold), Align.Center, Wrap.Words);
        itemlist = page.Column(12, along: Align.Center, name: "Missing").Object;
        button = page.PriceButton(Lang.Get("ui_popup_unitcall_btn_title"), UnitReword, "gold", Theme.Amber).Height(96);
        this.Shows(
            () =>
            {
                if (defenceReward)
                    InitDefence();
                else
                    Setting();
                if (tg == 0)
                    Close();
            },
            "unit_deck",
            "building"
        );
    }

    public void Init() => Init(null);

    /// <param name="completion">Called once the squads are complete.</param>
    public void Init(Action? completion)
    {
        oc = completion;
        qz_tutorialmanager.instance.OrNull()?.AddObject(button.Object, "CONFIRM_BATCH");
        Setting();
    }

    public void Setting() => Show("ui_popup_unit_brkup_title", "ui_troop_training_brd_desc", UserData.instance!.GetMissingUnits());

    public void InitDefence()
    {
        defenceReward = true;
        Show("ui_garrison_training_brd_title", "ui_garrison_training_brd_desc", UserData.instance!.GetMissingGuards());
    }

    void Show(string heading, string words, List<(SpecUnit.Info Unit, int Count, int Gold)> missing)
    {
        TFUtil.SetUiText(title, Lang.Get(heading));
        TFUtil.SetUiText(confirmMsg, Lang.Get(words));
        TFUtil.DestroyChildren(itemlist);
        foreach (var row in missing.Chunk(Columns))
        {
            var line = itemlist.Row(12, along: Align.Center);
            foreach (var (unit, count, _) in row)
                AddTile(line.Object, unit, count);
        }
        tg = missing.Sum(one => one.Gold);
        button.PriceLabel.ShowPrice(tg, 0);
    }

    /// <summary>Adds a tile with a unit and how many of its kind are missing.</summary>
    internal static void AddTile(SceneObject line, SpecUnit.Info unit, int count)
    {
        var tile = line.Scene(unit.icon!, zoom: 1.1f).Sized(153, 138).Hint(() => Lang.Get(unit.name));
        var tag = tile.Surface(Recipes.Tag(), "Count").AnchorAt(1, 0, 0, 42, -6, 6);
        tag.AsRow(padding: new(12, 0));
        tag.Text($"+{TFUtil.NumberFormat(count)}", Theme.OnDark(Theme.Strong, Weight.Heavy).In(Theme.GoodOnDark));
    }

    public void UnitReword()
    {
        if (defenceReward)
            UnitDefenceReword();
        else
            VillageMain.instance!.UnitReword(oc);
        Close();
    }

    public void UnitDefenceReword()
    {
        var completion = oc;
        VillageMain.res!.Order(
            tg,
            "Building/GarrisonSupply",
            new(),
            "is_cash",
            () =>
            {
                DoMake();
                VillageMain.instance!.CheckShowDefenceBatch();
                SoundMng.Play("whistle");
                completion?.Invoke();
            }
        );
    }

    /// <summary>Lets all guard posts start the training that the server's answer has ordered.</summary>
    public static void DoMake()
    {
        foreach (var guards in UserData.instance!.GetMultipleExTypeBuildingSc(SpecBuilding.exType.DUB))
        {
            if (guards.Get<BuildingUnitMake>() is not { availableCount: > 0 })
                continue;
            guards.DoMake();
            if (guards.isSelected)
                guards.ShowMenu();
        }
    }

    public void Close() => Object.Destroy();
}
