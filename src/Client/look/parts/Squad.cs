namespace Foothold.Client;

/// <summary>
/// A squad as shown on its card. Health is that of all its soldiers together, from 0 to 1. Reinforced squads can have more
/// soldiers than places. Arrival is the icon for how the squad gets there.
/// </summary>
public sealed record Squad(
    string Picture,
    string Weapon,
    int Count,
    SquadState SquadState,
    float Health = 1,
    bool IsReinforced = false,
    string Arrival = "boat"
);
