namespace Foothold.Trials;

/// <summary>What distinguishes a simulated player from an ordinary one, who also keeps the defences up.</summary>
public enum Habit
{
    None,

    /// <summary>Spends gems only on builders.</summary>
    Saving,

    /// <summary>Has all sessions in the evening, and closes the game afterwards.</summary>
    Evenings,

    /// <summary>Lets the command centre run ahead: defences come one level later, and are never upgraded.</summary>
    Hasty,

    /// <summary>Has only the defences that the tutorial asks for.</summary>
    Careless,
}
