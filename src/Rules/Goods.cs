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

    /// <param name="Prefix">The first letters of the codes.</param>
    /// <param name="Type">The first of a gift's three numbers; -1 if this is never a gift.</param>
    /// <param name="Table">The table with its rows.</param>
    /// <param name="Store">The section of the player's data with the counts. Equipment is listed there piece by piece.</param>
    /// <param name="Key">The prefix of the keys in that section.</param>
    sealed record KindInfo(GoodsKind Kind, string Prefix, int Type, string Table, string Store = "", string Key = "", bool IsLong = false);

    // To add a kind of goods, add a line here, a case in the server's Rewards.Give, and a picture in the game's SpyRewardItem
    static readonly KindInfo[] kinds =
    [
        new(GoodsKind.Parts, "PS", 8, "SpecParts", "parts", "p"),
        new(GoodsKind.Material, "ML", -1, "SpecMaterial", "material", "m"),
        new(GoodsKind.Commander, "LD", -1, ""),
        new(GoodsKind.SkillParts, "SK", 9, "SpecSkill", "ship_v2_skill_parts", "sp"),
        new(GoodsKind.Equipment, "EQ", 10, "SpecEquipParts", "user_equip_parts", IsLong: true),
        new(GoodsKind.UpgradeParts, "UP", 11, "SpecUpgradeParts", "user_upgrade_parts", "id", IsLong: true),
    ];

    /// <summary>
    /// Goods whose code is fixed, and doesn't contain a row's number. Resources come first, in the order of their own numbers.
    /// </summary>
    static readonly (string Code, GoodsKind Kind)[] singles =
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
        if (Array.FindIndex(singles, one => one.Code == code) is >= 0 and var at)
            return new(singles[at].Kind, singles[at].Kind == GoodsKind.Resource ? at : 0, count);
        if (code.Length < 4)
            return new(GoodsKind.Unknown, 0, count);
        // Spy points always apply to the agent's target, so the number means nothing
        if (code.StartsWith("SP", StringComparison.Ordinal))
            return new(GoodsKind.SpyPoints, 0, count);
        return InfoOf(code) is { } info && ParseNumber(info.IsLong ? code[2..] : code[2..4]) is { } number
            ? new(info.Kind, number, count)
            : new(GoodsKind.Unknown, 0, count);
    }

    /// <summary>Reads a gift from its three numbers: type, row and count.</summary>
    public static Goods Gift(int type, int number, int count)
    {
        if (type is >= 0 and <= Gems)
            return new(GoodsKind.Resource, type, count);
        return type >= 0 && Array.Find(kinds, info => info.Type == type) is { } known
            ? new(known.Kind, number, count)
            : new(GoodsKind.Unknown, 0, count);
    }

    /// <summary>Reads a gift from its three numbers as written in tables: "8:7:30".</summary>
    public static Goods Gift(string text) =>
        text.Split(':') is [var type, var number, var count]
        && ParseNumber(type) is { } t
        && ParseNumber(number) is { } n
        && ParseNumber(count) is { } c
            ? Gift(t, n, c)
            : new(GoodsKind.Unknown, 0, 0);

    /// <summary>The kind to which a code's first letters belong: tables write "PS" if any part will do.</summary>
    public static GoodsKind KindOf(string code) => InfoOf(code)?.Kind ?? Read(code).Kind;

    public string Code
    {
        get
        {
            var kind = Kind;
            var number = Number;
            if (Info is { } info)
                return string.Create(CultureInfo.InvariantCulture, $"{info.Prefix}{number:00}");
            return kind == GoodsKind.Resource ? singles[number].Code : Array.Find(singles, one => one.Kind == kind).Code ?? "";
        }
    }

    /// <summary>The first of a gift's three numbers; -1 if it is never a gift.</summary>
    public int Type => Kind == GoodsKind.Resource ? Number : Info?.Type ?? -1;

    /// <summary>The table that lists all goods of this kind; empty if there is none.</summary>
    public string Table => Info?.Table ?? "";

    /// <summary>
    /// The section and the key that count these goods in the player's data: "parts" and "p7". The key is empty if nothing does.
    /// </summary>
    public (string Section, string Key) Store =>
        Info is { Key.Length: > 0 } info
            ? (info.Store, string.Create(CultureInfo.InvariantCulture, $"{info.Key}{Number}"))
            : (Info?.Store ?? "", "");

    KindInfo? Info
    {
        get
        {
            var kind = Kind;
            return Array.Find(kinds, info => info.Kind == kind);
        }
    }

    static KindInfo? InfoOf(string code) => Array.Find(kinds, info => code.StartsWith(info.Prefix, StringComparison.Ordinal));

    static int? ParseNumber(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
}
