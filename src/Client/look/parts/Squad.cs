namespace Foothold.Client;

/// <summary>Health is that of all its soldiers together, from 0 to 1. Reinforced squads are larger than their number of places.</summary>
public sealed record Squad(
    string Picture,
    string Weapon,
    int Count,
    Duty Duty,
    float Health = 1,
    bool IsReinforced = false,
    bool IsAirborne = false
);
