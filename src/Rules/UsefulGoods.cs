namespace Foothold.Rules;

/// <summary>
/// Tables often name only a kind of goods, such as "some parts" or "a piece of equipment". The actual item is drawn from those
/// that the player can use.
/// </summary>
public static class UsefulGoods
{
    /// <summary>Picks a row at random, weighted by its column "often". Returns null if the table is empty.</summary>
    public static Json? Draw(Json chances, Random dice)
    {
        var all = chances.Sum(one => one["often"].Int);
        if (all <= 0)
            return null;
        var chance = dice.Next(all);
        return chances.First(one => (chance -= one["often"].Int) < 0);
    }

    /// <summary>One of the parts of which the player doesn't have enough yet; null if there are none.</summary>
    /// <param name="needs">The parts, and how many are needed.</param>
    public static string? Missing(IEnumerable<(string Part, int Count)> needs, Func<string, int> held, Random dice)
    {
        string[] missing = [.. needs.Where(need => held(need.Part) < need.Count).Select(need => need.Part)];
        return missing.Length > 0 ? missing[dice.Next(missing.Length)] : null;
    }

    /// <summary>
    /// Supplies for the player's equipment, if any of it can still be upgraded; otherwise those for a first piece.
    /// </summary>
    /// <param name="owned">The player's pieces and their levels.</param>
    public static int[] Supplies(EquipmentRow[] all, IEnumerable<(EquipmentRow Piece, int Level)> owned)
    {
        int[] useful = [.. owned.Where(one => one.Level < one.Piece.maxlv).Select(one => one.Piece.upgrade_parts).Distinct()];
        return useful.Length > 0 ? useful : [.. all.Where(piece => piece.grade == 1).Select(piece => piece.upgrade_parts).Distinct()];
    }

    /// <summary>Only equipment of the first grade can be found: better grades come from merging.</summary>
    public static int[] Pieces(EquipmentRow[] all) => [.. all.Where(piece => piece.grade == 1).Select(piece => piece.id)];
}
