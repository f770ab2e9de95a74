namespace Foothold.Workshop.Making;

/// <summary>A maker whose content names things of other rooms. The check finds out whether all of them exist.</summary>
public interface IReferring
{
    IEnumerable<Reference> References();
}
