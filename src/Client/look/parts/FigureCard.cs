namespace Foothold.Client;

/// <summary>
/// A unit or a ship wherever there is one to choose: the card takes it, its corner key tells more. One card can show one after the
/// other, so lists use it again.
/// </summary>
public sealed class FigureCard : Component
{
    /// <summary>For lists.</summary>
    public static readonly Template Template = new("Parts/FigureCard", card => card.Add<FigureCard>().Build());

    const int MostPrices = 3;
    const int MostSkills = 6;

    readonly (SceneObject Line, Image Icon, Label Amount)[] prices = new (SceneObject, Image, Label)[MostPrices];
    readonly Image[] skills = new Image[MostSkills];
    CardFace face = null!;
    Surface picture = null!;
    Label name = null!;
    Label reason = null!;
    Label work = null!;
    Label count = null!;
    SceneObject airborne = null!;
    SceneObject locked = null!;
    SceneObject check = null!;
    SceneObject foot = null!;
    SceneObject skillRow = null!;
    Badge level = null!;
    Bar progress = null!;
    Image corner = null!;

    public Button Button { get; private set; } = null!;

    /// <summary>Opens everything there is to know about it.</summary>
    public Button More { get; private set; } = null!;

    void Build()
    {
        Button = Object.Add<Button>();
        face = this.Put<CardFace>("Card", card => card.Control = Button);
        Button.StateChanged += () =>
        {
            var depth = Button.State == State.Pressed ? 3 : 0;
            face.Fill(top: depth, bottom: -depth);
        };
        picture = face.Surface(Recipes.Scene(null), "Picture").Fill(9, 9, 9, 87);
        picture.IsUpright = true;
        locked = picture.Picture("lock", 63).Hang(.5f, .5f, 63, 63).Object;
        var row = picture.Surface(Recipes.Tag(), "Skills").Hang(1, 0, 0, 48, -6, 6);
        row.Object.Add<Row>(row =>
        {
            row.Spacing = 3;
            row.Padding = new(6, 0);
        });
        for (var i = 0; i < MostSkills; i++)
            skills[i] = row.Picture("star", 42);
        skillRow = row.Object;
        name = face.Text("", Look.OnPaper(Look.Body, Weight.Heavy), Align.Center, Wrap.Twice).Named("Name").AtBottom(45, 42, 9, 9);
        reason = face.Text("", Look.OnPaper(Look.Small, Weight.Bold), Align.Center, Wrap.Twice).Named("Reason").AtBottom(3, 42, 6, 6);
        var line = face.Row(18, along: Align.Center, name: "Prices").AtBottom(9, 33, 12, 12);
        for (var i = 0; i < MostPrices; i++)
        {
            var price = line.Row(6, name: "Price");
            prices[i] = (price.Object, price.Picture("gold", 33), price.Text("", Look.OnPaper(Look.Body, Weight.Bold)));
        }
        foot = line.Object;
        progress = face.Progress(0, Look.FillGood, stripes: true).AtBottom(12, 27, 15, 15);
        work = progress.Text("", Look.OnField(Look.Small), Align.Center).Fill(6, 0, 6, 0);
        level = picture.Badge("", Look.Level);
        level.Object.Need<Box>().Hang(0, 0, 0, 36, 6, 6);
        airborne = picture.Picture("airborne", 42).Hang(0, 0, 42, 42, 45, 3).Object;
        var tag = picture.Surface(Recipes.Tag(), "Count").Hang(0, 1, 0, 36, 6, -6);
        tag.Object.Add<Row>(row => row.Padding = new(12, 0));
        count = tag.Text("", Look.OnDark(Look.Small));
        More = picture.CornerKey("info").Hang(1, 1, 54, 54, 3, 3);
        corner = More.Object.GetInChildren<Image>().First();
        check = face.Picture("check", 51).At(-13.5f, -13.5f, 51, 51).Object;
    }

    public void Show(FigureFacts figure)
    {
        var off = figure.Mark is Mark.Locked or Mark.SoldOut;
        face.IsSelected = figure.Framed || figure.Mark == Mark.Selected;
        face.IsOff = off;
        var seen = qz_imagepreloader.GetSprite(figure.Picture);
        picture.Recipe = figure.AtSea ? ArmySurfaces.Sea(seen, off, 1.7f) : Recipes.Scene(seen, off, 1.12f);
        name.Text = figure.Name;
        reason.Text = figure.Reason;
        work.Text = figure.Work;
        count.Text = figure.Count;
        level.Text = figure.Level > 0 ? TFUtil.NumberFormat(figure.Level) : "";
        name.Style = name.Style.In(off ? Look.InkSoft : Look.Ink);
        reason.Style = reason.Style.In(off ? Look.Bad : Look.InkSoft);
        locked.Active = figure.Mark == Mark.Locked;
        check.Active = figure.Mark == Mark.Selected;
        count.Object.Parent!.Active = figure.Count.Length > 0;
        reason.Object.Active = figure.Reason.Length > 0;
        progress.Object.Active = figure.Work.Length > 0;
        airborne.Active = figure.Airborne;
        airborne.Need<Box>().Position = new(figure.Level > 0 ? 45 : 3, 3);
        foot.Active = figure.Reason.Length == 0 && figure.Work.Length == 0;
        progress.Value = figure.Part;
        corner.Picture = figure.CanRise ? "up" : "info";
        More.Object.Need<KeyFace>().Enamel = figure.CanRise ? Look.Amber : Look.Steel;
        for (var i = 0; i < MostPrices; i++)
        {
            var price = i < (figure.Prices?.Count ?? 0) ? figure.Prices![i] : (Price?)null;
            prices[i].Line.Active = price is not null;
            prices[i].Icon.Picture = price?.Resource;
            prices[i].Amount.Text = price?.Amount ?? "";
            prices[i].Amount.Style = prices[i].Amount.Style.In(price is { IsShort: true } ? Look.Bad : Look.Ink);
        }
        skillRow.Active = figure.Skills is { Count: > 0 };
        for (var i = 0; i < MostSkills; i++)
        {
            skills[i].Object.Active = i < (figure.Skills?.Count ?? 0);
            if (skills[i].Object.Active)
                skills[i].Picture = figure.Skills![i];
        }
    }
}
