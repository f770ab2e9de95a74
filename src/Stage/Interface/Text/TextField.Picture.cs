namespace Foothold.Stage;

/// <summary>What the field looks like and where its text lies. Texts don't mirror: all places here are as they are seen.</summary>
public sealed partial class TextField
{
    const float Side = 21;
    const float IconSide = 66;
    const float Above = 15;
    const float Lowest = 66;
    const float CaretWidth = 3;

    static readonly TextStyle typed = Look.OnPaper(Look.Body, Weight.Bold);
    static readonly TextStyle quiet = Look.Quiet(Look.Body).In(Look.InkFaint);

    static readonly Recipe resting = Recipes.Entry(Look.White, false);
    static readonly Recipe reading = Recipes.Entry(Look.Paper, false);
    static readonly Recipe active = Recipes.Entry(Look.White, true);

    readonly List<SKRect> areas = [];
    Recipe? icon;
    Writing? writing;
    (string Text, TextStyle Style, float Width, Align Align, Wrap Wrap, Language Language) written;

    /// <summary>How far the text was pushed aside to show the caret.</summary>
    Vector2 pushed;
    double lastAct;

    public float PreferredWidth => Place.Width;

    /// <summary>One line is as high as a key; several make the field grow, up to its most lines.</summary>
    public float HeightFor(float width)
    {
        if (Kind != TextKind.Lines)
            return Lowest;
        var text = Write(width);
        return MathF.Max(Lowest, Above * 2 + MathF.Min(text.Height, MostLines * text.CaretAt(0).Height));
    }

    string Composed => IsFocused ? World.Input.Composition : "";

    /// <summary>What is being composed stands in the place of what is selected.</summary>
    int CaretSeen => Composed.Length > 0 ? Draft.From + Composed.Length : Draft.Caret;

    bool IsMirrored => World.Interface.IsMirrored(Object);

    SKRect Inside(SKRect place)
    {
        float start = Icon is null ? Side : IconSide;
        float rim = Kind == TextKind.Lines ? Above : 0;
        return IsMirrored
            ? new(place.Left + Side, place.Top + rim, place.Right - start, place.Bottom - rim)
            : new(place.Left + start, place.Top + rim, place.Right - Side, place.Bottom - rim);
    }

    /// <summary>Before the first layout, what the box says of itself.</summary>
    SKRect Place =>
        Get<Box>() is not { } box ? default
        : box.Area.Width > 0 ? new(0, 0, box.Area.Width, box.Area.Height)
        : new(0, 0, box.Size.X, box.Size.Y);

    /// <summary>The point that all places in the text are seen from.</summary>
    SKPoint Origin(SKRect inside) =>
        new(
            (IsMirrored ? inside.Right - CaretWidth : inside.Left) + pushed.X,
            Kind == TextKind.Lines ? inside.Top + Write().Height / 2 + pushed.Y : inside.MidY
        );

    Writing Write() => Write(Place.Width);

    Writing Write(float width)
    {
        var composed = Composed;
        var text =
            composed.Length == 0 ? Draft.Text : string.Concat(Draft.Text.AsSpan(0, Draft.From), composed, Draft.Text.AsSpan(Draft.To));
        var isHint = text.Length == 0;
        if (isHint)
            text = Placeholder;
        else if (Kind == TextKind.Password)
            text = new('•', text.Length);
        // While it is typed in, a single line may be longer than the field
        var wrap = Kind == TextKind.Lines ? Wrap.Words : Wrap.Never;
        var room = isHint || wrap == Wrap.Words || !IsFocused ? Inside(new(0, 0, width, 0)).Width : float.PositiveInfinity;
        var now = (text, isHint ? quiet : typed, room, IsMirrored ? Align.End : Align.Start, wrap, World.Language);
        if (writing is not null && now == written)
            return writing;
        writing?.Dispose();
        written = now;
        return writing = new(
            text,
            written.Style,
            World.Language,
            new()
            {
                Width = room,
                Align = written.Align,
                Wrap = wrap,
                Shrinks = isHint,
                Markup = false,
            }
        );
    }

