namespace Foothold.Workshop.Making;

/// <summary>A maker whose content refers to things made by others. The check finds out whether all of them exist.</summary>
public interface IReferring
{
    IEnumerable<Reference> References();
}
