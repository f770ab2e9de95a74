using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// Every building of the game, with the number of its levels. The first look has the building's own name, the next ones are
/// called "academy-2" and so on. Guns that turn are pictures of their own: "anti-tank-gun-head-0" at rest, 1 and 2 as it fires.
/// </summary>
public static class Village
{
    public static IEnumerable<Thing> All() => [.. Grounds(), .. Economy(), .. Towers(), .. Guns(), .. Sites()];

    static IEnumerable<Thing> Grounds() =>
    [
        .. Looks("command-centre", 20, 4, (m, nation, look) => CommandCentre.Build(m, look, nation)),
        .. Looks("academy", 20, 3, Academy.Build),
        .. Looks("ordnance-laboratory", 20, 3, Laboratory.Build),
        .. Looks("parts-factory", 16, 3, PartsFactory.Build),
        .. Looks("naval-base", 7, 3, NavalBase.Build),
        .. Looks("intelligence-office", 19, 3, IntelligenceOffice.Build),
        .. Looks("guard-post", 10, 3, GuardPost.Build),
        .. Looks("supply-depot", 13, 3, SupplyDepot.Build),
        .. Looks("shipyard", 7, 3, Harbour.Shipyard),
        .. Looks("transport-dock", 6, 3, Harbour.TransportDock),
        Thing.Still("clan-hall", ClanHall.Build, 3), Thing.Still("barracks", Barracks.Build, 3), Thing.Still("drill-yard", Barracks.DrillYard), Thing.Still("patrol-pier", Harbour.PatrolPier, 2),
        Thing.Still("airfield", AirBase.Airfield, 3), Thing.Still("plane-stand", AirBase.PlaneStand, 2), Thing.Still("hangar", AirBase.Hangar, 3),
        Thing.Still("radar-station", Campaign.RadarStation, 3), Thing.Still("fuel-dump", Campaign.FuelDump, 2), Thing.Still("ammunition-dump", Campaign.AmmunitionDump, 2),
    ];

    static IEnumerable<Thing> Economy() =>
    [
        .. Looks("gold-mine", 10, 2, Mines.Gold), .. Looks("iron-works", 10, 2, IronWorks.Build), .. Looks("gas-well", 9, 2, GasWell.Build), .. Looks("titanium-mine", 8, 2, Mines.Titanium),
        .. Looks("gold-vault", 20, 2, Stores.Gold), .. Looks("iron-yard", 20, 2, Stores.Iron), .. Looks("gas-tanks", 18, 2, Stores.Gas), .. Looks("titanium-store", 14, 2, Stores.Titanium),
    ];

    static IEnumerable<Thing> Towers() =>
    [
        .. Looks("watchtower", 10, 1, Models.Towers.Watch), .. Looks("sharpshooter-tower", 10, 1, Models.Towers.Sharpshooter),
        .. Looks("rifle-trench", 10, 1, Emplacements.Trench, "grenade-trench"), .. Looks("dug-in-tank", 7, 1, Emplacements.DugIn, "dug-in-tank-hunter"),
        .. Looks("gun-pit", 9, 1, Emplacements.Pit, "machine-gun-nest", "anti-tank-gun", "quick-firing-gun", "mortar-pit", "howitzer", "rocket-battery", "coast-gun", "twin-coast-gun"),
        .. Looks("flame-bunker", 9, 1, Emplacements.FlameBunker), .. Looks("fortress-gun", 9, 1, Emplacements.Fortress, "fortress-flak"),
        Thing.Still("blast-mine", Traps.Blast), Thing.Still("gas-trap", Traps.Gas), Thing.Still("shock-mine", Traps.Shock), Thing.Still("anti-tank-mine", Traps.AntiTank),
        Thing.Still("barbed-wire-z", Wire.Row), Thing.Still("barbed-wire-x", m => Wire.Row(m.At(0, 0, 0, 90))),
    ];

    /// <summary>What turns on a building, or on the roof of an armed command centre.</summary>
    public static readonly (string Building, Action<Modeler, Nation, float> Make)[] Heads =
    [
        ("watchtower", (m, nation, recoil) => Weapons.Marksman(m, nation, Role.Rifleman, recoil)), ("sharpshooter-tower", (m, nation, recoil) => Weapons.Marksman(m, nation, Role.Sharpshooter, recoil)),
        ("rifle-trench", (m, nation, recoil) => Weapons.Squad(m, nation, Role.Rifleman, recoil)), ("grenade-trench", (m, nation, recoil) => Weapons.Squad(m, nation, Role.Grenadier, recoil)),
        ("machine-gun-nest", Weapons.MachineGun), ("flame-bunker", Weapons.Flamethrower), ("anti-tank-gun", Weapons.AntiTankGun), ("quick-firing-gun", Weapons.QuickFiring),
        ("mortar-pit", Weapons.Mortar), ("howitzer", (m, nation, recoil) => Howitzers.Field(m.At(0.05f, 0), nation, recoil)), ("rocket-battery", Weapons.Rockets),
        ("dug-in-tank", Tanks.HeavyTurret), ("dug-in-tank-hunter", Weapons.Hunter), ("coast-gun", (m, nation, recoil) => Weapons.Coast(m, nation, recoil, 1)), ("twin-coast-gun", (m, nation, recoil) => Weapons.Coast(m, nation, recoil, 2)),
        ("fortress-gun", Weapons.Fortress), ("fortress-flak", Weapons.FortressFlak),
    ];

    static IEnumerable<Thing> Guns() => Heads.Select(head => new Thing($"{head.Building}-head", [.. Vehicle.Recoil.Select((recoil, i) => new Pose($"{i}", (m, nation) => head.Make(m, nation, recoil), Views.Turning))]) { National = true });

    static IEnumerable<Thing> Sites()
    {
        foreach (var cells in (int[])[1, 2, 3, 4, 5, 7])
        {
            yield return Thing.Still($"rubble-{cells}", m => Models.Sites.Rubble(m, cells, cells));
            yield return Thing.Still($"scaffold-{cells}", m => Models.Sites.Scaffold(m, cells));
        }
    }

    static IEnumerable<Thing> Looks(string name, int levels, int holes, Action<Modeler, int> make, params string[] twins) => Looks(name, levels, holes, (m, _, look) => make(m, look), twins).Select(thing => thing with { National = false });

    static IEnumerable<Thing> Looks(string name, int levels, int holes, Action<Modeler, Nation, int> make, params string[] twins)
    {
        int[] steps = levels > 11 ? [1, 4, 8, 13, 17] : [1, 3, 5, 7, 9];
        for (var look = 1; look <= steps.Length && steps[look - 1] <= levels; look++)
        {
            var (number, suffix) = (look, look == 1 ? "" : $"-{look}");
            yield return Thing.Still(name + suffix, (m, nation) => make(m, nation, number), holes) with { Look = (look, steps[look - 1]), Twins = [.. twins.Select(twin => twin + suffix)] };
        }
    }
}
