namespace Foothold.Rules;

/// <summary>What intelligence on a foreign unit or ship costs.</summary>
public abstract class SpecSpy
{
    public class Info(Json row)
    {
        public int s_type = row["s_type"].Int, id = row["id"].Int, spy_point = row["spy_point"].Int, spy_lv = row["spy_lv"].Int;
        public int spyC_gold = row["spyC_gold"].Int, spyB_gold = row["spyB_gold"].Int, spyA_dia = row["spyA_dia"].Int;
        public double spyC_t = row["spyC_t"].Double, spyB_t = row["spyB_t"].Double, spyA_t = row["spyA_t"].Double;
    }
}
