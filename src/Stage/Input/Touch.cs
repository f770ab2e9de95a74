namespace Foothold.Stage;

/// <summary>One finger, or the mouse with its left button down. Places are in pixels from the lower left corner.</summary>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Moved)
{
    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}
