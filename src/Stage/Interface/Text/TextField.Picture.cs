namespace Foothold.Stage;

/// <summary>What the field looks like and where its text lies. Texts don't mirror: all places here are as they are seen.</summary>
public sealed partial class TextField
{
    const float Side = 21;
    const float IconSide = 66;
    const float CaretWidth = 3;

    static readonly TextStyle typed = Look.OnPaper(Look.Body, Weight.Bold);
    static readonly TextStyle quiet = Look.Quiet(Look.Body).In(Look.InkFaint);

    static readonly Recipe resting = Recipes.Entry(Look.White, false);
    static readonly Recipe reading = Recipes.Entry(Look.Paper, false);
    static readonly Recipe active = Recipes.Entry(Look.White, true);

    readonly List<SKRect> areas = [];
    Recipe? icon;
    Writing? writing;
    (string Text, TextStyle Style, float Width, Align Align, Language Language) written;

    /// <summary>How far the text was pushed aside to show the caret.</summary>
    float pushed;
    double lastAct;

    string Composed => IsFocused ? World.Input.Composition : "";

    /// <summary>What is being composed stands in the place of what is selected.</summary>
    int CaretSeen => Composed.Length > 0 ? Draft.From + Composed.Length : Draft.Caret;

    bool IsMirrored => World.Interface.IsMirrored(Object);

    SKRect Inside(SKRect place)
    {
        float start = Icon is null ? Side : IconSide;
        return IsMirrored
            ? new(place.Left + Side, place.Top, place.Right - start, place.Bottom)
            : new(place.Left + start, place.Top, place.Right - Side, place.Bottom);
    }

    /// <summary>Before the first layout, what the box says of itself.</summary>
    SKRect Place
    {
        get
        {
            if (Get<Box>() is not { } box)
                return default;
            return box.Area.Width > 0 ? new(0, 0, box.Area.Width, box.Area.Height) : new(0, 0, box.Size.X, box.Size.Y);
        }
    }

    /// <summary>The point that all places in the text are seen from.</summary>
    SKPoint Origin(SKRect inside) => new((IsMirrored ? inside.Right - CaretWidth : inside.Left) + pushed, inside.MidY);

    Writing Write()
    {
        var composed = Composed;
        var text =
            composed.Length == 0 ? Draft.Text : string.Concat(Draft.Text.AsSpan(0, Draft.From), composed, Draft.Text.AsSpan(Draft.To));
        var isHint = text.Length == 0;
        if (isHint)
            text = Placeholder;
        // While it is typed in, the line may be longer than the field
        var room = isHint || !IsFocused ? Inside(Place).Width : float.PositiveInfinity;
        var now = (text, isHint ? quiet : typed, room, IsMirrored ? Align.End : Align.Start, World.Language);
        if (writing is not null && now == written)
            return writing;
        writing?.Dispose();
        written = now;
        writing = new(
            text,
            written.Style,
            World.Language,
            new()
            {
                Width = room,
                Align = written.Align,
                Shrinks = isHint,
                Markup = false,
            }
        );
        return writing;
    }

    /// <summary>After every change: the caret stays in sight. Without the focus the beginning of the text does.</summary>
    void Settle()
    {
        if (Place.Width <= 0)
            return;
        if (!IsFocused)
        {
            pushed = 0;
            return;
        }
        var text = Write();
        var side = IsMirrored ? -1 : 1;
        var caret = text.CaretAt(CaretSeen).X * side;
        var room = Inside(Place).Width - CaretWidth;
        // As little as it takes, and no further than the end of the text
        var least = MathF.Min(0, room - MathF.Max(text.Width, caret));
        var now = MathF.Max(-caret, MathF.Min(room - caret, pushed * side));
        pushed = MathF.Max(least, MathF.Min(0, now)) * side;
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
