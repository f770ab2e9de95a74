namespace Foothold.Client;

public sealed partial class grouplayoutrefresh
{
    /// <summary>Updates sizes and positions at once, instead of at the end of the frame.</summary>
    public void RefreshLayout() => World.Interface.Arrange();
}
