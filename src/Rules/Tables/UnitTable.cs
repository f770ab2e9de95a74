namespace Foothold.Rules;

/// <summary>Constants that apply to all units.</summary>
public abstract class UnitTable
{
    /// <summary>The number of squads in a complete army. The level of the command centre decides how many of them are open.</summary>
    public const int MaxSquads = 10;

    public enum TechType
    {
        NULL = -1,
        Academy,
        Factory,
        Harbor,
    }

    /// <summary>A part, and how many of it.</summary>
    public class PartClass
    {
        public int id;
        public int num;
    }
}
