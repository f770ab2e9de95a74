namespace Foothold.Client;

/// <summary>The pages for builders and for earning gems.</summary>
public sealed partial class UiShop
{
    /// <summary>The builders for sale, in the order in which they can be hired.</summary>
    readonly StoreRow[] scvCash = [.. StoreTable.Builders.Select(code => SpecStore.Items[code])];

    public Image[] scvList = [];
    public Button BuyButton = null!;
    public Label maxText = null!;
    readonly Label[] tags = new Label[5];
    Bar nextBar = null!;
    Label nextAmount = null!;
    Label nextName = null!;

    /// <summary>Builds the page about builders. Hired ones stand on the beach; the others are shadows with a price.</summary>
    void BuildWalker()
    {
        layer_walker.Surface(ArmySurfaces.Beach(), "Beach").Fill(-9, -9, -9, 162);
        var row = layer_walker.Row(24, along: Align.Center, name: "Places").Fill(12, 105, 12, 177);
        scvList = new Image[maxScv];
        for (var i = 0; i < maxScv; i++)
        {
            var place = row.Group("Place").Growing().Height(486);
            place.Surface(ArmySurfaces.Stand(false, false), "Stand").Fill(0, 96, 0, 0);
            scvList[i] = place.Picture(GoodsParts.PictureOf("engineer"), 330).AnchorAt(.5f, 0, 330, 330, 0, 84);
            tags[i] = place.Surface(Recipes.Tag(), "Tag").AtBottom(12, 60, 12, 12).Fact("gem", "", Theme.Strong);
        }
        layer_walker.Text(Lang.Get("ui_shop_builders_desc"), Theme.OnField(Theme.Strong), Align.Center).AtTop(15, 54, 60, 60);
        var board = layer_walker.Surface(Recipes.Card(), "Next").AtBottom(0, 138, 0, 0);
        board.Picture(GoodsParts.PictureOf("engineer"), 126).AnchorAt(0, .5f, 126, 126, 15);
        nextName = board.Text("", Theme.OnPaper(Theme.Heading, Weight.Heavy)).At(159, 18, 720, 48);
        nextBar = board.Progress(0, Theme.Gem).At(159, 72, 960, 45);
        nextAmount = nextBar.Text("", Theme.OnField(Theme.Strong), Align.Center).Fill(6, 0, 6, 0);
        BuyButton = board.PriceButton(Lang.Get("ui_shop_hire"), BuyWalker).AnchorAt(1, .5f, 540, 102, -24);
        // The stall that led here had its plate in the same place, and nothing asks before the gems are paid
        BuyButton.NeedsAim = true;
        maxText = board.Text(Lang.Get("ui_shop_all_builders"), Theme.OnPaper(Theme.Strong, Weight.Heavy), Align.Center).Fill(150, 0, 24, 0);
    }

    void ShowBuilders(int hired)
    {
        for (var i = 0; i < scvList.Length; i++)
            ShowPlace(i, hired);
        var hasNext = hired < maxScv;
        nextName.Object.Active = hasNext;
        nextBar.Object.Active = hasNext;
        BuyButton.Object.Active = hasNext;
        savingsBar.Object.Parent!.Active = hasNext;
        maxText.Object.Active = !hasNext;
        TFUtil.SetUiText(scvCountText, TFUtil.OutOf(hired, maxScv));
        if (!hasNext)
            return;
        TFUtil.SetUiText(nextName, Lang.Get(scvCash[hired].name));
        SetScvButton(scvCash[hired]);
    }

    /// <summary>Shows a hired builder in full, or the price of one who can be hired. The next one's price stands out.</summary>
    void ShowPlace(int place, int hired)
    {
        var isHired = place < hired;
        var tag = tags[place];
        scvList[place].Colour = isHired ? SkiaSharp.SKColors.White : Theme.SlateDeep.Fade(.5f);
        TFUtil.SetUiText(tag, isHired ? Lang.Get("ui_shop_hired") : TFUtil.NumberFormat(scvCash[place].price));
        if (isHired)
            tag.Style = tag.Style.In(Theme.GoodOnDark);
        else
            tag.Style = tag.Style.In(place == hired ? Theme.Brass : Theme.White);
        var coin = tag.Object.Parent![0];
        coin.Active = !isHired;
        coin.Require<Image>().Picture = GoodsParts.CurrencyIcon(scvCash[place]);
    }

    /// <summary>Shows how close the player is to the next builder, here and at the stall in the street.</summary>
    void SetScvButton(StoreRow next)
    {
        var held = GoodsParts.HeldFor(next);
        var words = TFUtil.OutOf(Math.Min(held, next.price), next.price);
        nextAmount.Text = words;
        savedAmount.Text = words;
        foreach (var bar in (Bar[])[nextBar, savingsBar])
        {
            bar.Value = next.price == 0 ? 1 : (float)held / next.price;
            bar.Colour = next.IsForGold ? Theme.Gold : Theme.Gem;
        }
        savingsIcon.Picture = GoodsParts.CurrencyIcon(next);
        BuyButton.Object.GetInChildren<Image>(alsoInactive: true).First().Picture = GoodsParts.CurrencyIcon(next);
        BuyButton.Object.Require<ButtonFace>().Colours = GoodsParts.Colours(next);
        BuyButton.PriceLabel.ShowPrice(next.price, GoodsParts.ResourceOf(next));
    }

