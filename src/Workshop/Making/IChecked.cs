namespace Foothold.Workshop.Making;

/// <summary>A maker that knows more about its content than whether names exist.</summary>
public interface IChecked
{
    /// <summary>One line for each fault: "file:row: what".</summary>
    IEnumerable<string> Faults();

    /// <summary>What is still to be done, in the same form. The game runs without it.</summary>
    IEnumerable<string> Wishes();
}
