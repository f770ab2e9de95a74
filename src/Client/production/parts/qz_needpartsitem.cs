namespace Foothold.Client;

/// <summary>A tile for goods that an order is missing, and how much of them.</summary>
public sealed class qz_needpartsitem : Component
{
    const float Size = 138;

    public static readonly Template Template = new("UI New/NeedPartsItem", root => root.Add<qz_needpartsitem>().Build())
    {
        Sample = root => root.Require<qz_needpartsitem>().SetData("gold", "250"),
    };

    EquipmentTile tile = null!;

    void Build()
    {
        this.Sized(Size, Size);
        tile = this.EquipmentTile(new("crate", 0)).Fill();
    }

    internal static void Put(Row row, string icon, string text, string name) =>
        Template.Make<qz_needpartsitem>(row.Object).SetData(icon, text, name);

    void SetData(string icon, string text, string name = "") => tile.Show(new(icon, 0, Count: text, Name: name));
}
