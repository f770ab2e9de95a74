namespace Foothold.Client;

public sealed partial class qz_unitupgradewithparts
{
    /// <summary>Refreshes the window and the cards behind it, as an answer from the server does.</summary>
    public void RefreshAllUIComponents() => UserData.RaiseMerged("tech_unit", "ship");
}
