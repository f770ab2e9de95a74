namespace Foothold.Client;

/// <summary>Where a hint appears, relative to its button.</summary>
enum Side
{
    After,
    Before,
    Above,
}
