namespace Foothold.Client;

/// <summary>What a berth shows: its ship, or that it is empty or locked.</summary>
/// <param name="Picture">The ship's picture; null while the berth is free.</param>
/// <param name="Name">The ship's name, or what pressing an empty berth does.</param>
/// <param name="Lock">What the player needs to unlock the berth; empty if it isn't locked.</param>
public sealed record BerthState(
    string? Picture,
    string Name = "",
    string Energy = "",
    int Level = 0,
    bool Selected = false,
    string Lock = ""
);
