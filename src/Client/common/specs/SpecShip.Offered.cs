namespace Foothold.Client;

public abstract partial class SpecShip
{
    public static int specCount => table.IsLoaded ? table.Content.Length : -1;
}
