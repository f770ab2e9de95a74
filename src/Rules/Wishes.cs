namespace Foothold.Rules;

/// <summary>
/// Tables name many goods by their kind alone, such as "some parts" or "a piece of
/// equipment". Which one somebody gets is drawn among those that he has a use for.
/// </summary>
public static class Wishes
{
    /// <summary>One of several rows, by how "often" each of them comes. None when the table has none.</summary>
    public static Json? Draw(Json chances, Random dice)
    {
        var all = chances.Sum(one => one["often"].Int);
        if (all <= 0)
            return null;
        var chance = dice.Next(all);
        return chances.First(one => (chance -= one["often"].Int) < 0);
    }

    /// <summary>
    /// One of the parts that the next steps take, and of those that are
    /// missing if any are: nobody collects them for nothing.
    /// </summary>
    public static T? Part<T>(IReadOnlyCollection<(T Part, int Count)> needs, Func<T, int> held, Random dice)
    {
        T[] missing = [.. needs.Where(need => held(need.Part) < need.Count).Select(need => need.Part)];
        return missing.Length > 0 ? missing[dice.Next(missing.Length)]
            : needs.Count > 0 ? needs.ElementAt(dice.Next(needs.Count)).Part
            : default;
    }

    /// <summary>What improves the equipment that he has, while any of it can be improved; else what a first piece will need.</summary>
    /// <param name="owned">His pieces and their levels.</param>
    public static int[] Supplies(EquipmentRow[] all, IEnumerable<(EquipmentRow Piece, int Level)> owned)
    {
        int[] useful = [.. owned.Where(one => one.Level < one.Piece.maxlv).Select(one => one.Piece.upgrade_parts).Distinct()];
        return useful.Length > 0 ? useful : [.. all.Where(piece => piece.grade == 1).Select(piece => piece.upgrade_parts).Distinct()];
    }

    /// <summary>Equipment is found in its first grade: the better ones are merged.</summary>
    public static int[] Pieces(EquipmentRow[] all) => [.. all.Where(piece => piece.grade == 1).Select(piece => piece.id)];
}
