namespace Foothold.Stage;

/// <summary>
/// The look of the field, and the position of its text. Texts aren't mirrored: all positions here are as seen on the screen.
/// </summary>
public sealed partial class TextField
{
    const float Side = 21;
    const float IconSide = 66;
    const float CaretWidth = 3;

    static readonly TextStyle textStyle = Theme.OnPaper(Theme.Body, Weight.Bold);
    static readonly TextStyle hintStyle = Theme.Quiet(Theme.Body).In(Theme.InkFaint);

    static readonly Recipe resting = Recipes.Entry(Theme.White, false);
    static readonly Recipe reading = Recipes.Entry(Theme.Paper, false);
    static readonly Recipe active = Recipes.Entry(Theme.White, true);

    readonly List<SKRect> areas = [];
    Recipe? icon;
    TextLayout? layout;
    (string Text, TextStyle Style, float Width, Align Align, Language Language) laidOut;

    /// <summary>How far the text is scrolled to keep the caret visible.</summary>
    float scrolled;
    double lastActivity;

    string Composed => IsFocused ? World.Input.Composition : "";

    /// <summary>Characters being composed replace the selection.</summary>
    int CaretSeen => Composed.Length > 0 ? Buffer.From + Composed.Length : Buffer.Caret;

    bool IsMirrored => World.Interface.IsMirrored(Object);

    SKRect Inside(SKRect area)
    {
        float start = Icon is null ? Side : IconSide;
        return IsMirrored
            ? new(area.Left + Side, area.Top, area.Right - start, area.Bottom)
            : new(area.Left + start, area.Top, area.Right - Side, area.Bottom);
    }

    /// <summary>The field's area. Before the first layout, it has the size set on the box.</summary>
    SKRect Place
    {
        get
        {
            if (Get<Box>() is not { } box)
                return default;
            return box.Area.Width > 0 ? new(0, 0, box.Area.Width, box.Area.Height) : new(0, 0, box.Size.X, box.Size.Y);
        }
    }

    /// <summary>The origin for all positions in the text.</summary>
    SKPoint Origin(SKRect inside) => new((IsMirrored ? inside.Right - CaretWidth : inside.Left) + scrolled, inside.MidY);

    TextLayout LayOut()
    {
        var composed = Composed;
        var text =
            composed.Length == 0 ? Buffer.Text : string.Concat(Buffer.Text.AsSpan(0, Buffer.From), composed, Buffer.Text.AsSpan(Buffer.To));
        var isHint = text.Length == 0;
        if (isHint)
            text = Placeholder;
        // While the field is being edited, its line may be longer than the field
        var room = isHint || !IsFocused ? Inside(Place).Width : float.PositiveInfinity;
        var now = (text, isHint ? hintStyle : textStyle, room, IsMirrored ? Align.End : Align.Start, World.Language);
        if (layout is not null && now == laidOut)
            return layout;
        layout?.Dispose();
        laidOut = now;
        layout = new(
            text,
            laidOut.Style,
            World.Language,
            new()
            {
                Width = room,
                Align = laidOut.Align,
                Shrinks = isHint,
                Markup = false,
            }
        );
        return layout;
    }

    /// <summary>Called after every change: keeps the caret visible or, without the focus, the beginning of the text.</summary>
    void Settle()
    {
        if (Place.Width <= 0)
            return;
        if (!IsFocused)
        {
            scrolled = 0;
            return;
        }
        var text = LayOut();
        var side = IsMirrored ? -1 : 1;
        var caret = text.CaretAt(CaretSeen).X * side;
        var room = Inside(Place).Width - CaretWidth;
        // As little as possible, and no further than the end of the text
        var min = MathF.Min(0, room - MathF.Max(text.Width, caret));
        var now = MathF.Max(-caret, MathF.Min(room - caret, scrolled * side));
        scrolled = MathF.Max(min, MathF.Min(0, now)) * side;
    }

    SKRect CaretArea(SKRect inside)
    {
        var origin = Origin(inside);
        var caret = LayOut().CaretAt(CaretSeen);
        return SKRect.Create(origin.X + caret.X, origin.Y + caret.Y - 16, CaretWidth, 32);
    }

    /// <summary>A point in the field, relative to the text's origin.</summary>
    Vector2 InText(Vector2 at)
    {
        var origin = Origin(Inside(Place));
        return new((IsMirrored ? Place.Width - at.X : at.X) - origin.X, at.Y - origin.Y);
    }

    /// <summary>The letter at a point in the field.</summary>
    int LetterAt(Vector2 at)
    {
        var point = InText(at);
        return LayOut().LetterAt(point.X, point.Y);
    }

    /// <summary>Whether a point is in the empty part of the field, and not just beside the last letter.</summary>
    bool IsBesideText(Vector2 at) => InText(at).X * (IsMirrored ? -1 : 1) > LayOut().Width + Side;

    protected internal override void Paint(Painter painter, SKRect area)
    {
        var canvas = painter.Canvas;
        var focused = IsFocused;
        canvas.Save();
        if (painter.Mirrored)
            canvas.Scale(-1, 1, area.MidX, 0);
        // Only what can be typed in looks like it
        painter.Paint(
            ReadOnly ? reading
                : focused ? active
                : resting,
            area
        );
        if (Icon is not null)
            painter.Paint(
                icon ??= Recipes.Picture(World.Interface.Pictures[Icon]),
                SKRect.Create((painter.Mirrored ? area.Right - 36 : area.Left + 36) - 19.5f, area.MidY - 19.5f, 39, 39)
            );
        var inside = Inside(area);
        canvas.ClipRect(inside.Inset(-CaretWidth, 0));
        var origin = Origin(inside);
        if (focused)
            Mark(canvas, origin, Buffer.From, Buffer.To, Theme.Brass.Fade(.45f), 0);
        LayOut().Paint(canvas, origin.X, origin.Y);
        if (focused && Composed.Length > 0)
            Mark(canvas, origin, Buffer.From, CaretSeen, Theme.Ink, 27);
        if (focused && !ReadOnly && (Clock.RealTime - lastActivity) % 1 < 0.5)
            canvas.Fill(CaretArea(inside), 1, Theme.Flat(Theme.Ink));
        canvas.Restore();
    }

    /// <summary>Highlights letters: with a background, or with a line underneath.</summary>
    void Mark(SKCanvas canvas, SKPoint origin, int from, int to, SKColor colour, float below)
    {
        areas.Clear();
        LayOut().Cover(from, to, areas);
        foreach (var area in areas)
        {
            var mark = area.Shift(origin.X, origin.Y);
            canvas.Fill(
                new(mark.Left, mark.Top + below, mark.Right, below == 0 ? mark.Bottom : mark.Top + below + 3),
                0,
                Theme.Flat(colour)
            );
        }
    }
}
