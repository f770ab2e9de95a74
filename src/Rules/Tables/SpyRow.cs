namespace Foothold.Rules;

/// <summary>The price of gathering intelligence on a foreign unit or ship.</summary>
public class SpyRow(Json row)
{
    /// <summary>The letters that missions use for the three agents, the beginner first.</summary>
    public static readonly string[] Grades = ["C", "B", "A"];

    /// <summary>What an agent charges, how long they are away, and what they add to the file.</summary>
    public readonly record struct Mission(int Price, bool IsForGems, double Seconds, int Points);

    public int s_type = row["s_type"].Int;
    public int id = row["id"].Int;
    public int spy_point = row["spy_point"].Int;
    public int spy_lv = row["spy_lv"].Int;
    public int spyC_gold = row["spyC_gold"].Int;
    public int spyB_gold = row["spyB_gold"].Int;
    public int spyA_dia = row["spyA_dia"].Int;
    public double spyC_t = row["spyC_t"].Double;
    public double spyB_t = row["spyB_t"].Double;
    public double spyA_t = row["spyA_t"].Double;

    /// <param name="grade">0 is the beginner.</param>
    public Mission By(int grade) =>
        grade switch
        {
            0 => new(spyC_gold, false, spyC_t, Points(1)),
            1 => new(spyB_gold, false, spyB_t, Points(2)),
            _ => new(spyA_dia, true, spyA_t, Points(4)),
        };

    int Points(int tenths) => Math.Max(1, spy_point * tenths / 10);
}
