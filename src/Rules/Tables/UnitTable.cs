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
}
