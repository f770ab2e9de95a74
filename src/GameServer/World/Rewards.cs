using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Hands out goods.</summary>
public sealed class Rewards(Game game)
{
    /// <summary>Gives goods to a player, and adds them to the answer.</summary>
    /// <returns>
    /// How many the player received: none if the goods don't exist. What doesn't fit into the stores is sent by mail.
    /// </returns>
    public int Give(Player player, Goods goods, Answer answer)
    {
        if (goods.Count < 1)
            return 0;
        switch (goods.Kind)
        {
            case GoodsKind.Resource or GoodsKind.Experience:
                return GiveMoney(player, goods, answer);
            case GoodsKind.Parts or GoodsKind.Material or GoodsKind.SkillParts or GoodsKind.UpgradeParts:
                return GiveCounted(player, goods, answer);
            case GoodsKind.Equipment when goods.Number < game.Tables.EquipParts.Length:
                return GiveEquipment(player, game.Tables.EquipParts[goods.Number], goods.Count, answer);
            // Points belong to a mission, builders and shields to a purchase: the caller handles those
            default:
                game.Report($"{goods} can't be given to a player");
                return 0;
        }
    }

    /// <summary>
    /// A kind of part that the player still needs, so that it isn't useless: for the next upgrade of a squad or a ship, of any other
    /// unit, or for later ones. Players who have enough for all of them get something for their ships' skills, then parts for units that
    /// agents can still make known, and at last something for their equipment.
    /// </summary>
    /// <param name="dice">By default, the dice used for the game itself.</param>
    public string WantedPart(Player player, Random? dice = null)
    {
        dice ??= game.Dice;
        var key = Missing(WantedParts(player)) ?? Missing(PartsFor(player, _ => true, 1)) ?? Missing(PartsForEverything(player));
        if (key is null && UnfinishedSkills(player).Length > 0)
            return Any(player, GoodsKind.SkillParts, dice);
        key ??= Missing(PartsForUnknownUnits(player));
        return key is null
            ? Any(player, GoodsKind.UpgradeParts, dice)
            : new Goods(GoodsKind.Parts, int.Parse(key.AsSpan(1), CultureInfo.InvariantCulture)).Code;

        string? Missing(IEnumerable<(string, int)> needs) => UsefulGoods.Missing(needs, part => player.Tree.Parts[part].Int, dice);
    }

    /// <summary>The parts that the next upgrades of the player's squads and ships need, and those that unlock units.</summary>
    internal List<(string Key, int Count)> WantedParts(Player player)
    {
        var deck = player.Tree.Army;
        var squads = Enumerable.Range(1, player.Squads).Select(slot => deck[$"id{slot}"].Int).ToHashSet();
        return PartsFor(player, tech => tech.TechLevel == 0 || squads.Contains(tech.UnitType), 1);
    }

    /// <summary>The parts for all remaining levels of the player's units and ships together.</summary>
    IEnumerable<(string Key, int Count)> PartsForEverything(Player player) =>
        Total(PartsFor(player, _ => true, BuildingTable.HighestLevel));

    /// <summary>The parts for all levels of the units that agents can still make known.</summary>
    internal IEnumerable<(string Key, int Count)> PartsForUnknownUnits(Player player) =>
        Total(
            from row in player.UnknownUnits
            let unit = game.Tables.Unit(row.id)!
            from level in Enumerable.Range(0, unit.maxLevel)
            from need in Player.PartsFor(unit.needPartsId, unit.partsNumbers, level)
            select need
        );

    static IEnumerable<(string Key, int Count)> Total(IEnumerable<(string Key, int Count)> needs) =>
        needs.GroupBy(need => need.Key, need => need.Count).Select(part => (part.Key, part.Sum()));

    /// <summary>The parts for the next few levels of the player's ships and of some of the units.</summary>
    List<(string Key, int Count)> PartsFor(Player player, Func<Json, bool> isWanted, int levels)
    {
        var needs = new List<(string Key, int Count)>();
        foreach (var tech in player.Tree.Units.Where(isWanted))
            if (game.Tables.Unit(tech.UnitType) is { } unit)
                for (var level = tech.TechLevel; level < Math.Min(unit.maxLevel, tech.TechLevel + levels); level++)
                    needs.AddRange(Player.PartsFor(unit.needPartsId, unit.partsNumbers, level));
        foreach (var ship in player.Tree.Ships)
            if (game.Tables.Ship(ship.ShipType) is { } row)
                for (var level = ship.Level; level < Math.Min(row.levelLimit, ship.Level + levels); level++)
                    needs.AddRange(Player.PartsFor(row.needPartsId, row.partsNumbers, level));
        return needs;
    }

