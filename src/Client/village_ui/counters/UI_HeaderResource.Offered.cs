namespace Foothold.Client;

public sealed partial class UI_HeaderResource
{
    public void AddGold(int amount) => VillageMain.res?.AddRes([amount, 0, 0, 0, 0]);

    public void AddIron(int amount) => VillageMain.res?.AddRes([0, amount, 0, 0, 0]);

    public void AddGas(int amount) => VillageMain.res?.AddRes([0, 0, amount, 0, 0]);

    public void AddTitanium(int amount) => VillageMain.res?.AddRes([0, 0, 0, amount, 0]);

    public void AddDiamond(int amount) => VillageMain.res?.AddRes([0, 0, 0, 0, amount]);
}
