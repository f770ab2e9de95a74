namespace Foothold.Rules;

/// <summary>Whether a piece of equipment suits whoever is to wear it.</summary>
public static class Fitting
{
    /// <summary>Places for equipment that a kind of unit or a building has.</summary>
    public const int Slots = 3;
    public const int HighestGrade = 4;

    /// <summary>What stands against it: it was made for something else, or for somebody else, or two of its type are too many.</summary>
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

    /// <summary>A squad with extra beds. However small it is, somebody sleeps in them.</summary>
    public static int Squad(int count, float more) => more > 0 && count > 0 ? count + Math.Max(1, (int)MathF.Floor(more * count)) : count;

    /// <summary>What the step from a level to the next one takes: things to improve it with, how many of them, and gold.</summary>
    public static (int Supplies, int Count, int Gold) Step(EquipmentRow piece, int level) =>
        (piece.upgrade_parts, piece.parts_num[level], piece.cost[level]);

    /// <summary>What a sale brings: half of what the levels took, and half of a first level for the piece itself.</summary>
    public static (long Gold, int Supplies) Worth(EquipmentRow piece, int level) =>
        (piece.cost.Take(level).Sum(cost => (long)cost) / 2, piece.parts_num.Take(level).Skip(1).Sum() / 2);

    /// <summary>Whether it can become one of the next grade, together with others that are like it.</summary>
    public static bool Merges(EquipmentRow piece, int level) => piece.synthable == 1 && piece.grade < HighestGrade && level == piece.maxlv;
}
