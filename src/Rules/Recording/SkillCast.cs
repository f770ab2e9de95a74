namespace Foothold.Rules;

/// <summary>How a recording describes a ship's skill, besides what flies and where.</summary>
public readonly record struct SkillCast(SkillCast.By Way, int Skill, int Level)
{
    /// <summary>What delivers the skill. The numbers are stored in the files.</summary>
    public enum By
    {
        Gun = 100,
        Plane,
        Flare,
        Help,
        Transport = 900,
    }

    public override string ToString() => Way == By.Transport ? $"{(int)Way}" : $"{(int)Way}|{Skill}|{Level}";

    /// <summary>Reads a record's extra data. A transport plane belongs to no skill.</summary>
    public static SkillCast Read(string? text) =>
        (text ?? "").Split('|') is [var way, var skill, var level, ..]
            ? new((By)RecordLine.ToInt(way), RecordLine.ToInt(skill), RecordLine.ToInt(level))
            : new((By)RecordLine.ToInt(text), -1, 0);
}
