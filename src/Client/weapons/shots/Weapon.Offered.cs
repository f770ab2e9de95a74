namespace Foothold.Client;

public sealed partial class Weapon
{
    public Property GetProperty() => gun!.Property;
}
