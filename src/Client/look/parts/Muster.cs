namespace Foothold.Client;

/// <summary>How a place for a squad looks: nobody there, not open yet, or so many of so many, who could be better.</summary>
/// <param name="Extra">How many more land than were trained.</param>
public sealed record Muster(
    string? Picture,
    int Count = 0,
    int Room = 0,
    bool Selected = false,
    string Lock = "",
    bool Airborne = false,
    bool CanRise = false,
    int Extra = 0
);
