namespace Foothold.Client;

/// <summary>Every icon and portrait that only this game draws, by its name.</summary>
static class GameIcons
{
    public static DrawnPicture? Find(string name) =>
        (
            BattleIcons.Find(name)
            ?? ArmyIcons.Find(name)
            ?? RankIcons.Find(name)
            ?? LeagueIcons.Find(name)
            ?? SideIcons.Find(name)
            ?? PeopleIcons.Find(name)
            ?? GoodsIcons.Find(name)
        )
            is { } icon
            ? new(icon) { Directs = Icons.Directs(name) }
        : Portraits.Find(name) is { } portrait ? new(portrait) { IsHead = name is not ("tank" or "truck") }
        : null;
}
