namespace Foothold.Rules;

/// <summary>A step of the tutorial from which players can continue after leaving.</summary>
/// <param name="Step">Its key in the client's table of steps.</param>
/// <param name="Needs">What the player must have to be able to do the next steps.</param>
public sealed record Checkpoint(string Step, Func<INewPlayer, bool>? Needs = null)
{
    public bool IsOpen(INewPlayer player) => Needs is null || Needs(player);
}
