namespace Foothold.Client;

/// <summary>What a squad is doing, as shown by its card.</summary>
public enum SquadState
{
    /// <summary>Waiting at sea or in its plane.</summary>
    Ready,

    /// <summary>Selected for landing: the next tap on the ground sends it there.</summary>
    Selected,

    /// <summary>The squad is in its boat or under its parachutes.</summary>
    Landing,
    Fighting,

    /// <summary>Selected for orders: the next tap on the ground sends it there.</summary>
    Commanded,
    Lost,

    /// <summary>A place that the player left without soldiers.</summary>
    Empty,
}
