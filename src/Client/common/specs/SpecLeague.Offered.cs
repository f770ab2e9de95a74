namespace Foothold.Client;

public abstract partial class SpecLeague
{
    public static Info[] GetSpec() => table.Content;
}
