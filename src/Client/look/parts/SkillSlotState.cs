namespace Foothold.Client;

/// <summary>The contents of a ship's skill slot.</summary>
/// <param name="Picture">The skill's picture; null while the slot is free.</param>
/// <param name="Line">What the skill does, or what unlocks the slot.</param>
/// <param name="Fixed">Whether the skill came with the ship and can't be changed.</param>
/// <param name="Gems">The price of the slot in gems. If there is a line as well, the price takes the place of the name.</param>
public sealed record SkillSlotState(
    string? Picture,
    string Name,
    string Line,
    int Level = 0,
    bool Fixed = false,
    bool Selected = false,
    string Gems = "",
    bool Locked = false
);
