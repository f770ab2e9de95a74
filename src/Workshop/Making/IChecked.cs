namespace Foothold.Workshop.Making;

/// <summary>A maker that can check more of its content than whether names exist.</summary>
public interface IChecked
{
    /// <summary>One line for each fault: "file:row: what".</summary>
    IEnumerable<string> Faults();

    /// <summary>Things still to be done, in the same format. The game runs without them.</summary>
    IEnumerable<string> Reminders();
}
