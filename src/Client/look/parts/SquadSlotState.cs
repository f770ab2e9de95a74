namespace Foothold.Client;

/// <summary>
/// How a squad's place looks: empty, locked, or a number of soldiers out of a maximum, perhaps with an upgrade available.
/// </summary>
/// <param name="Extra">How many more land than were trained.</param>
public sealed record SquadSlotState(
    string? Picture,
    int Count = 0,
    int Room = 0,
    bool Selected = false,
    string Lock = "",
    bool Airborne = false,
    bool CanRise = false,
    int Extra = 0
);
