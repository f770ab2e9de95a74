namespace Foothold.Rules;

/// <summary>The rules for equipment: what fits whom, what upgrading takes, and what selling brings.</summary>
public static class EquipmentRules
{
    /// <summary>The number of equipment slots of a kind of unit or a building.</summary>
    public const int Slots = 3;
    public const int MaxGrade = 4;

    /// <summary>
    /// Whether a piece can be worn, or why not: it was made for a different kind of wearer, for one particular other wearer, or
    /// its type is already worn.
    /// </summary>
    public enum Verdict
    {
        Fits,
        OtherKind,
        OtherWearer,
        OneIsEnough,
    }

    /// <param name="kind">"Man", "AC", "Tank" or "Bld", in any case of letters.</param>
    /// <param name="wearer">The row of the unit or the building.</param>
    /// <param name="others">What is worn in the other places.</param>
    public static Verdict Check(EquipmentRow piece, string? kind, int wearer, IEnumerable<EquipmentRow> others) =>
        !string.Equals(piece._base, kind, StringComparison.OrdinalIgnoreCase) ? Verdict.OtherKind
        : piece.overlap != 0 ? Verdict.Fits
        : !piece.SubbaseMatch(wearer) ? Verdict.OtherWearer
        : others.Any(other => other.type == piece.type) ? Verdict.OneIsEnough
        : Verdict.Fits;

    /// <summary>
    /// The size of a squad whose equipment makes room for more soldiers: for at least one, however small the squad is.
    /// </summary>
    /// <param name="more">The additional soldiers, as a fraction of the squad.</param>
    public static int SquadSize(int count, float more) =>
        more > 0 && count > 0 ? count + Math.Max(1, (int)MathF.Floor(more * count)) : count;

    /// <summary>What upgrading from this level takes: which supplies, how many of them, and gold.</summary>
    public static (int Supplies, int Count, int Gold) UpgradePrice(EquipmentRow piece, int level) =>
        (piece.upgrade_parts, piece.parts_num[level], piece.cost[level]);

    /// <summary>
    /// What selling a piece brings: half of what its levels cost, plus half of a first level for the piece itself.
    /// </summary>
    public static (long Gold, int Supplies) SellingPrice(EquipmentRow piece, int level) =>
        (piece.cost.Take(level).Sum(cost => (long)cost) / 2, piece.parts_num.Take(level).Skip(1).Sum() / 2);

    /// <summary>Whether a piece can be merged with others like it into one of the next grade.</summary>
    public static bool CanMerge(EquipmentRow piece, int level) => piece.synthable == 1 && piece.grade < MaxGrade && level == piece.maxlv;
}
