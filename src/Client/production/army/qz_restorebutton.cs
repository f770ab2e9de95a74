namespace Foothold.Client;

/// <summary>
/// The button that replaces the soldiers missing from the squads. It is hidden while the squads are complete.
/// </summary>
public sealed class qz_restorebutton : Component
{
    /// <summary>The button that was created last.</summary>
    public static qz_restorebutton? instance => World.The<qz_restorebutton>();

    protected override void OnCreated() => Refresh();

    public void Restore() => qz_batchAssembleChecker.RewordBatch();

    internal void Refresh() => Object.Active = VillageMain.instance.OrNull()?.CheckUnitReword() ?? true;
}
