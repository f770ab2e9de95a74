namespace Foothold.Client.pell;

/// <summary>Three gift crates wait on the quay. The truck brings one to whoever watches it come.</summary>
public sealed partial class AdmobManager : Component
{
    public static readonly Template Template = new("UI/Final/Admob view popup", root => root.OnCanvas(Screens.Popups).Add<AdmobManager>().Build());

    static readonly string[] crates = ["gift-small", "gift-parts", "gift-gems"];

    public Label[] RewardBtnTexts = [], RewardBtnTimerText = [];

    void Build()
    {
        this.Dim();
        var window = this.Case(new(1530, 870), Lang.Get("ui_ad_title")).PoppingIn();
        window.Closing += Click_Close;
        window.Page.Surface(GoodsSurfaces.Quay(), "Quay").Fill(15, 15, 15, 15);
        var row = window.Page.Row(24, along: Align.Center, name: "Crates").Fill(39, 111, 39, 36);
        foreach (var (type, box) in SpecAdmbbBoxList.GetInfo()) Crate(row, type, box, SpecAdmobRewardList.GetInfo(type)!);
    }

    void Crate(Row row, int type, SpecAdmbbBoxList.Info box, SpecAdmobRewardList.Info inside)
    {
        var all = row.Group(crates[type]).Growing().High(606);
        all.Picture(GoodsParts.Of(crates[type]), 318).Hang(.5f, 1, 318, 318, 0, 9);
        var card = all.Surface(Recipes.Card(), "Card").AtBottom(0, 300);
        card.Text(Lang.Get(box.admob_name), Look.OnPaper(Look.Heading, Weight.Heavy), Align.Center).AtTop(12, 45, 12, 12);
        var goods = card.Row(12, along: Align.Center, name: "Inside").AtTop(63, 102, 12, 12);
        foreach (var one in inside.rewards) goods.KitTile(UI_Explore.Goods(new(one.id), 1, isBack: true) with { Count = $"{one.min}–{one.max}" }, 102);
        if (type == 1)
        {
            var rest = card.Well(name: "Rests").AtBottom(15, 96, 15, 15).Row(12, along: Align.Center).Fill();
            rest.Picture("clock", 45);
            rest.Text(Lang.Get("ui_shop_again_in", TFUtil.ShownTime(1_260)), Look.OnPaper(Look.Strong, Weight.Heavy));
        }
        else card.Key(Lang.Get("ui_ad_call"), Look.Green, () => ClickReward(type), "film", Look.Strong).AtBottom(15, 99, 15, 15);
        var left = all.Surface(Recipes.Badge(Look.FillBad), "Left").Hang(1, 0, 0, 45, -12, 291).Free();
        left.Object.Add<Row>(one => (one.Padding, one.Along) = (new(15, 0), Align.Center));
        left.Text(Lang.Get("ui_ad_left", World.Language.Number(box.max_watch_num - type)), Look.OnDark(Look.Body, Weight.Heavy));
    }

    public void Init() { }
    public void ClickReward(int admob_type) => Delivery.Template.Make<Delivery>(Object.Parent).Play(admob_type);
    public void Click_Close() => Object.Destroy();
}
