namespace Foothold.Client;

/// <summary>The side of a button on which its hint appears.</summary>
enum Side
{
    After,
    Before,
    Above,
}
