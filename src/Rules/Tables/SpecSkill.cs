namespace Foothold.Rules;

public abstract class SpecSkill
{
    public enum SkillType
    {
        NONE,
        GFS,
        MGF,
        DTF,
        O2U,
        AR196,
        F4U,
        BF109,
        SBD,
        JU87,
        B25,
        GOLIATH,
        DISTURB,
        SFOD,
        V1ROC,
        FLR,
        IPG,
        HEAL,
        SMB,
        STEAMUP,
        OS2URECON,
        ARRECON,
        RAZE,
        IBF,
        APF,
    }

    public enum CastingType
    {
        Attack,
        Buff,
    }

    public class Info
    {
        public int id;
        public int maxLevel;
        public CastingType skillType;
        public bool showList;
        public string? uniqueId;
        public string? name;
        public string? desc;

        /// <summary>Skill parts for the step from level L to L + 1.</summary>
        public int[] numofparts;

        public Info(Json row)
        {
            id = row["id"].Int;
            skillType = row.Name<CastingType>("skillType");
            showList = row["showList"].Bool;
            uniqueId = row.TextOrNone("uniqueId");
            maxLevel = row["maxLevel"].Int;
            name = row.TextOrNone("name");
            numofparts = row.Ints("numofparts");
            desc = row.TextOrNone("desc");
        }
    }
}
