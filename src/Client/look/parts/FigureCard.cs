namespace Foothold.Client;

/// <summary>
/// The card of a unit or a ship, in windows where one can be chosen. Pressing the card selects it; its corner button shows more.
/// Cards can be refilled, so lists reuse them.
/// </summary>
public sealed class FigureCard : Component
{
    /// <summary>The card as a template, for lists.</summary>
    public static readonly Template Template = new("Parts/FigureCard", card => card.Add<FigureCard>().Build());

    const int MaxPrices = 3;
    const int MaxSkills = 6;

    readonly (SceneObject Line, Image Icon, Label Amount)[] prices = new (SceneObject, Image, Label)[MaxPrices];
    readonly Image[] skills = new Image[MaxSkills];
    FigureFacts shown = null!;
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

    /// <summary>The button in the corner, which opens the window about the unit or ship.</summary>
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
        picture = face.Surface(Recipes.Scene(null), "Picture").Fill(9, 9, 9, 90);
        picture.IsUpright = true;
        locked = picture.Picture("lock", 63).AnchorAt(.5f, .5f, 63, 63).Object;
        var row = picture.Surface(Recipes.Tag(), "Skills").AnchorAt(1, 0, 0, 48, -6, 6);
        row.AsRow(3, new(6, 0));
        for (var i = 0; i < MaxSkills; i++)
        {
            var place = i;
            skills[i] = row.Picture("star", 42).Hint(() => Lang.Get(shown.Skills![place].name));
        }
        skillRow = row.Object;
        name = face.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy), Align.Center, Wrap.Twice).Named("Name").AtBottom(45, 42, 9, 9);
        reason = face.Text("", Theme.OnPaper(Theme.Small, Weight.Bold), Align.Center, Wrap.Twice).Named("Reason").AtBottom(3, 42, 6, 6);
        var line = face.Row(18, along: Align.Center, name: "Prices").AtBottom(9, 33, 12, 12);
        for (var i = 0; i < MaxPrices; i++)
        {
            var price = line.Row(6, name: "Price");
            prices[i] = (price.Object, price.Picture("gold", 33), price.Text("", Theme.OnPaper(Theme.Body, Weight.Bold)));
        }
        foot = line.Object;
        progress = face.Progress(0, Theme.FillGood, stripes: true).AtBottom(12, 27, 15, 15);
        work = progress.Text("", Theme.OnField(Theme.Small), Align.Center).Fill(6, 0, 6, 0);
        level = picture.Badge("", Theme.Level);
        level.Object.Require<Box>().AnchorAt(0, 0, 0, 36, 6, 6);
        airborne = picture.Picture("airborne", 42).AnchorAt(0, 0, 42, 42, 45, 3).Object;
        var tag = picture.Surface(Recipes.Tag(), "Count").AnchorAt(0, 1, 0, 36, 6, -6);
        tag.AsRow(padding: new(12, 0));
        count = tag.Text("", Theme.OnDark(Theme.Small));
        More = picture.CornerButton("info").AnchorAt(1, 1, 54, 54, 3, 3);
        corner = More.Object.GetInChildren<Image>().First();
        check = face.Picture("check", 51).At(-13.5f, -13.5f, 51, 51).Object;
    }

    public void Show(FigureFacts figure)
    {
        shown = figure;
        var isUnavailable = figure.Mark is Mark.Locked or Mark.SoldOut;
        face.IsSelected = figure.Framed || figure.Mark == Mark.Selected;
        face.IsOff = isUnavailable;
        var sprite = qz_imagepreloader.GetSprite(figure.Picture);
        picture.Recipe = figure.AtSea ? ArmySurfaces.Sea(sprite, isUnavailable, 1.7f) : Recipes.Scene(sprite, isUnavailable, 1.12f);
        name.Text = figure.Name;
        reason.Text = figure.Reason;
        work.Text = figure.Work;
        count.Text = figure.Count;
        level.Text = figure.Level > 0 ? TFUtil.NumberFormat(figure.Level) : "";
        name.Style = name.Style.In(isUnavailable ? Theme.InkSoft : Theme.Ink);
        reason.Style = reason.Style.In(isUnavailable ? Theme.Bad : Theme.InkSoft);
        locked.Active = figure.Mark == Mark.Locked;
        check.Active = figure.Mark == Mark.Selected;
        count.Object.Parent!.Active = figure.Count.Length > 0;
        reason.Object.Active = figure.Reason.Length > 0;
        progress.Object.Active = figure.Work.Length > 0;
        airborne.Active = figure.Airborne;
        // Beside the level, which is wider with two digits
        var beside = figure.Level switch
        {
            > 9 => 60,
            > 0 => 45,
            _ => 3,
        };
        airborne.Require<Box>().Position = new(beside, 3);
        foot.Active = figure.Reason.Length == 0 && figure.Work.Length == 0;
        progress.Value = figure.Part;
        corner.Picture = figure.CanUpgrade ? "up" : "info";
        More.Object.Require<ButtonFace>().Colours = figure.CanUpgrade ? Theme.Amber : Theme.Steel;
        for (var i = 0; i < MaxPrices; i++)
        {
            var price = i < (figure.Prices?.Count ?? 0) ? figure.Prices![i] : (Price?)null;
            prices[i].Line.Active = price is not null;
            prices[i].Icon.Picture = price?.Resource;
            prices[i].Amount.Text = price?.Amount ?? "";
            prices[i].Amount.Style = prices[i].Amount.Style.In(price is { IsShort: true } ? Theme.Bad : Theme.Ink);
        }
        skillRow.Active = figure.Skills is { Count: > 0 };
        for (var i = 0; i < MaxSkills; i++)
        {
            skills[i].Object.Active = i < (figure.Skills?.Count ?? 0);
            if (skills[i].Object.Active)
                skills[i].Picture = figure.Skills![i].Icon;
        }
    }
}
