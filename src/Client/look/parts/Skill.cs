namespace Foothold.Client;

/// <summary>What the place for a skill shows.</summary>
/// <param name="Picture">None while the place is free.</param>
/// <param name="Line">What it does, or what opens the place.</param>
/// <param name="Fixed">It came with the ship and can't be changed.</param>
/// <param name="Gems">What the place costs; takes the line's room.</param>
public sealed record Skill(
    string? Picture,
    string Name,
    string Line,
    int Level = 0,
    bool Fixed = false,
    bool Selected = false,
    string Gems = "",
    bool Locked = false
);
