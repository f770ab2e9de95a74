namespace Foothold.Client;

/// <summary>
/// The numeric facts about a ship: what it adds to the fleet's energy. Everything else about a ship is in its skills.
/// </summary>
static class ShipFact
{
    public static IEnumerable<Fact> Of(SpecShip.Info ship)
    {
        qz_infoSetter.InitSpec();
        foreach (var item in qz_infoSetter.shipInfo.GetValueOrDefault(ship.id)?.statusList ?? [])
            if (item.parameter == "energy")
                yield return new(Lang.Get(item.string_tag), item.icon, [.. ship.energy.Select(energy => (float)energy)], ship.energy[^1]);
    }
}
