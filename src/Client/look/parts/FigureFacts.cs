namespace Foothold.Client;

/// <summary>The contents of the card of a unit or a ship.</summary>
/// <param name="Level">The level on the badge. At 0 there is no badge.</param>
/// <param name="CanUpgrade">Whether the corner button shows that an upgrade is available. Otherwise it offers information.</param>
/// <param name="Reason">Why the unit or ship isn't available.</param>
/// <param name="Work">The time left of its training.</param>
/// <param name="Part">The fraction of the training that is done, from 0 to 1.</param>
/// <param name="Framed">Whether the window currently describes this unit or ship.</param>
public sealed record FigureFacts(
    string Picture,
    string Name,
    int Level = 0,
    bool CanUpgrade = false,
    Mark Mark = Mark.None,
    string Reason = "",
    IReadOnlyList<Price>? Prices = null,
    string Work = "",
    float Part = 0,
    IReadOnlyList<SpecSkill.Info>? Skills = null,
    bool AtSea = false,
    string Count = "",
    bool Airborne = false,
    bool Framed = false
);
