namespace Foothold.Client;

/// <summary>The price of another offer at the transport dock, and how much its freighter carries.</summary>
public static class SpecExplore
{
    static readonly SpecTable<Json> table = new("SpecRewardTransport", json => json);

    public static void InitSpec() => _ = table.Content;

    public static int GetSpec(int lv) =>
        int.Parse(table.Content[$"{lv}"]["rst_gd"].Text, System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>How much gold fills the freighter at each level of the dock. The other resources grow in proportion.</summary>
    public static float[] Cargo => [.. Enumerable.Range(1, table.Content.Count).Select(lv => table.Content[$"{lv}"]["cargo"].Float)];
}
