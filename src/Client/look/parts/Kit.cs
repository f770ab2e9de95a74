namespace Foothold.Client;

/// <summary>What the tile of a piece of equipment shows.</summary>
/// <param name="Kind">The small sign of where it is worn.</param>
/// <param name="Fits">Otherwise it lies in the dark.</param>
/// <param name="Marked">It is to be taken apart, or sold.</param>
/// <param name="Count">Stands in place of the level.</param>
/// <param name="TooMuch">There is more of it than its owner has room for.</param>
/// <param name="Wearer">The sign for somebody else who wears it.</param>
public sealed record Kit(
    string Picture,
    int Grade,
    int Level = 0,
    string Kind = "",
    Worn Worn = Worn.Nowhere,
    bool Fits = true,
    bool Marked = false,
    bool Selected = false,
    string Count = "",
    bool TooMuch = false,
    string LevelSign = "",
    string Wearer = "helmet"
);
