namespace Foothold.Workshop.Art.Models;

/// <summary>
/// The directions from which a pose is drawn: only as it stands, with its shadow; from nine, of which seven are mirrored for
/// the other side; or just its shadow, from all sixteen.
/// </summary>
public enum Views
{
    Still,
    Turning,
    Shadow,
}
