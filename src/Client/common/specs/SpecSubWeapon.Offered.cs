namespace Foothold.Client.pell;

public static partial class SpecSubWeapon
{
    public static void InitSpec() => _ = table.Content;

    public static Dictionary<int, Info> GetInfo() => table.Content;
}
