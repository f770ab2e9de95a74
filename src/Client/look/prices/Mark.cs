namespace Foothold.Client;

/// <summary>How the card of an item, a unit or a ship is marked.</summary>
public enum Mark
{
    None,
    New,
    Selected,
    Locked,
    SoldOut,
}
