namespace Foothold.Client;

/// <summary>Makes a box as high as what lies in it.</summary>
public sealed class qz_parentExpander : Component
{
    protected override void OnStarted() => Refresh();

    public void Refresh()
    {
        World.Interface.Arrange();
        Object.Need<Box>().Size = Object.Need<Box>().Size with { Y = Object[0].Need<Box>().Area.Height };
    }
}