    /// <summary>
    /// After every change: the field grows with its text, and the caret
    /// stays in sight. Without the focus its beginning does.
    /// </summary>
    void Settle()
    {
        if (Place.Width <= 0)
            return;
        if (Kind == TextKind.Lines && Get<Box>() is { } box && box.AnchorLow.Y == box.AnchorHigh.Y)
            box.Size = box.Size with { Y = HeightFor(Place.Width) };
        if (!IsFocused)
        {
            pushed = Vector2.Zero;
            return;
        }
        var inside = Inside(Place);
        var caret = Write().CaretAt(CaretSeen);
        var side = IsMirrored ? -1 : 1;
        pushed.X = Push(pushed.X * side, caret.X * side, caret.X * side, inside.Width - CaretWidth, Write().Width) * side;
        var top = Write().Height / 2 + caret.Y - caret.Height / 2;
        pushed.Y = Kind == TextKind.Lines ? Push(pushed.Y, top, top + caret.Height, HeightFor(Place.Width) - Above * 2, Write().Height) : 0;
    }

    /// <summary>As little as it takes to show a part of something longer, and no further than its end.</summary>
    static float Push(float pushed, float from, float to, float room, float length)
    {
        pushed = MathF.Max(-from, MathF.Min(room - to, pushed));
        return MathF.Max(MathF.Min(0, room - MathF.Max(length, to)), MathF.Min(0, pushed));
    }

    SKRect CaretArea(SKRect inside)
    {
        var origin = Origin(inside);
        var caret = Write().CaretAt(CaretSeen);
        return SKRect.Create(origin.X + caret.X, origin.Y + caret.Y - 16, CaretWidth, 32);
    }

    /// <summary>The letter that a point in the field lies on.</summary>
    int LetterAt(Vector2 at)
    {
        var origin = Origin(Inside(Place));
        return Write().LetterAt((IsMirrored ? Place.Width - at.X : at.X) - origin.X, at.Y - origin.Y);
    }

    protected internal override void Paint(Painter painter, SKRect place)
    {
        var canvas = painter.Canvas;
        var focused = IsFocused;
        canvas.Save();
        if (painter.Mirrored)
            canvas.Scale(-1, 1, place.MidX, 0);
        painter.Paint(
            (focused, ReadOnly) switch
            {
                (true, _) => active,
                (_, true) => reading,
                _ => resting,
            },
            place
        );
        if (Icon is not null)
            painter.Paint(
                icon ??= Recipes.Picture(World.Interface.Pictures[Icon]),
                SKRect.Create((painter.Mirrored ? place.Right - 36 : place.Left + 36) - 19.5f, place.MidY - 19.5f, 39, 39)
            );
        var inside = Inside(place);
        canvas.ClipRect(inside.Inset(-CaretWidth, 0));
        var origin = Origin(inside);
        if (focused)
            Mark(canvas, origin, Draft.From, Draft.To, Look.Brass.Fade(.45f), 0);
        Write().Paint(canvas, origin.X, origin.Y);
        if (focused && Composed.Length > 0)
            Mark(canvas, origin, Draft.From, CaretSeen, Look.Ink, 27);
        if (focused && (Clock.RealTime - lastAct) % 1 < 0.5)
            canvas.Fill(CaretArea(inside), 1, Look.Flat(Look.Ink));
        canvas.Restore();
    }

    /// <summary>Marks letters: as a whole, or with a line below them.</summary>
    void Mark(SKCanvas canvas, SKPoint origin, int from, int to, SKColor colour, float below)
    {
        areas.Clear();
        Write().Cover(from, to, areas);
        foreach (var area in areas)
        {
            var mark = area.Shift(origin.X, origin.Y);
            canvas.Fill(
                new(mark.Left, mark.Top + below, mark.Right, below == 0 ? mark.Bottom : mark.Top + below + 3),
                0,
                Look.Flat(colour)
            );
        }
    }
}
