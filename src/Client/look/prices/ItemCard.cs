using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// The card of something to buy or build: its picture, what it costs, how long it takes, and how many the player has. Cards can
/// be refilled, so lists reuse them.
/// </summary>
public sealed class ItemCard : Component
{
    /// <summary>The card as a template, for lists.</summary>
    public static readonly Template Template = new("Parts/ItemCard", card => card.Add<ItemCard>().Build());

    public const int MaxPrices = 4;

    readonly (SceneObject Line, Image Icon, Label Amount)[] prices = new (SceneObject, Image, Label)[MaxPrices];
    Surface picture = null!;
    CardFace face = null!;
    Label name = null!;
    Label time = null!;
    Label count = null!;
    Label reason = null!;
    Label ribbon = null!;
    SceneObject foot = null!;
    SceneObject obstacle = null!;
    SceneObject built = null!;
    SceneObject check = null!;
    SceneObject locked = null!;

    public Button Button { get; private set; } = null!;

    /// <summary>Adds a button for more information to the picture's corner, which is reserved for it.</summary>
    public Button InfoButton(Action clicked)
    {
        var button = picture.Put<Button>("More").AnchorAt(0, 0, Theme.Touch, Theme.Touch);
        button.Tint(SKColors.Transparent);
        button.Picture("info").AnchorAt(0, 0, 39, 39, 6, 6);
        button.Clicked += clicked;
        return button;
    }

    void Build()
    {
        Button = Object.Add<Button>();
        face = this.Put<CardFace>("Card", card => card.Control = Button);
        // The card sinks a little while it is pressed
        Button.StateChanged += () => face.Fill(top: Button.State == State.Pressed ? 3 : 0, bottom: Button.State == State.Pressed ? -3 : 0);
        picture = face.Surface(Recipes.Scene(null), "Picture").AtTop(12, 171, 12, 12);
        picture.IsUpright = true;
        // The lock is in the corner, because items that aren't available yet should be all the easier to see
        locked = picture.Picture("lock").AnchorAt(1, 0, 54, 54, -6, 6).Object;
        name = face.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy), Align.Center).Named("Name").AtTop(195, 30, 15, 15);
        BuildPrices();
        BuildFoot();
        var tag = picture.Surface(Recipes.Tag(), "Count").AnchorAt(1, 1, 0, 36, -6, -6);
        tag.AsRow(padding: new(12, 0));
        count = tag.Text("", Theme.OnDark(Theme.Small));
        var flag = face.Surface(Recipes.Ribbon(), "Ribbon").AnchorAt(0, 1, 0, 39, -6, -18);
        flag.AsRow(padding: new(15, 0, 24, 0));
        ribbon = flag.Text("", Theme.OnDark(Theme.Small, Weight.Heavy));
        check = face.Picture("check", 51).At(-13.5f, -13.5f, 51, 51).Object;
    }

    void BuildPrices()
    {
        var lines = face.Column(9, along: Align.Center, name: "Prices").AtTop(228, 87, 15, 15);
        for (var i = 0; i < MaxPrices; i++)
        {
            var line = i % 2 == 0 ? lines.Row(9, along: Align.Center).Object : prices[i - 1].Line.Parent!;
            var price = line.Row(6, name: "Price").Height(33);
            prices[i] = (price.Object, price.Picture("gold", 33), price.Text("", Theme.OnPaper(Theme.Body, Weight.Bold)));
        }
    }

    void BuildFoot()
    {
        var well = face.Well(name: "Time").AtBottom(12, 45, 12, 12);
        well.AsRow(12, new(12, 0), Align.Center);
        well.Picture("clock", 33);
        time = well.Text("", Theme.OnPaper(Theme.Body, Weight.Bold));
        foot = well.Object;
        var plate = face.Well(Theme.PaperLow.Darker(.05f), "Reason").AtBottom(12, 129, 12, 12);
        plate.AsColumn(12, new(15, 6), Align.Center);
        built = plate.Picture("check").Object;
        reason = plate.Text("", Theme.OnPaper(Theme.Body, Weight.Bold), Align.Center, Wrap.Words);
        obstacle = plate.Object;
    }

    /// <param name="newLabel">The text on the ribbon of an item that is marked as new.</param>
    public void Show(Item item, string newLabel = "")
    {
        var isUnavailable = item.Mark is Mark.Locked or Mark.SoldOut;
        face.IsSelected = item.Mark == Mark.Selected;
        face.IsOff = isUnavailable;
        picture.Recipe = Recipes.Scene(World.Interface.Pictures[item.Picture], isUnavailable);
        name.Text = item.Name;
        time.Text = item.Time;
        count.Text = item.Count;
        reason.Text = item.Reason;
        ribbon.Text = newLabel;
        name.Style = name.Style.In(isUnavailable ? Theme.InkSoft : Theme.Ink);
        count.Style = count.Style.In(isUnavailable ? Theme.PaperEdge : Theme.White);
        reason.Style = reason.Style.In(item.Mark == Mark.Locked ? Theme.Bad : Theme.InkSoft);
        foot.Active = !isUnavailable && item.Time.Length > 0;
        obstacle.Active = isUnavailable;
        locked.Active = item.Mark == Mark.Locked;
        built.Active = item.Mark == Mark.SoldOut;
        check.Active = item.Mark == Mark.Selected;
        ribbon.Object.Parent!.Active = item.Mark == Mark.New;
        count.Object.Parent!.Active = item.Count.Length > 0;
        for (var i = 0; i < MaxPrices; i++)
            ShowPrice(i, isUnavailable || i >= item.Prices.Count ? null : item.Prices[i], item.Prices.Count > 1);
    }

    void ShowPrice(int place, Price? price, bool inHalves)
    {
        var (line, icon, amount) = prices[place];
        var isFirst = place % 2 == 0;
        if (isFirst)
            line.Parent!.Active = price is not null;
        // With several prices, each starts at its half, so that they line up in columns
        line.Active = price is not null || inHalves && !isFirst;
        line.Require<Box>().Grow = inHalves ? 1 : 0;
        icon.Picture = price?.Resource;
        amount.Text = price?.Amount ?? "";
        amount.Style = amount.Style.In(price is { IsShort: true } ? Theme.Bad : Theme.Ink);
    }
}
