namespace Foothold.Client;

/// <summary>Who wears a piece of equipment.</summary>
public enum Worn
{
    Nowhere,
    Here,
    Elsewhere,
}
