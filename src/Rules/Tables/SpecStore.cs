namespace Foothold.Rules;

/// <summary>What the shops sell, what is in their boxes, and what stands on which shelf.</summary>
public abstract class SpecStore
{
    /// <summary>One thing that can be bought.</summary>
    public class Info(string code, Json row)
    {
        const string Gold = "gold", Package = "package", OfTheDay = "bp_";

        /// <summary>What it is ordered by.</summary>
        public readonly string code = code;
        public readonly string name = row["name"].Text, desc = row["desc"].Text, icon = row["icon"].Text, pay_type = row["pay_type"].Text, type = row["type"].Text;
        /// <summary>The code of the goods; of a box: which one.</summary>
        public readonly string item = row["item"].Text;
        public readonly int price = row["price"].Int, prev_price = row["prev_price"].Int, count = row["count"].Int;
        /// <summary>The lowest command centre that is offered it.</summary>
        public readonly int centre = row["centre"].Int;
        /// <summary>Seconds until it can be bought again, and how long it keeps raiders away.</summary>
        public readonly int cooltime = row["cooltime"].Int, shield_sec = row["shield_sec"].Int;

        /// <summary>Everything else is paid in gems.</summary>
        public bool IsForGold => pay_type.Contains(Gold, StringComparison.Ordinal);
        public bool IsPackage => type == Package;
        /// <summary>What it is, unless it is a box.</summary>
        public Goods Goods => Goods.Read(item, count);
        /// <summary>An offer of the day: cheaper, and there is only one.</summary>
        public bool IsOffer => code.StartsWith(OfTheDay, StringComparison.Ordinal);
    }

    public static Dictionary<string, Info> ReadItems(Json table) => table.Keys.ToDictionary(code => code, code => new Info(code, table[code]));

    /// <summary>What is in which box.</summary>
    public static Dictionary<string, Goods[]> ReadPackages(Json table) => table.Keys.ToDictionary(box => box, box => table[box].Select(good => Goods.Read(good["item"].Text, good["count"].Int)).ToArray());

    /// <summary>By shelf: codes of things that can be bought.</summary>
    public static Dictionary<string, string[]> ReadLists(Json table) => table.Keys.ToDictionary(shelf => shelf, shelf => table[shelf].Select(place => place["store_item"].Text).ToArray());
}
