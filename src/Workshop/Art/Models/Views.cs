namespace Foothold.Workshop.Art.Models;

/// <summary>
/// From which sides a pose is drawn: as it stands, with its shadow; from nine sides, whose mirrored pictures serve for seven
/// more; or nothing but its shadow, in all sixteen directions.
/// </summary>
public enum Views
{
    Still,
    Turning,
    Shadow,
}
