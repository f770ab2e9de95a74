namespace Foothold.Rules;

/// <summary>All ship skills, by the names used in the tables.</summary>
public abstract class SkillTable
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
}
