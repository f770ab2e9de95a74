namespace Foothold.Stage;

/// <summary>A value from 0 to 1, set by dragging along the box.</summary>
public class Slider : Control
{
    public event Action<float>? Changed;

    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field == value)
                return;
            field = value;
            Changed?.Invoke(value);
        }
    }

    /// <summary>Half the width of the knob, which stays within the box even at the ends.</summary>
    public float Grip { get; set; }

    protected internal override float Slop => 0;

    protected internal override bool TakesDrag(Vector2 direction) => true;

    protected override void OnPressed(Vector2 at)
    {
        base.OnPressed(at);
        SetFrom(at);
    }

    protected override void OnDragged(Vector2 at, Vector2 direction)
    {
        base.OnDragged(at, direction);
        SetFrom(at);
    }

    void SetFrom(Vector2 at)
    {
        if (Get<Box>() is { } box && box.Area.Width > 2 * Grip)
            Value = (at.X - Grip) / (box.Area.Width - 2 * Grip);
    }
}
