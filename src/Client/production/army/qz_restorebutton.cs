namespace Foothold.Client;

/// <summary>Calls up who is missing in the squads. Its key is there only as long as somebody is.</summary>
public sealed class qz_restorebutton : Component
{
    /// <summary>The one shown last.</summary>
    public static qz_restorebutton? instance => World.The<qz_restorebutton>();

    protected override void OnCreated() => Refresh();

    public void Restore() => qz_batchAssembleChecker.RewordBatch();

    internal void Refresh() => Object.Active = VillageMain.instance.OrNone()?.CheckUnitReword() ?? true;
}
