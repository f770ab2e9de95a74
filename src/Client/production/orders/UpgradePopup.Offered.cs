namespace Foothold.Client;

public sealed partial class UpgradePopup
{
    public void Upgrade() => orders.UpGrade();

    public void AtOnce() => orders.SpeedUpgrade();
}
