namespace Foothold.Client;

/// <summary>What another offer of the transport dock costs.</summary>
public static class SpecExplore
{
    static readonly SpecTable<Json> table = new("SpecRewardTransport", json => json);

    public static void InitSpec() => _ = table.Content;

    public static int GetSpec(int lv) => int.Parse(table.Content[$"{lv}"]["rst_gd"].Text, System.Globalization.CultureInfo.InvariantCulture);
}
