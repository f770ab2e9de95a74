namespace Foothold.Client;

/// <summary>What the freighter could look for, how long it is still away, or what it has brought.</summary>
public sealed partial class UI_Explore : Component
{
    const int Places = 3;
    const float Tile = 144;
    const float Between = 15;
    const float Names = 48;
    const float Pop = .3f;
    const float PastTheEdge = 240;
    const double Leaving = 0.8;
    const string Hidden = "crate";

    public static readonly Template Template = new("UI_2/UiExplorePopUp", root => root.OnCanvas(Screens.Popups).Add<UI_Explore>().Build())
    {
        Sample = root =>
            root.Need<UI_Explore>()
                .Show(
                    Json.Parse("""{"state":"I","id_0":"BSIN","cnt_0":4800,"id_1":"PS03","cnt_1":2,"id_2":"UP03","cnt_2":3}"""),
                    900,
                    14400,
                    0
                ),
    };

    /// <summary>The keys for an offer, and the one for a ship that is back.</summary>
    public SceneObject layer2 = null!;
    public SceneObject layer3 = null!;
    public Label title = null!;
    public Label expect = null!;
    public Button needGold = null!;
    public Button needTime = null!;
    public Row grid = null!;

    /// <summary>The goods are being shown one after the other.</summary>
    public bool aniIng;

    /// <summary>The dock that the ship leaves from.</summary>
    public Building? bld;

    readonly KitTile[] tiles = new KitTile[Places];
    readonly SceneObject[] lights = new SceneObject[Places];
    readonly Label[] names = new Label[Places];
    Surface ship = null!;
    Bar voyage = null!;
    Label left = null!;
    Routine? watch;
    Routine? reveal;

    Json Record => bld!.infoJson!;
    static Json Cargo => UserData.instance!.data!["user_reward_transport"];

    void Build()
    {
        this.Dim();
        var window = this.Case(new(906, 504 + Names), "").PoppingIn();
        window.Closing += Close;
        title = window.Title;
        var page = window.Page;
        var sea = page.Group("Sea").AtTop(12, 246 + Names, 12, 12);
        sea.Object.Add<Layer>(layer => layer.Clips = true);
        sea.Surface(ArmySurfaces.Harbour(), "Harbour");
        for (var i = 0; i < Places; i++)
            lights[i] = sea.Surface(Recipes.Burst(), "Light").Hang(0, .5f, 246, 246, -27 + i * (Tile + Between), Names / 2).Object;
        // Where everything is read from the right it sails to the left, and still bow first
        ship = sea.Surface(Recipes.Picture(qz_imagepreloader.GetSprite("freighter-out")), "Ship");
        var plate = sea.Surface(Recipes.Tag(), "Words").At(12, 12, 0, 42);
        plate.Object.Add<Row>(row => row.Padding = new(15, 0));
        expect = plate.Text("", Look.OnDark(Look.Body));
        grid = sea.Row(Between, name: "Goods").Hang(0, 0, 0, Tile, 24, 15 + Names);
        for (var i = 0; i < Places; i++)
        {
            tiles[i] = grid.KitTile(new(Hidden, 0), Tile);
            names[i] = sea.Text("", Look.OnField(Look.Small), Align.Center, Wrap.Twice)
                .Hang(0, 0, Tile + 12, Names, 18 + i * (Tile + Between), 9);
            names[i].Vertical = Align.Start;
        }
        var keys = page.Row(18, name: "Offer").AtBottom(21, 90, 21, 21);
        needGold = keys.PriceKey(Lang.Get("ui_transdock_other"), "", () => ChangeExplore(0), "gold", Look.Steel).Growing().High(90);
        needTime = keys.PriceKey(Lang.Get("ui_transdock_start"), "", GoExplore, "clock", Look.Amber).Growing().High(90);
        layer2 = keys.Object;
        layer3 = page.Key(Lang.Get("ui_btn_collect"), Look.Green, GetExplore, Hidden).AtBottom(21, 90, 21, 21).Object;
        voyage = page.Progress(0, Look.FillGood, stripes: true).AtBottom(36, 54, 24, 24);
        left = voyage.Text("", Look.OnField(Look.Strong), Align.Center).Fill(6, 0, 6, 0);
    }

