namespace Foothold.Rules;

public abstract class SpecSkill
{
    public enum SkillType
    {
        NONE, GFS, MGF, DTF, O2U, AR196, F4U, BF109, SBD, JU87, B25, GOLIATH, DISTURB, SFOD, V1ROC, FLR, IPG, HEAL, SMB, STEAMUP, OS2URECON, ARRECON, RAZE, IBF, APF,
    }

    public enum CastingType { Attack, Buff }

    public class Info
    {
        public int id, maxLevel;
        public CastingType skillType;
        public bool showList;
        public string? uniqueId, name, desc;
        /// <summary>Skill parts for the step from level L to L + 1.</summary>
        public int[] numofparts;

        public Info(Json row)
        {
            (id, skillType, showList) = (row["id"].Int, row.Name<CastingType>("skillType"), row["showList"].Bool);
            (uniqueId, maxLevel, name) = (row.TextOrNone("uniqueId"), row["maxLevel"].Int, row.TextOrNone("name"));
            (numofparts, desc) = (row.Ints("numofparts"), row.TextOrNone("desc"));
        }
    }
}
