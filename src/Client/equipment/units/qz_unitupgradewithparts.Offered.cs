namespace Foothold.Client;

public sealed partial class qz_unitupgradewithparts
{
    /// <summary>The window and the cards behind it, as after an answer.</summary>
    public void RefreshAllUIComponents() => UserData.Tell("tech_unit", "ship");
}
