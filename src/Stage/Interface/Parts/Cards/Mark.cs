namespace Foothold.Stage;

public enum Mark
{
    None,
    New,
    Selected,
    Locked,
    SoldOut,
}
