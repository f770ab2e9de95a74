namespace Foothold.Client;

/// <summary>Where a piece of equipment is in use: nowhere, on the current unit or building, or on another one.</summary>
public enum Worn
{
    Nowhere,
    Here,
    Elsewhere,
}
