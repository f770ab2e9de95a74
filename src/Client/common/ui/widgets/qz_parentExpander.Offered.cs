namespace Foothold.Client;

/// <summary>Makes a box as tall as its content.</summary>
public sealed class qz_parentExpander : Component
{
    protected override void OnStarted() => Refresh();

    public void Refresh()
    {
        World.Interface.Arrange();
        Object.Require<Box>().Size = Object.Require<Box>().Size with { Y = Object[0].Require<Box>().Area.Height };
    }
}
