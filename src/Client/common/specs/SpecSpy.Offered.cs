namespace Foothold.Client;

public static partial class SpecSpy
{
    public static void InitSpec() => _ = table.Content;
}
