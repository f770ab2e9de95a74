namespace Foothold.Workshop.Making;

/// <summary>A maker that knows more about its content than whether names exist.</summary>
public interface IChecked
{
    /// <summary>One line for each fault: "file:row: what".</summary>
    IEnumerable<string> Faults();
}