    public void BuyWalker()
    {
        var hired = UserData.instance!.data!.Builders;
        if (hired >= maxScv)
            return;
        var next = scvCash[hired];
        VillageMain.res!.Pay(
            next.IsForGold ? [next.price, 0, 0, 0, 0] : [0, 0, 0, 0, next.price],
            paidWith =>
                UserData.instance.BuyShop(
                    next.code,
                    answer =>
                    {
                        BuildingEditMode.RefreshWorkerUI();
                        SoundMng.Play("whistle");
                        // The new builder is wanted in the village. A little later, the player's hand would already be on its way
                        if (answer.IsAwaited)
                            Close();
                    },
                    Lang.Get("en_purchased_alarm"),
                    paidWith
                ),
            closeTop: false
        );
    }

    /// <summary>Builds the page about gems. They aren't sold for real money, so it lists the ways of earning them.</summary>
    void BuildGems()
    {
        layer_dia.Picture("gem", 108).AnchorAt(0, 1, 108, 108, 12, 0);
        layer_dia.Text(Lang.Get("ui_shop_gems_title"), Theme.OnPaper(Theme.Title, Weight.Heavy)).AtTop(3, 54, 144, 24);
        layer_dia.Text(Lang.Get("ui_shop_gems_desc"), Theme.Quiet(Theme.Strong), wrap: Wrap.Twice).AtTop(57, 48, 144, 24);
        var ways = layer_dia.Row(21, name: "Ways").Fill(0, 132, 0, 0);
        Way(ways, "goal-board", "ui_btn_goals", "ui_gems_goals", GemSources.Goals, () => LeftMenu.instance?.Quest());
        Way(ways, "gift-small", "ui_gems_daily", "ui_gems_daily_desc", GemSources.DailyGifts, null);
        Way(ways, "gift-gems", "ui_ad_title", "ui_gems_crates", GemSources.Crates, () => VillageMain.instance?.Click_AdmobManager());
        Way(ways, "cup", "ui_btn_league", "ui_gems_league", GemSources.Season, () => LeftMenu.instance?.Rank());
        Way(ways, "oak-group-0", "ui_gems_trees", "ui_gems_trees_desc", GemSources.Clearing, GoToTree);
    }

    /// <summary>
    /// Closes all windows and shows the nearest tree or rock. If none is left, or they are another player's, the shop stays open.
    /// </summary>
    void GoToTree()
    {
        var here = VillageCamera.instance!.Object.Position;
        var clearable = World.All<Building>().Where(one => TFGrid.gridMyVill && one.specBldInfo?.ex_type == SpecBuilding.exType.RMO);
        if (clearable.MinBy(one => Vector3.DistanceSquared(one.Object.Position, here)) is not { } tree)
        {
            UI_VillageMenu.ShowToast(Lang.Get("ui_gems_trees_none"));
            return;
        }
        // The shop may have been opened from another window, where gems were missing
        TFGrid.instance!.CloseWindows();
        UiTotalConstruct.MoveToBuilding(tree);
    }

    static void Way(Row ways, string picture, string title, string words, (int Least, int Most) gems, Action? go)
    {
        Component card = go is null ? ways.Surface(Recipes.Card(), title) : ways.Card(title, go);
        card.Growing().Height(645);
        card.Scene(picture.StartsWith("oak", StringComparison.Ordinal) ? picture : GoodsParts.PictureOf(picture), zoom: 1.05f)
            .AtTop(12, 279, 12, 12);
        card.Text(Lang.Get(title), Theme.OnPaper(Theme.Strong, Weight.Heavy), Align.Center, Wrap.Twice).AtTop(303, 48, 15, 15);
        card.Text(Lang.Get(words), Theme.Quiet(Theme.Body), Align.Center, Wrap.Words).AtTop(354, 102, 18, 18);
        var price = card.Well(name: "Gems").AtBottom(108, 63, 15, 15).Row(9, along: Align.Center).Fill();
        price.Picture("gem", 42);
        price.Text($"+{TFUtil.NumberFormat(gems.Least)} – {TFUtil.NumberFormat(gems.Most)}", Theme.OnPaper(Theme.Strong, Weight.Heavy));
        if (go is not null)
            card.Button(Lang.Get("ui_btn_go"), Theme.Field, go).AtBottom(15, 78, 15, 15);
        else
            card.Text(Lang.Get("ui_gems_by_itself"), Theme.Quiet(Theme.Body), Align.Center, Wrap.Twice).AtBottom(15, 78, 15, 15);
    }
}
