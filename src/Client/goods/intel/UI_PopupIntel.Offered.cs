namespace Foothold.Client;

public sealed partial class UI_PopupIntel
{
    public void ShowTanks() => Show(Vehicles);

    public void RefreshContents() => Show(currentTech);
}
