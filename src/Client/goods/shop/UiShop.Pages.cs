namespace Foothold.Client;

/// <summary>Builders, and where gems come from.</summary>
public sealed partial class UiShop
{
    /// <summary>By the number of builders that the player has: the next one.</summary>
    readonly StoreRow[] scvCash = [.. StoreTable.Builders.Select(code => SpecStore.Items[code])];

    public Image[] scvList = [];
    public Button BuyButton = null!;
    public Label maxText = null!;
    readonly Label[] places = new Label[5];
    Bar together = null!;
    Label amount = null!;
    Label wish = null!;

    /// <summary>Whoever works here stands on the meadow; the others are shadows with a price.</summary>
    void BuildWalker()
    {
        layer_walker.Surface(ArmySurfaces.Beach(), "Beach").Fill(-9, -9, -9, 162);
        var row = layer_walker.Row(24, along: Align.Center, name: "Places").Fill(12, 105, 12, 177);
        scvList = new Image[maxScv];
        for (var i = 0; i < maxScv; i++)
        {
            var place = row.Group("Place").Growing().High(486);
            place.Surface(ArmySurfaces.Stand(false, false), "Stand").Fill(0, 96, 0, 0);
            scvList[i] = place.Picture(GoodsParts.Of("engineer"), 330).Hang(.5f, 0, 330, 330, 0, 84);
            places[i] = place.Surface(Recipes.Tag(), "Tag").AtBottom(12, 60, 12, 12).Fact("gem", "", Look.Strong);
        }
        layer_walker.Text(Lang.Get("ui_shop_builders_desc"), Look.OnField(Look.Strong), Align.Center).AtTop(15, 54, 60, 60);
        var board = layer_walker.Surface(Recipes.Card(), "Next").AtBottom(0, 138, 0, 0);
        board.Picture(GoodsParts.Of("engineer"), 126).Hang(0, .5f, 126, 126, 15);
        wish = board.Text("", Look.OnPaper(Look.Heading, Weight.Heavy)).At(159, 18, 720, 48);
        together = board.Progress(0, Look.Gem).At(159, 72, 960, 45);
        amount = together.Text("", Look.OnField(Look.Strong), Align.Center).Fill(6, 0, 6, 0);
        BuyButton = board.PriceKey(Lang.Get("ui_shop_hire"), BuyWalker).Hang(1, .5f, 540, 102, -24);
        maxText = board.Text(Lang.Get("ui_shop_all_builders"), Look.OnPaper(Look.Strong, Weight.Heavy), Align.Center).Fill(150, 0, 24, 0);
    }

    void ShowBuilders(int hired)
    {
        for (var i = 0; i < scvList.Length; i++)
            ShowPlace(i, hired);
        var hasNext = hired < maxScv;
        wish.Object.Active = hasNext;
        together.Object.Active = hasNext;
        BuyButton.Object.Active = hasNext;
        saving.Object.Parent!.Active = hasNext;
        maxText.Object.Active = !hasNext;
        TFUtil.SetUiText(scvCountText, TFUtil.OutOf(hired, maxScv));
        if (!hasNext)
            return;
        TFUtil.SetUiText(wish, Lang.Get(scvCash[hired].name));
        SetScvButton(scvCash[hired]);
    }

    /// <summary>Whoever is hired is seen; the next one's price stands out.</summary>
    void ShowPlace(int place, int hired)
    {
        var isHired = place < hired;
        var tag = places[place];
        scvList[place].Colour = isHired ? SkiaSharp.SKColors.White : Look.SlateDeep.Fade(.5f);
        TFUtil.SetUiText(tag, isHired ? Lang.Get("ui_shop_hired") : TFUtil.NumberFormat(scvCash[place].price));
        if (isHired)
            tag.Style = tag.Style.In(Look.GoodOnDark);
        else
            tag.Style = tag.Style.In(place == hired ? Look.Brass : Look.White);
        var coin = tag.Object.Parent![0];
        coin.Active = !isHired;
        coin.Need<Image>().Picture = GoodsParts.CurrencyOf(scvCash[place]);
    }

    /// <summary>How far the player is from the next builder. The stall in the street says it, too.</summary>
    void SetScvButton(StoreRow next)
    {
        var held = GoodsParts.HeldFor(next);
        var words = TFUtil.OutOf(Math.Min(held, next.price), next.price);
        amount.Text = words;
        saved.Text = words;
        foreach (var bar in (Bar[])[together, saving])
        {
            bar.Value = next.price == 0 ? 1 : (float)held / next.price;
            bar.Colour = next.IsForGold ? Look.Gold : Look.Gem;
        }
        savedFor.Picture = GoodsParts.CurrencyOf(next);
        BuyButton.Object.GetInChildren<Image>(alsoInactive: true).First().Picture = GoodsParts.CurrencyOf(next);
        BuyButton.Object.Need<KeyFace>().Enamel = GoodsParts.Coat(next);
        BuyButton.Costs.ShowPrice(next.price, GoodsParts.ResourceOf(next));
    }

