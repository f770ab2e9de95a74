namespace Foothold.Rules;

/// <summary>One item for sale.</summary>
public sealed class StoreRow(string code, Json row)
{
    const string Gold = "gold";
    const string Package = "package";
    const string OfferPrefix = "bp_";

    /// <summary>The code used to order the item.</summary>
    public readonly string code = code;
    public readonly string name = row["name"].Text;
    public readonly string desc = row["desc"].Text;
    public readonly string icon = row["icon"].Text;
    public readonly string pay_type = row["pay_type"].Text;
    public readonly string type = row["type"].Text;

    /// <summary>The code of the goods; for a box, its name.</summary>
    public readonly string item = row["item"].Text;
    public readonly int price = row["price"].Int;
    public readonly int prev_price = row["prev_price"].Int;
    public readonly int count = row["count"].Int;

    /// <summary>The lowest command centre to which it is offered.</summary>
    public readonly int centre = row["centre"].Int;

    /// <summary>The seconds until the item can be bought again.</summary>
    public readonly int cooltime = row["cooltime"].Int;

    /// <summary>The seconds for which a shield keeps raiders away.</summary>
    public readonly int shield_sec = row["shield_sec"].Int;

    /// <summary>Whether the item is paid for in gold, not in gems.</summary>
    public bool IsForGold => pay_type.Contains(Gold, StringComparison.Ordinal);
    public bool IsPackage => type == Package;

    /// <summary>The item's contents, unless it is a box.</summary>
    public Goods Goods => Goods.Read(item, count);

    /// <summary>Whether this is an offer of the day: cheaper, and limited to one.</summary>
    public bool IsOffer => code.StartsWith(OfferPrefix, StringComparison.Ordinal);
}
