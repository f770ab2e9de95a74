namespace Foothold.Stage;

/// <summary>The part of a scroll view that is seen. Without anything to scroll it isn't there.</summary>
public sealed class ScrollBar : Graphic
{
    const float Shortest = 48;
    static readonly Recipe trough = Recipes.Well(radius: 7.5f, depth: 4);
    static readonly Recipe thumb = Recipes.Thumb();

    public ScrollView View { get; set; } = null!;

    protected override void OnCreated() => Object.Add<Control>().Dragged += Pull;

    protected internal override void Paint(Painter painter, SKRect place)
    {
        if (Thumb(place) is not { } seen)
            return;
        painter.Paint(trough, place);
        painter.Paint(thumb, seen);
    }

    SKRect? Thumb(SKRect place)
    {
        if (!View.Exists() || View.Range is not { Y: > 0 } range)
            return null;
        var length = Math.Max(Shortest, place.Height * place.Height / (place.Height + range.Y));
        var top = Math.Clamp(View.Offset.Y / range.Y, 0, 1) * (place.Height - length);
        return new(place.Left, place.Top + top, place.Right, place.Top + top + length);
    }

    void Pull(Vector2 way)
    {
        var place = new SKRect(0, 0, 1, Get<Box>()!.Area.Height);
        if (Thumb(place) is not { } seen)
            return;
        View.Stop();
        View.Offset = Vector2.Clamp(View.Offset + way * View.Range / (place.Height - seen.Height), Vector2.Zero, View.Range);
    }
}
