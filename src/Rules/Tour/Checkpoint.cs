namespace Foothold.Rules;

/// <summary>A step of the tour that somebody who left can come back to.</summary>
/// <param name="Step">Its key in the client's table of steps.</param>
/// <param name="Needs">What must be there, or he can't do what is asked of him next.</param>
public sealed record Checkpoint(string Step, Func<INewPlayer, bool>? Needs = null)
{
    public bool IsOpen(INewPlayer player) => Needs is null || Needs(player);
}
