namespace Foothold.Client;

/// <summary>What a berth shows: a ship, that it is empty, or that it is locked.</summary>
/// <param name="Picture">None while the berth is free.</param>
/// <param name="Name">The ship's name, or what pressing an empty berth does.</param>
/// <param name="Lock">What opens it; empty if it is open.</param>
public sealed record BerthState(
    string? Picture,
    string Name = "",
    string Energy = "",
    int Level = 0,
    bool Selected = false,
    string Lock = ""
);
