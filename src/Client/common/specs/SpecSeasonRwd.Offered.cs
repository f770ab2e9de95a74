namespace Foothold.Client;

public static partial class SpecSeasonRwd
{
    public static void InitSpec() => _ = table.Content;
}
