namespace Foothold.Client;

/// <summary>Calls up who is missing in the squads. Its key is there only as long as somebody is.</summary>
public sealed class qz_restorebutton : Component
{
    protected override void OnCreated() => Refresh();

    public void Restore() => UI_Manager.inst!.Open("UI New/PopupAssembly_t")?.Need<qz_popupAssembly>().Init(Refresh);

    void Refresh()
    {
        if (!IsDestroyed) Object.Active = VillageMain.instance.OrNone()?.CheckUnitReword() ?? true;
    }
}
