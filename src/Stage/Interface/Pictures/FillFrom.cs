namespace Foothold.Stage;

/// <summary>Where a picture that is seen in part begins; the clock begins at the top.</summary>
public enum FillFrom
{
    Start,
    End,
    Bottom,
    Top,
    Clock,
}
