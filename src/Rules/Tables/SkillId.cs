namespace Foothold.Rules;

/// <summary>Ship skills that the code refers to, by their numbers in SpecSkill.</summary>
public static class SkillId
{
    [Row("GFS")]
    public const int NavalGun = 0;

    [Row("DTF")]
    public const int GuidedBarrage = 2;

    [Row("F4U")]
    public const int FighterStrike = 5;

    [Row("BF109")]
    public const int FighterSweep = 6;

    [Row("FLR")]
    public const int Flare = 13;

    [Row("IPG")]
    public const int ShockShell = 14;

    [Row("HEAL")]
    public const int FieldHospital = 15;
}
