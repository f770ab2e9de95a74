namespace Foothold.Client;

/// <summary>Where a hint appears, seen from its key.</summary>
enum Side
{
    After,
    Before,
    Above,
}