    public void Init(Building dock)
    {
        bld = dock;
        ShowCargo(0);
        watch = Run(Watch());
    }

    /// <summary>The ship may come home while somebody looks.</summary>
    IEnumerator<Wait> Watch()
    {
        for (var shown = Cargo["state"].Text; bld.Exists(); )
        {
            if (Cargo["state"].Text != shown)
                ShowCargo(Pop);
            shown = Cargo["state"].Text;
            var start = Record["act_start"].Double;
            var end = Record["act_end"].Double;
            var now = UserData.ServerTime();
            if (end > start)
                ShowVoyage((float)((now - start) / (end - start)), end - now);
            yield return Wait.Seconds(1);
        }
        Close();
    }

    void ShowVoyage(float part, double seconds)
    {
        voyage.Value = part;
        TFUtil.SetUiText(left, TFUtil.ShownTime(Math.Max(1, Math.Ceiling(seconds))));
        // It passes beside what it has gone for
        if (voyage.Object.Active)
            ship.Hang(float.Lerp(.78f, 1, Math.Clamp(part, 0, 1)), .5f, 210, 210, -12, 6);
    }

    public void ChangeExplore(int isCash)
    {
        if (aniIng)
            return;
        VillageMain.res!.Pay(
            [SpecExplore.GetSpec(Record["lv"].Int)],
            paidWith =>
                WWWHelper.PostQueue(
                    "Explore/Refresh",
                    new() { ["bd_idx"] = Record["bd_idx"], ["is_cash"] = Math.Max(isCash, paidWith) },
                    answer =>
                    {
                        UserData.instance!.SetRewardTransPort(answer.data);
                        if (!IsDestroyed)
                            ShowCargo(Pop);
                    }
                ),
            closeTop: false
        );
    }

    public void GoExplore()
    {
        // Whoever came from a list of parts may find the dock under scaffolds
        if (Record["act_state"].Int != ActState.Idle)
        {
            needTime.Refuse(Lang.Get("ERR_ACT_STATE"));
            return;
        }
        Send(
            "Explore/Start",
            dock =>
            {
                dock.GoTransport();
                var record = dock.Object.Need<Building>().infoJson!;
                qz_socialhandler.Instance?.InsertLocalNotification(
                    Lang.Get("ps_transprt_return_msg_desc"),
                    3,
                    record["act_end"].Double - record["act_start"].Double
                );
            }
        );
        Run(SetSail());
    }

    /// <summary>The ship leaves the picture, and then there is nothing more to see here.</summary>
    IEnumerator<Wait> SetSail()
    {
        // The answer would show the voyage before the ship has gone
        watch?.Stop();
        needTime.Rest();
        needGold.Rest();
        SoundMng.inst.OrNone()?.Effect(World.Sounds.Find("ship-horn"), 0, 100);
        yield return World.Tweens.Position(ship.Object.Need<Box>()).By(new(PastTheEdge, 0), Leaving, Ease.InQuad).InRealTime();
        Close();
    }

    public void GetExplore()
    {
        var before = UserData.instance!.MyResource();
        Send(
            "Explore/ObtainReward",
            dock =>
            {
                dock.CheckExplore(false);
                // What finds no room comes by mail, and doesn't fly to the counters
                Effect.Instance.ResourceAction(
                    [0, 1, 2, 3, Rules.Goods.Gems],
                    dock.Object.Position,
                    [.. UserData.instance!.MyResource().Zip(before, (now, then) => (float)(now - then))],
                    [.. Res.maxCapacity, 1]
                );
            }
        );
        Close();
    }

    /// <summary>The dock goes on when the server agrees, whether somebody still looks or not.</summary>
    void Send(string path, Action<BuildingExplore> then)
    {
        var dock = bld!.Object.Need<BuildingExplore>();
        WWWHelper.PostQueue(
            path,
            new() { ["bd_idx"] = Record["bd_idx"] },
            _ =>
            {
                then(dock);
                if (dock.Object.Need<Building>().isSelected)
                    dock.ShowButton();
            },
            asker: dock
        );
    }

    public void Close() => Object.Destroy();
}
