namespace Foothold.Client;

/// <summary>What a squad does, as its card in the bar shows it.</summary>
public enum Duty
{
    /// <summary>It waits at sea or in its plane.</summary>
    Ready,

    /// <summary>The next tap on the ground sends it there.</summary>
    Called,

    /// <summary>In its boat or under its parachutes.</summary>
    Landing,
    Fighting,

    /// <summary>The next tap on the ground is an order for it.</summary>
    Chosen,
    Lost,

    /// <summary>A place that the player left without soldiers.</summary>
    Empty,
}
