namespace Foothold.Client;

/// <summary>
/// What the card of a unit or a ship shows. Without a level there is no badge. The sign on its corner key means more to read, or
/// something to raise. Reason says why it can't be had; work is what is left of its training, and part how much of it is done.
/// Framed is the one that the window tells about.
/// </summary>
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
