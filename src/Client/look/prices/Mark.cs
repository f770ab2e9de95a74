namespace Foothold.Client;

public enum Mark
{
    None,
    New,
    Selected,
    Locked,
    SoldOut,
}
