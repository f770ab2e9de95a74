namespace Foothold.Rules;

/// <summary>What the unit table sorts units by.</summary>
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
