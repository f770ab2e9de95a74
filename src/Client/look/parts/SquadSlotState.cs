namespace Foothold.Client;

/// <summary>
/// The contents of a squad's place: empty, locked, or a number of soldiers out of a maximum, perhaps with an upgrade available.
/// </summary>
/// <param name="Extra">The number of additional soldiers who land without having been trained.</param>
public sealed record SquadSlotState(
    string? Picture,
    int Count = 0,
    int Room = 0,
    bool Selected = false,
    string Lock = "",
    bool Airborne = false,
    bool CanUpgrade = false,
    int Extra = 0
);
