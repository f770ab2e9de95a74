namespace Foothold.Stage;

/// <summary>
/// A text on the interface. It is laid out when its text, style or size changes, and at once when its measurements are
/// requested. Start and end are relative to the layer: in a mirrored one, a text aligned to the left is aligned to the right.
/// </summary>
public sealed class Label : Graphic, IContent
{
    /// <summary>
    /// Layouts and the painter alternately need three versions: unlimited, as wide as the box, and shrunk to fit.
    /// </summary>
    const int MaxCachedLayouts = 3;

    readonly List<(float Width, float Height, TextLayout Layout)> layouts = [];
    Language? language;

    public string Text
    {
        get;
        set => Set(ref field, value);
    } = "";
    public TextStyle Style
    {
        get;
        set => Set(ref field, value);
    } = Theme.OnPaper(Theme.Body);
    public Align Align
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The vertical alignment: Start is the top, End the bottom.</summary>
    public Align Vertical
    {
        get;
        set => Set(ref field, value);
    } = Align.Center;
    public Wrap Wrap
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>
    /// Whether tags are interpreted. Use Markup.Escape for names and chat messages inside other texts; a label that shows
    /// nothing else can turn this off.
    /// </summary>
    public bool Markup
    {
        get;
        set => Set(ref field, value);
    } = true;

    public override string Words => Stage.Markup.Strip(Text, Markup);

    /// <summary>The label's width on one line, without shrinking.</summary>
    public float PreferredWidth => Text.Length == 0 ? 0 : LayOut(float.PositiveInfinity, float.PositiveInfinity).Width;

    public float HeightFor(float width) => Text.Length == 0 ? 0 : LayOut(width, float.PositiveInfinity).Height;

    /// <summary>A box that has never been arranged counts as infinitely large.</summary>
    SKRect Room =>
        Get<Box>() is { Area.Width: > 0 } box
            ? new(0, 0, box.Area.Width, box.Area.Height)
            : new(0, 0, float.PositiveInfinity, float.PositiveInfinity);

    protected internal override void Paint(Painter painter, SKRect area)
    {
        if (Text.Length == 0)
            return;
        var (layout, x, y) = LayOutIn(area);
        layout.Paint(painter, x, y);
    }

    /// <summary>The text as currently laid out in its box. Also returns the areas of its letters, one per line.</summary>
    public TextLayout Read(List<SKRect> areas)
    {
        var (layout, x, y) = LayOutIn(Room);
        var first = areas.Count;
        layout.Cover(0, layout.Text.Length, areas);
        for (var i = first; i < areas.Count; i++)
            areas[i] = SKRect.Create(areas[i].Left + x, areas[i].Top + y, areas[i].Width, areas[i].Height);
        return layout;
    }

    /// <summary>The label's text laid out for an area, and the point from which it is painted.</summary>
    (TextLayout Layout, float X, float Y) LayOutIn(SKRect area)
    {
        var layout = LayOut(area.Width, float.PositiveInfinity);
        if (layout.Height > area.Height && Wrap != Wrap.Never)
            layout = LayOut(area.Width, area.Height);
        return (
            layout,
            Align switch
            {
                Align.Start => area.Left,
                Align.Center => area.MidX,
                _ => area.Right,
            },
            Vertical switch
            {
                Align.Start => area.Top + layout.Height / 2,
                Align.Center => area.MidY,
                _ => area.Bottom - layout.Height / 2,
            }
        );
    }

    TextLayout LayOut(float width, float height)
    {
        if (language != World.Language)
            Forget();
        foreach (var one in layouts)
            if (one.Width == width && one.Height == height)
                return one.Layout;
        if (layouts.Count == MaxCachedLayouts)
        {
            layouts[0].Layout.Dispose();
            layouts.RemoveAt(0);
        }
        language = World.Language;
        var layout = new TextLayout(
            Text,
            Style,
            language,
            new()
            {
                Width = width,
                Height = height,
                Align = Align,
                Wrap = Wrap,
                Markup = Markup,
            }
        );
        layouts.Add((width, height, layout));
        return layout;
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Forget();
        Object.Change();
    }

    void Forget()
    {
        foreach (var (_, _, layout) in layouts)
            layout.Dispose();
        layouts.Clear();
    }

    protected override void OnDestroyed() => Forget();
}
