namespace Foothold.Client;

/// <summary>Lets a close key end the window that it is on.</summary>
public sealed class qz_popupcloser : Component
{
    public void Close() => Object.Destroy();
}
