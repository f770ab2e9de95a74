namespace Foothold.Stage;

/// <summary>Shows which part of a scroll view is visible. It is hidden if there is nothing to scroll.</summary>
public sealed class ScrollBar : Graphic
{
    const float Shortest = 48;
    static readonly Recipe trough = Recipes.Well(radius: 7.5f, depth: 4);
    static readonly Recipe thumb = Recipes.Thumb();

    public ScrollView View { get; set; } = null!;

    protected override void OnCreated() => Object.Add<Control>().Dragged += Pull;

    protected internal override void Paint(Painter painter, SKRect area)
    {
        if (Thumb(area) is not { } seen)
            return;
        painter.Paint(trough, area);
        painter.Paint(thumb, seen);
    }

    SKRect? Thumb(SKRect area)
    {
        if (!View.Exists() || View.Range is not { Y: > 0 } range)
            return null;
        var length = Math.Max(Shortest, area.Height * area.Height / (area.Height + range.Y));
        var top = Math.Clamp(View.Offset.Y / range.Y, 0, 1) * (area.Height - length);
        return new(area.Left, area.Top + top, area.Right, area.Top + top + length);
    }

    void Pull(Vector2 direction)
    {
        var area = new SKRect(0, 0, 1, Get<Box>()!.Area.Height);
        if (Thumb(area) is not { } seen)
            return;
        View.Stop();
        View.Offset = Vector2.Clamp(View.Offset + direction * View.Range / (area.Height - seen.Height), Vector2.Zero, View.Range);
    }
}
