using System.Globalization;

namespace Foothold.Rules;

/// <summary>Everything that can be won, found, sent or bought.</summary>
public enum GoodsKind
{
    Resource,
    Parts,
    Material,
    Commander,
    SpyPoints,
    SkillParts,
    Equipment,
    UpgradeParts,
    Unknown,
    Experience,
    Builder,
    Shield,
}

/// <summary>
/// An amount of one kind of goods. Tables and answers name them by a code and a separate count: "PS07" is part 7, "BSGD" gold.
/// Daily gifts and letters use three numbers instead: "8:7:30" is thirty of the same part. Both formats are only parsed here.
/// </summary>
/// <param name="Number">The row in its kind's table. For resources: 0 gold, 1 iron, 2 gas, 3 titanium, 4 gems.</param>
public readonly record struct Goods(GoodsKind Kind, int Number, int Count = 1)
{
    public const int Gems = 4;

    /// <param name="Letters">The prefix of its codes.</param>
    /// <param name="Type">The first number of its gifts; -1 if it is never a gift.</param>
    /// <param name="Table">The table with its rows.</param>
    /// <param name="Store">
    /// Where the player's own are counted, and how a key begins there. Equipment lies there piece by piece.
    /// </param>
    sealed record Sort(GoodsKind Kind, string Letters, int Type, string Table, string Store = "", string Key = "", bool IsLong = false);

    // To add a kind of goods, add a line here, a case in the server's Rewards.Give, and a picture in the game's SpyRewardItem
    static readonly Sort[] sorts =
    [
        new(GoodsKind.Parts, "PS", 8, "SpecParts", "parts", "p"),
        new(GoodsKind.Material, "ML", -1, "SpecMaterial", "material", "m"),
        new(GoodsKind.Commander, "LD", -1, ""),
        new(GoodsKind.SkillParts, "SK", 9, "SpecSkill", "ship_v2_skill_parts", "sp"),
        new(GoodsKind.Equipment, "EQ", 10, "SpecEquipParts", "user_equip_parts", IsLong: true),
        new(GoodsKind.UpgradeParts, "UP", 11, "SpecUpgradeParts", "user_upgrade_parts", "id", IsLong: true),
    ];

    /// <summary>
    /// Goods of which there is only one, by their full code. Resources come first, in the order of their numbers.
    /// </summary>
    static readonly (string Code, GoodsKind Kind)[] single =
    [
        ("BSGD", GoodsKind.Resource),
        ("BSIN", GoodsKind.Resource),
        ("BSGS", GoodsKind.Resource),
        ("BSTM", GoodsKind.Resource),
        ("BSCH", GoodsKind.Resource),
        ("BSXP", GoodsKind.Experience),
        ("SP00", GoodsKind.SpyPoints),
        ("EN", GoodsKind.Builder),
        ("SHIELD", GoodsKind.Shield),
    ];

    /// <summary>Reads goods from their code. An unknown one gives <see cref="GoodsKind.Unknown"/>.</summary>
    public static Goods Read(string code, int count = 1)
    {
        if (Array.FindIndex(single, one => one.Code == code) is >= 0 and var at)
            return new(single[at].Kind, single[at].Kind == GoodsKind.Resource ? at : 0, count);
        if (code.Length < 4)
            return new(GoodsKind.Unknown, 0, count);
        // Spy points always apply to the agent's target, so the number means nothing
        if (code.StartsWith("SP", StringComparison.Ordinal))
            return new(GoodsKind.SpyPoints, 0, count);
        return Of(code) is { } sort && Whole(sort.IsLong ? code[2..] : code[2..4]) is { } number
            ? new(sort.Kind, number, count)
            : new(GoodsKind.Unknown, 0, count);
    }

    /// <summary>Reads a gift from its three numbers: type, row and count.</summary>
    public static Goods Gift(int type, int number, int count)
    {
        if (type is >= 0 and <= Gems)
            return new(GoodsKind.Resource, type, count);
        return type >= 0 && Array.Find(sorts, sort => sort.Type == type) is { } known
            ? new(known.Kind, number, count)
            : new(GoodsKind.Unknown, 0, count);
    }

    /// <summary>Reads a gift from its three numbers as written in tables: "8:7:30".</summary>
    public static Goods Gift(string text) =>
        text.Split(':') is [var type, var number, var count] && Whole(type) is { } t && Whole(number) is { } n && Whole(count) is { } c
            ? Gift(t, n, c)
            : new(GoodsKind.Unknown, 0, 0);

    /// <summary>The kind to which a code's first letters belong: tables write "PS" if any part will do.</summary>
    public static GoodsKind KindOf(string code) => Of(code)?.Kind ?? Read(code).Kind;

    public string Code
    {
        get
        {
            var kind = Kind;
            var number = Number;
            if (Sorted is { } sort)
                return string.Create(CultureInfo.InvariantCulture, $"{sort.Letters}{number:00}");
            return kind == GoodsKind.Resource ? single[number].Code : Array.Find(single, one => one.Kind == kind).Code ?? "";
        }
    }

    /// <summary>The first of a gift's three numbers; -1 if it is never a gift.</summary>
    public int Type => Kind == GoodsKind.Resource ? Number : Sorted?.Type ?? -1;

    /// <summary>The table with its kind; empty if there is none.</summary>
    public string Table => Sorted?.Table ?? "";

    /// <summary>Where the player's data counts them: "parts" and "p7". The key is empty if they aren't counted there.</summary>
    public (string Section, string Key) Store =>
        Sorted is { Key.Length: > 0 } sort
            ? (sort.Store, string.Create(CultureInfo.InvariantCulture, $"{sort.Key}{Number}"))
            : (Sorted?.Store ?? "", "");

    Sort? Sorted
    {
        get
        {
            var kind = Kind;
            return Array.Find(sorts, sort => sort.Kind == kind);
        }
    }

    static Sort? Of(string code) => Array.Find(sorts, sort => code.StartsWith(sort.Letters, StringComparison.Ordinal));

    static int? Whole(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
}
