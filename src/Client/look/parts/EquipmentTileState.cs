namespace Foothold.Client;

/// <summary>What the tile of a piece of equipment shows.</summary>
/// <param name="Kind">The small sign of where it is worn.</param>
/// <param name="Fits">False darkens the tile.</param>
/// <param name="Marked">It is to be taken apart, or sold.</param>
/// <param name="Count">Shown instead of the level.</param>
/// <param name="TooMuch">There is more of it than its owner has room for.</param>
/// <param name="Wearer">The icon of somebody else who is wearing it.</param>
public sealed record EquipmentTileState(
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