    /// <summary>Picks something useful to the player from a kind of goods.</summary>
    /// <param name="code">Its first letters, or a whole one.</param>
    public string Choose(Player player, string code)
    {
        if (code.Length > 2)
            return code;
        var kind = Goods.KindOf(code);
        return kind == GoodsKind.Parts ? WantedPart(player) : Any(player, kind);
    }

    string Any(Player player, GoodsKind kind, Random? dice = null)
    {
        var useful = Useful(player, kind);
        return new Goods(kind, useful.Length == 0 ? 0 : useful[(dice ?? game.Dice).Next(useful.Length)]).Code;
    }

    /// <summary>The items of a kind that the player can use.</summary>
    public int[] Useful(Player player, GoodsKind kind) =>
        kind switch
        {
            GoodsKind.Material => [.. game.Tables.Parts.SelectMany(part => part.Needs).Select(need => need.Material).Distinct().Order()],
            GoodsKind.UpgradeParts => UsefulGoods.Supplies(
                game.Tables.EquipParts,
                player.Tree.Equipment.Select(item => (game.Tables.EquipParts[item.ItemType], item.Level))
            ),
            // If there are none left to improve, all of them
            GoodsKind.SkillParts => UnfinishedSkills(player) is { Length: > 0 } unfinished ? unfinished : [.. SkillsOf(player)],
            GoodsKind.Equipment => UsefulGoods.Pieces(game.Tables.EquipParts),
            _ => throw new InvalidDataException($"Rewards.Useful has no case for {kind}"),
        };

    /// <summary>The skills of the player's ships. One that several ships share counts for each of them.</summary>
    IEnumerable<int> SkillsOf(Player player) => player.Tree.Ships.SelectMany(ship => game.Tables.Ship(ship.ShipType)?.usableSkills ?? []);

    /// <summary>The skills of the player's ships that can still be improved.</summary>
    public int[] UnfinishedSkills(Player player) =>
        [.. SkillsOf(player).Where(skill => player.Tree.SkillLevels[$"s{skill}"].Int < game.Tables.Skills[skill].maxLevel)];

    static int GiveMoney(Player player, Goods goods, Answer answer)
    {
        if (goods.Kind == GoodsKind.Experience)
            player.GainExperience(goods.Count);
        else if (goods.Number == Goods.Gems)
            player.EarnGems(goods.Count);
        else if (goods.Count - player.Earn(goods.Number, goods.Count) is > 0 and var rest)
        {
            player.PutAside(goods with { Count = rest });
            answer.With("rest_in_mail", 1);
        }
        answer.With(player, "user");
        return goods.Count;
    }

    static int GiveCounted(Player player, Goods goods, Answer answer)
    {
        var (section, key) = goods.Store;
        if (!player.Tree[section].Has(key))
            return 0;
        player.Give(section, key, goods.Count);
        answer.With(section, player.Section(section));
        return goods.Count;
    }

    /// <summary>Goods as results list them, by their codes.</summary>
    public static Json List(Dictionary<string, int> goods)
    {
        var list = Json.NewArray();
        foreach (var (code, count) in goods.Where(one => one.Value > 0))
        {
            var entry = Json.NewObject();
            entry["id"] = code;
            entry["cnt"] = count;
            list.Add(entry);
        }
        return list;
    }

    static int GiveEquipment(Player player, EquipmentRow row, int count, Answer answer)
    {
        for (var i = 0; i < count; i++)
        {
            var item = Json.NewObject();
            item.ItemId = player.NewIndex();
            item.ItemType = row.id;
            item.Level = 1;
            item.Grade = row.grade;
            item.WearerId = -1;
            player.Tree.Equipment.Add(item);
            answer.Data.ChangedEquipment.Add(item.Copy());
        }
        return count;
    }
}
