namespace Foothold.Rules;

/// <summary>What holds for the whole unit table.</summary>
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
