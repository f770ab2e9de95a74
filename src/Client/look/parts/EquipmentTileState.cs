namespace Foothold.Client;

/// <summary>The contents of the tile of a piece of equipment.</summary>
/// <param name="Kind">The small icon of the slot where the piece is worn.</param>
/// <param name="Fits">Whether the piece can be used here. If not, the tile is darkened.</param>
/// <param name="Marked">Whether the player has marked the piece for taking apart or selling.</param>
/// <param name="Count">The number of pieces, shown instead of the level.</param>
/// <param name="TooMuch">Whether there are more pieces than their owner has room for.</param>
/// <param name="LevelSign">The text for the level. If empty, it is "Lv" and the number.</param>
/// <param name="Wearer">The icon of the unit or building that is wearing the piece, if it isn't the current one.</param>
/// <param name="Name">Appears while the pointer is over the tile; nothing if it is empty.</param>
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
    string Wearer = "helmet",
    string Name = ""
);
