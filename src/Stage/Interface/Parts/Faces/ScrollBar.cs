namespace Foothold.Stage;

/// <summary>Shows which part of a scroll view is visible. It is hidden if there is nothing to scroll.</summary>
public sealed class ScrollBar : Graphic
{
    const float Shortest = 48;
    static readonly Recipe trough = Recipes.Well(radius: 7.5f, depth: 4);
    static readonly Recipe thumb = Recipes.Thumb();

    public ScrollView View { get; set; } = null!;

    protected override void OnCreated()
    {
        Object.Add<Grip>().Bar = this;
        // A drag that begins just beside the narrow bar is meant for it. On the list, it would move everything the other way
        this.Tint(SKColors.Transparent).Fill(-6, 0, -9, 0);
    }

    /// <summary>Drags the thumb, and sends the wheel on to the list.</summary>
    sealed class Grip : Control
    {
        public ScrollBar Bar { get; set; } = null!;

        protected internal override float Slop => 0;

        protected internal override bool TakesDrag(Vector2 delta) => true;

        protected override void OnPressed(Vector2 at)
        {
            base.OnPressed(at);
            Bar.Jump(at);
        }

        protected override void OnDragged(Vector2 at, Vector2 delta)
        {
            base.OnDragged(at, delta);
            Bar.Pull(delta);
        }

        protected internal override bool OnWheel(Vector2 notches) => Bar.View.Exists() && Bar.View.OnWheel(notches);
    }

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

    /// <summary>Moves the middle of the thumb to a press beside it.</summary>
    void Jump(Vector2 at)
    {
        if (Thumb(Trough) is { } seen && (at.Y < seen.Top || at.Y > seen.Bottom))
            Pull(new(0, at.Y - seen.MidY));
    }

    void Pull(Vector2 direction)
    {
        if (Thumb(Trough) is not { } seen)
            return;
        View.Offset = Vector2.Clamp(View.Offset + direction * View.Range / (Trough.Height - seen.Height), Vector2.Zero, View.Range);
    }

    SKRect Trough => new(0, 0, 1, Get<Box>()!.Area.Height);
}
