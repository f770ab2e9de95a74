namespace Foothold.Client;

/// <summary>What the card of a unit or a ship shows.</summary>
/// <param name="Level">Without one there is no badge.</param>
/// <param name="CanRise">The sign on its corner button: an upgrade is available, or there is more to read.</param>
/// <param name="Reason">Why it isn't available.</param>
/// <param name="Work">What is left of its training.</param>
/// <param name="Part">How much of that is done, from 0 to 1.</param>
/// <param name="Framed">It is the one that the window describes.</param>
public sealed record FigureFacts(
    string Picture,
    string Name,
    int Level = 0,
    bool CanRise = false,
    Mark Mark = Mark.None,
    string Reason = "",
    IReadOnlyList<Price>? Prices = null,
    string Work = "",
    float Part = 0,
    IReadOnlyList<string>? Skills = null,
    bool AtSea = false,
    string Count = "",
    bool Airborne = false,
    bool Framed = false
);
