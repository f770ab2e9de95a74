namespace Foothold.Client;

/// <summary>
/// The parts of the window that only ships have: their skills, their energy for the fleet, and the additional resources that each
/// level costs.
/// </summary>
public sealed partial class qz_shipspecificdata : Component
{
    internal const float SlotsHeight = 237;

    public static qz_shipspecificdata? _instance => World.The<qz_shipspecificdata>();

    /// <summary>Gold, iron, gas and titanium for the next level.</summary>
    int[] upgradeRes = new int[4];
    readonly Cost[] requireResource = new Cost[4];
    bool canUpgrade;

    public SpecShip.Info? thisship;
    public Label fleetEnergy = null!;
    internal qz_skillinfoballoon infoballoon = null!;

    /// <param name="signs">The row below the ship's picture.</param>
    /// <param name="side">The area for the ship's skills.</param>
    /// <param name="contents">Hidden while the list of skills is open.</param>
    /// <param name="next">The area that is only shown while there is a next level.</param>
    internal void Build(Row signs, Box side, Box contents, Box next, Action buy)
    {
        var energy = signs.Plate("Energy").Growing().Height(78);
        energy.AsRow(12, along: Align.Center);
        energy.Picture("energy", 51);
        energy.Text(Lang.Get("stat_energy"), Theme.OnDark(Theme.Body, Weight.Medium));
        fleetEnergy = energy.Text("", Theme.OnDark(Theme.Heading, Weight.Heavy).In(Theme.FillEnergy));
        var costs = next.Row(18, name: "Costs").AtBottom(129, 84);
        for (var i = 1; i < requireResource.Length; i++)
            requireResource[i] = costs.Cost(Res.Icons[i], "", buy: buy).Sized(363, 84);
        BuildSkills(side, contents);
        infoballoon = qz_skillinfoballoon.Put(this);
    }

    /// <param name="canUpgrade">Whether nothing but prices can prevent the next upgrade.</param>
    public void SetData(SpecShip.Info info, bool canUpgrade)
    {
        thisship = info;
        this.canUpgrade = canUpgrade;
        RefreshData();
    }

    public void RefreshData()
    {
        var ship = thisship!;
        var level = Math.Max(0, UserData.instance!.GetMyShipLevel(ship.id, TFGrid.IsVisiting));
        fleetEnergy.Text = TFUtil.NumberFormat(ship.Energy(level));
        SetSkillList();
        lockskillballoon.Hide(this);
        if (TFGrid.IsVisiting || level >= ship.levelLimit)
            return;
        upgradeRes = ship.StepPrice(level);
        for (var i = 1; i < requireResource.Length; i++)
        {
            requireResource[i].Object.Active = upgradeRes[i] > 0;
            requireResource[i].Show(upgradeRes[i], i, canUpgrade);
        }
    }

    public int[] GetUpgradeRes() => [.. upgradeRes];

    /// <summary>The ship's model in the harbour, if it is there.</summary>
    public Building? FindThisShip() => Building.shipList.Find(ship => ship.Exists() && ship.specShipInfo?.id == thisship!.id);
}
