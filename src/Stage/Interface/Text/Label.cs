namespace Foothold.Stage;

/// <summary>
/// A text on the interface. It is laid out when its words, its style or its room change, and at once when somebody asks for its
/// measures. Start and end are those of the layer: in a mirrored one, a text that starts on the left starts on the right.
/// </summary>
public sealed class Label : Graphic, IContent
{
    /// <summary>Free, as wide as the box, and squeezed into the box: what layouts and the painter ask for in turn.</summary>
    const int Kept = 3;

    readonly List<(float Width, float Height, Writing Writing)> made = [];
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
    } = Look.OnPaper(Look.Body);
    public Align Align
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Start is the top, End the bottom.</summary>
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
    /// Whether tags count. Names and chat inside other texts go through Markup.Escape; a label that shows nothing else can switch this off.
    /// </summary>
    public bool Markup
    {
        get;
        set => Set(ref field, value);
    } = true;

    public override string Words => Stage.Markup.Strip(Text, Markup);

    /// <summary>On one line, without shrinking.</summary>
    public float PreferredWidth => Text.Length == 0 ? 0 : Write(float.PositiveInfinity, float.PositiveInfinity).Width;

    public float HeightFor(float width) => Text.Length == 0 ? 0 : Write(width, float.PositiveInfinity).Height;

    /// <summary>A box that was never arranged has all the room in the world.</summary>
    SKRect Room =>
        Get<Box>() is { Area.Width: > 0 } box
            ? new(0, 0, box.Area.Width, box.Area.Height)
            : new(0, 0, float.PositiveInfinity, float.PositiveInfinity);

    protected internal override void Paint(Painter painter, SKRect place)
    {
        if (Text.Length == 0)
            return;
        var (writing, x, y) = WriteIn(place);
        writing.Paint(painter, x, y);
    }

    /// <summary>As it stands in its box right now. Adds where its letters are in there, an area for each line.</summary>
    public Writing Read(List<SKRect> areas)
    {
        var (writing, x, y) = WriteIn(Room);
        var first = areas.Count;
        writing.Cover(0, writing.Text.Length, areas);
        for (var i = first; i < areas.Count; i++)
            areas[i] = SKRect.Create(areas[i].Left + x, areas[i].Top + y, areas[i].Width, areas[i].Height);
        return writing;
    }

    /// <summary>Its words made to fit a place, and the point from which they are painted.</summary>
    (Writing Writing, float X, float Y) WriteIn(SKRect place)
    {
        var writing = Write(place.Width, float.PositiveInfinity);
        if (writing.Height > place.Height && Wrap != Wrap.Never)
            writing = Write(place.Width, place.Height);
        return (
            writing,
            Align switch
            {
                Align.Start => place.Left,
                Align.Center => place.MidX,
                _ => place.Right,
            },
            Vertical switch
            {
                Align.Start => place.Top + writing.Height / 2,
                Align.Center => place.MidY,
                _ => place.Bottom - writing.Height / 2,
            }
        );
    }

    Writing Write(float width, float height)
    {
        if (language != World.Language)
            Forget();
        foreach (var one in made)
            if (one.Width == width && one.Height == height)
                return one.Writing;
        if (made.Count == Kept)
        {
            made[0].Writing.Dispose();
            made.RemoveAt(0);
        }
        language = World.Language;
        var writing = new Writing(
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
        made.Add((width, height, writing));
        return writing;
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
        foreach (var (_, _, writing) in made)
            writing.Dispose();
        made.Clear();
    }

    protected override void OnDestroyed() => Forget();
}
