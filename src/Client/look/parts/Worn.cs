namespace Foothold.Client;

/// <summary>Who is wearing a piece of equipment.</summary>
public enum Worn
{
    Nowhere,
    Here,
    Elsewhere,
}
