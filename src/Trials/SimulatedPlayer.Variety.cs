using Foothold.GameServer;

namespace Foothold.Trials;

/// <summary>Whether raids are still worth it after months: whom the player meets there, and what they bring.</summary>
public sealed partial class SimulatedPlayer
{
    /// <summary>How many friends the player looks for. Friends don't fight each other, so they are missing as opponents.</summary>
    const int WantedFriends = 20;

    /// <summary>A raid by the player.</summary>
    /// <param name="Stars">The stars that it brought. The squads land together and get no orders.</param>
    /// <param name="Base">The opponent's buildings and where they stand.</param>
    /// <param name="Win">The medals that a victory brings.</param>
    /// <param name="Lose">The medals that a defeat costs.</param>
    /// <param name="Useless">The parts that it brought although the player will never need that many.</param>
    public sealed record Attack(int Stars, string Base, int Win, int Lose, string[] Useless);

    /// <summary>A raid on the player.</summary>
    /// <param name="Army">The raiders' kinds of units.</param>
    public sealed record Defence(int Stars, string Army);

    public List<Attack> Raids { get; } = [];

    /// <summary>How many people in the league are ahead of the player.</summary>
    public int Rivals => server.Game.Ranking.ThisSeason().Count(one => one.User.Medals > Me.User.Medals);

    public int Friends => Me.Friends.Count();

    /// <summary>Asks the last opponent for friendship, one every evening.</summary>
    void AskForFriendship()
    {
        var met = Me.Reports.Where(report => report.Side == "A").Select(report => server.Game.Players.Peek(report["def_account_idx"].Int)!);
        if (Friends < WantedFriends && met.FirstOrDefault(one => !Me.IsFriend(one.Account) && !Me.HasAsked(one)) is { } stranger)
            Ask("/Friend/Invite_v1", ("to_account_idx", stranger.Account));
    }

    static string LayoutOf(Json village) =>
        string.Join(' ', village.Buildings.Select(one => $"{one.BuildingType}:{one.CellX}:{one.CellZ}").Order(StringComparer.Ordinal));

    Defence ReadDefence(Json report)
    {
        var deck = server.Game.Players.Peek(report["atk_account_idx"].Int)!.Tree.Army;
        var army = Enumerable.Range(1, Me.Squads).Select(squad => deck[$"id{squad}"].Int).Distinct().Order();
        return new(report.Stars, string.Join(' ', army));
    }

    /// <summary>
    /// The parts among a battle's rewards of which the player already had enough for all levels of all units, ships, skills and pieces
    /// of equipment.
    /// </summary>
    string[] FindUseless(Json answer) =>
        [
            .. from reward in answer["star_reward_list"]
            let goods = Goods.Read(reward["id"].Text, reward["cnt"].Int)
            let needed = goods.Kind switch
            {
                GoodsKind.Parts => NeededInAll(goods.Store.Key),
                GoodsKind.SkillParts => Tables.Skills[goods.Number].numofparts.Skip(Held("ship_v2_skill", $"s{goods.Number}")).Sum(),
                _ => Owned
                    .Where(item => Piece(item).upgrade_parts == goods.Number)
                    .Sum(item => Piece(item).parts_num.Skip(item.Level).Sum()),
            }
            let bonus = answer["league_reward_list"].Where(one => one["id"].Text == reward["id"].Text).Sum(one => one["cnt"].Int)
            where Held(goods.Store.Section, goods.Store.Key) - goods.Count - bonus >= needed
            select balance.Row(goods.Table, goods.Number).Text("name"),
        ];

    int NeededInAll(string part)
    {
        var units =
            from tech in Me.Tree.Units
            let unit = Tables.Unit(tech.UnitType)
            from level in Enumerable.Range(tech.TechLevel, Math.Max(0, unit.maxLevel - tech.TechLevel))
            from need in Player.PartsFor(unit.needPartsId, unit.partsNumbers, level)
            select need;
        var ships =
            from ship in Me.Tree.Ships
            let row = Tables.Ship(ship.ShipType)
            from level in Enumerable.Range(ship.Level, Math.Max(0, row.levelLimit - ship.Level))
            from need in Player.PartsFor(row.needPartsId, row.partsNumbers, level)
            select need;
        return units
            .Concat(ships)
            .Concat(server.Game.Rewards.PartsForUnknownUnits(Me))
            .Where(need => need.Key == part)
            .Sum(need => need.Count);
    }
}
