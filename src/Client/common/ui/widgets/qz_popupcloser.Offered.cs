namespace Foothold.Client;

/// <summary>Makes a close button close the window it is on.</summary>
public sealed class qz_popupcloser : Component
{
    public void Close() => Object.Destroy();
}
