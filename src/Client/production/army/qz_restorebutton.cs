namespace Foothold.Client;

/// <summary>Replaces everyone missing from the squads. Its button is only there while somebody is.</summary>
public sealed class qz_restorebutton : Component
{
    /// <summary>The one shown last.</summary>
    public static qz_restorebutton? instance => World.The<qz_restorebutton>();

    protected override void OnCreated() => Refresh();

    public void Restore() => qz_batchAssembleChecker.RewordBatch();

    internal void Refresh() => Object.Active = VillageMain.instance.OrNull()?.CheckUnitReword() ?? true;
}