    public void BuyWalker()
    {
        var hired = UserData.instance!.GetScv()["open_cnt"].Int;
        if (hired >= maxScv)
            return;
        var next = scvCash[hired];
        VillageMain.res!.Pay(
            next.IsForGold ? [next.price, 0, 0, 0, 0] : [0, 0, 0, 0, next.price],
            paidWith =>
                UserData.instance.BuyShop(
                    next.code,
                    Lang.Get("en_purchased_alarm"),
                    _ =>
                    {
                        BuildingEditMode.RefreshWorkerUI();
                        if (!IsDestroyed)
                            Run(Welcome(hired));
                    },
                    paidWith
                ),
            closeTop: false
        );
    }

    /// <summary>The new builder steps out of the shadow, and the shop lets him go to work.</summary>
    IEnumerator<Wait> Welcome(int place)
    {
        Refresh();
        SoundMng.Play("whistle");
        World.Tweens.Scale(scvList[place].Object).From(new(.8f), .6, Ease.OutElastic).InRealTime();
        yield return Wait.RealSeconds(1.2);
        if (!IsDestroyed)
            Close();
    }

    /// <summary>Nothing costs money: the page tells how gems are earned, and leads there.</summary>
    void BuildGems()
    {
        layer_dia.Picture("gem", 108).Hang(0, 1, 108, 108, 12, 0);
        layer_dia.Text(Lang.Get("ui_shop_gems_title"), Look.OnPaper(Look.Title, Weight.Heavy)).AtTop(3, 54, 144, 24);
        layer_dia.Text(Lang.Get("ui_shop_gems_desc"), Look.Quiet(Look.Strong), wrap: Wrap.Twice).AtTop(57, 48, 144, 24);
        var ways = layer_dia.Row(21, name: "Ways").Fill(0, 132, 0, 0);
        Way(ways, "goal-board", "ui_btn_goals", "ui_gems_goals", GemSources.Goals, () => LeftMenu.instance?.Quest());
        Way(ways, "gift-small", "ui_gems_daily", "ui_gems_daily_desc", GemSources.DailyGifts, null);
        Way(ways, "gift-gems", "ui_ad_title", "ui_gems_crates", GemSources.Crates, () => VillageMain.instance?.Click_AdmobManager());
        Way(ways, "cup", "ui_btn_league", "ui_gems_league", GemSources.Season, () => LeftMenu.instance?.Rank());
        Way(ways, "oak-group-0", "ui_gems_trees", "ui_gems_trees_desc", GemSources.Clearing, GoToTree);
    }

    /// <summary>The nearest tree or rock that can be cleared.</summary>
    void GoToTree()
    {
        Close();
        var here = VillageCamera.instance!.Object.Position;
        var wild = World.All<Building>().Where(one => one.specBldInfo?.ex_type == SpecBuilding.exType.RMO);
        if (wild.MinBy(one => Vector3.DistanceSquared(one.Object.Position, here)) is { } tree)
            UiTotalConstruct.MoveToBuilding(tree);
    }

    static void Way(Row ways, string picture, string title, string words, (int Least, int Most) gems, Action? go)
    {
        var card = ways.Surface(Recipes.Card(), title).Growing().High(645);
        card.Scene(picture.StartsWith("oak", StringComparison.Ordinal) ? picture : GoodsParts.Of(picture), zoom: 1.05f)
            .AtTop(12, 279, 12, 12);
        card.Text(Lang.Get(title), Look.OnPaper(Look.Strong, Weight.Heavy), Align.Center, Wrap.Twice).AtTop(303, 48, 15, 15);
        card.Text(Lang.Get(words), Look.Quiet(Look.Body), Align.Center, Wrap.Words).AtTop(354, 102, 18, 18);
        var price = card.Well(name: "Gems").AtBottom(108, 63, 15, 15).Row(9, along: Align.Center).Fill();
        price.Picture("gem", 42);
        price.Text($"+{TFUtil.NumberFormat(gems.Least)} – {TFUtil.NumberFormat(gems.Most)}", Look.OnPaper(Look.Strong, Weight.Heavy));
        if (go is not null)
            card.Key(Lang.Get("ui_btn_go"), Look.Field, go).AtBottom(15, 78, 15, 15);
        else
            card.Text(Lang.Get("ui_gems_by_itself"), Look.Quiet(Look.Body), Align.Center, Wrap.Twice).AtBottom(15, 78, 15, 15);
    }
}
