using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// Hands out goods by their codes: two letters for the kind, then which one. "BSGD" is gold, "PS05" the fifth kind of parts.
/// </summary>
public sealed class Rewards(Game game)
{
    /// <summary>Codes of the four resources.</summary>
    public static readonly string[] Resources = ["BSGD", "BSIN", "BSGS", "BSTM"];

    /// <summary>Gives goods to a player, and tells the game of them with the answer.</summary>
    /// <returns>How many he got: stores have an end, and nobody gets what doesn't exist.</returns>
    public int Give(Player player, string code, int count, Answer answer)
    {
        if (code.Length < 4 || count < 1) return 0;
        var id = int.TryParse(code.AsSpan(2), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : -1;
        return code[..2] switch
        {
            "BS" => Money(player, code, count, answer),
            "PS" => Count(player, "parts", $"p{id}", count, answer),
            "ML" => Count(player, "material", $"m{id}", count, answer),
            "SK" => Count(player, "ship_v2_skill_parts", $"sp{id}", count, answer),
            "UP" => Count(player, "user_upgrade_parts", $"id{id}", count, answer),
            "EQ" when id >= 0 && id < game.Tables.EquipParts.Length => Equip(player, game.Tables.EquipParts[id], count, answer),
            _ => 0,
        };
    }

    public int Give(Player player, Goods goods, Answer answer) => Give(player, goods.Code, goods.Count, answer);

    /// <summary>Which of a kind of goods the player has a use for.</summary>
    public int[] Useful(Player player, GoodsKind kind) => kind switch
    {
        GoodsKind.UpgradeParts => Wishes.Supplies(game.Tables.EquipParts, player.Tree["user_equip_parts"].Select(item => (game.Tables.EquipParts[item["spec_id"].Int], item["lv"].Int))),
        _ => [.. player.Tree["ship_v2"].SelectMany(ship => game.Tables.Ship(ship["spec_ship_id"].Int)?.usableSkills ?? []).Distinct()],
    };

    /// <summary>Parts that a squad, a ship or a unit yet to be unlocked needs next: nobody collects them for nothing.</summary>
    public string WantedPart(Player player)
    {
        var deck = player.Tree["unit_deck"];
        var squads = Enumerable.Range(1, player.Squads).Select(slot => deck[$"id{slot}"].Int).ToHashSet();
        var needs = new List<(string Key, int Count)>();
        foreach (var tech in player.Tree["tech_unit"])
            if (game.Tables.Unit(tech["spec_unit_id"].Int) is { } unit && tech["tech_lv"].Int is var level && level < unit.maxLevel && (level == 0 || squads.Contains(unit.id)))
                needs.AddRange(Player.PartsFor(unit.needPartsId, unit.partsNumbers, level));
        foreach (var ship in player.Tree["ship_v2"])
            if (game.Tables.Ship(ship["spec_ship_id"].Int) is { } row && ship["lv"].Int < row.levelLimit)
                needs.AddRange(Player.PartsFor(row.needPartsId, row.partsNumbers, ship["lv"].Int));
        return $"PS{(Wishes.Part(needs, part => player.Tree["parts"][part].Int, game.Dice) ?? "p0")[1..].PadLeft(2, '0')}";
    }

    /// <summary>One of a kind of goods: something that the player has a use for.</summary>
    /// <param name="kind">The first letters of a code, or a whole one.</param>
    public string Choose(Player player, string kind) => kind switch
    {
        "PS" => WantedPart(player),
        "ML" => Any(kind, game.Tables.Materials.Select(material => material.id)),
        "UP" => Any(kind, Wishes.Supplies(game.Tables.EquipParts, player.Tree["user_equip_parts"].Select(item => (game.Tables.EquipParts[item["spec_id"].Int], item["lv"].Int)))),
        "SK" => Any(kind, player.Tree["ship_v2"].SelectMany(ship => game.Tables.Ship(ship["spec_ship_id"].Int)?.usableSkills ?? [])),
        "EQ" => Any(kind, Wishes.Pieces(game.Tables.EquipParts)),
        _ => kind,
    };

    string Any(string kind, IEnumerable<int> ids)
    {
        int[] all = [.. ids];
        return string.Create(CultureInfo.InvariantCulture, $"{kind}{(all.Length == 0 ? 0 : all[game.Dice.Next(all.Length)]):00}");
    }

    static int Money(Player player, string code, int count, Answer answer)
    {
        if (Array.IndexOf(Resources, code) is >= 0 and var resource) count = player.Earn(resource, count);
        else if (code == "BSCH") player.EarnGems(count);
        else if (code == "BSXP") player.Learn(count);
        else return 0;
        answer.With(player, "user");
        return count;
    }

    static int Count(Player player, string section, string key, int count, Answer answer)
    {
        if (!player.Tree[section].Has(key)) return 0;
        player.Give(section, key, count);
        answer.With(section, player.Section(section));
        return count;
    }

    static int Equip(Player player, SpecEquipParts.Info row, int count, Answer answer)
    {
        for (var i = 0; i < count; i++)
        {
            var item = Json.NewObject();
            (item["equip_parts_idx"], item["spec_id"], item["lv"], item["grade"], item["bind_unit_id"]) = (player.NewIndex(), row.id, 1, row.grade, -1);
            player.Tree["user_equip_parts"].Add(item);
            answer.Data["upd_user_equip_parts"].Add(item.Copy());
        }
        return count;
    }
}
