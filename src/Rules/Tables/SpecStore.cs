namespace Foothold.Rules;

/// <summary>What the shops sell, what is in their boxes, and what stands on which shelf.</summary>
public abstract class SpecStore
{
    /// <summary>One thing that can be bought.</summary>
    public class Info(string code, Json row)
    {
        const string Gold = "gold";
        const string Package = "package";
        const string OfTheDay = "bp_";

        /// <summary>What it is ordered by.</summary>
        public readonly string code = code;
        public readonly string name = row["name"].Text;
        public readonly string desc = row["desc"].Text;
        public readonly string icon = row["icon"].Text;
        public readonly string pay_type = row["pay_type"].Text;
        public readonly string type = row["type"].Text;

        /// <summary>The code of the goods; of a box: which one.</summary>
        public readonly string item = row["item"].Text;
        public readonly int price = row["price"].Int;
        public readonly int prev_price = row["prev_price"].Int;
        public readonly int count = row["count"].Int;

        /// <summary>The lowest command centre that is offered it.</summary>
        public readonly int centre = row["centre"].Int;

        /// <summary>Seconds until it can be bought again, and how long it keeps raiders away.</summary>
        public readonly int cooltime = row["cooltime"].Int;
        public readonly int shield_sec = row["shield_sec"].Int;

        /// <summary>Everything else is paid in gems.</summary>
        public bool IsForGold => pay_type.Contains(Gold, StringComparison.Ordinal);
        public bool IsPackage => type == Package;

        /// <summary>What it is, unless it is a box.</summary>
        public Goods Goods => Goods.Read(item, count);

        /// <summary>An offer of the day: cheaper, and there is only one.</summary>
        public bool IsOffer => code.StartsWith(OfTheDay, StringComparison.Ordinal);
    }

    public static Dictionary<string, Info> ReadItems(Json table) =>
        table.Keys.ToDictionary(code => code, code => new Info(code, table[code]));

    /// <summary>What is in which box.</summary>
    public static Dictionary<string, Goods[]> ReadPackages(Json table) =>
        table.Keys.ToDictionary(box => box, box => table[box].Select(good => Goods.Read(good["item"].Text, good["count"].Int)).ToArray());

    /// <summary>By shelf: codes of things that can be bought.</summary>
    public static Dictionary<string, string[]> ReadLists(Json table) =>
        table.Keys.ToDictionary(shelf => shelf, shelf => table[shelf].Select(place => place["store_item"].Text).ToArray());
}
