namespace Foothold.Client;

/// <summary>What a berth shows: a ship, nobody yet, or that it isn't open.</summary>
/// <param name="Picture">None while the berth is free.</param>
/// <param name="Name">The ship's, or what a press on a free berth does.</param>
/// <param name="Lock">What opens it; empty if it is open.</param>
public sealed record Mooring(string? Picture, string Name = "", string Energy = "", int Level = 0, bool Selected = false, string Lock = "");
