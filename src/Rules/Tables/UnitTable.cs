namespace Foothold.Rules;

/// <summary>Constants that apply to all units.</summary>
public abstract class UnitTable
{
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
