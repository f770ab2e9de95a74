using System.Globalization;

namespace Foothold.Client;

/// <summary>Every icon and portrait that only this game draws, by its name.</summary>
static class GameIcons
{
    static readonly Func<string, Part[]?>[] families =
    [
        TreasureIcons.Find,
        WarIcons.Find,
        BattleIcons.Find,
        ArmyIcons.Find,
        RankIcons.Find,
        LeagueIcons.Find,
        SideIcons.Find,
        PeopleIcons.Find,
        GoodsIcons.Find,
    ];

    public static DrawnPicture? Find(string name)
    {
        foreach (var find in families)
            if (find(name) is { } icon)
                return new(icon) { FollowsReadingDirection = IsDirectional(name) };
        return Portraits.Find(name) is { } portrait ? new(portrait) { IsHead = name is not ("tank" or "truck") } : null;
    }

    /// <summary>Returns the number at the end of a name such as "icon_grade_7". Null if the name doesn't fit.</summary>
    public static int? NumberAfter(string prefix, string name) =>
        name.StartsWith(prefix, StringComparison.Ordinal)
        && int.TryParse(name.AsSpan(prefix.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : null;

    /// <summary>Whether an icon points in the reading direction, and so has to be mirrored with it.</summary>
    static bool IsDirectional(string name) => name is "back" or "play" or "merge";
}
