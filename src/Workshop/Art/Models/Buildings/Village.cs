using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>
/// Every building of the game, with its number of levels. The first look uses the plain name, the next ones are called
/// "academy-2" and so on. Some buildings share their looks and differ only in the gun that turns on them.
/// </summary>
public static class Village
{
    /// <summary>
    /// The part that turns on a building's socket "turret", as a separate picture: "anti-tank-gun-head-0" at rest, 1 and 2
    /// while firing.
    /// </summary>
    static readonly Dictionary<string, Action<Modeler, Nation, float>> heads = new()
    {
        ["watchtower"] = (m, nation, recoil) => Weapons.Marksman(m, nation, Role.Rifleman, recoil),
        ["sharpshooter-tower"] = (m, nation, recoil) => Weapons.Marksman(m, nation, Role.Sharpshooter, recoil),
        ["rifle-trench"] = (m, nation, recoil) => Weapons.Squad(m, nation, Role.Rifleman, recoil),
        ["grenade-trench"] = (m, nation, recoil) => Weapons.Squad(m, nation, Role.Grenadier, recoil),
        ["machine-gun-nest"] = Weapons.MachineGun,
        ["flame-bunker"] = Weapons.Flamethrower,
        ["anti-tank-gun"] = Weapons.AntiTankGun,
        ["quick-firing-gun"] = Weapons.QuickFiring,
        ["mortar-pit"] = Weapons.Mortar,
        ["howitzer"] = (m, nation, recoil) => Howitzers.Field(m.At(0.05f, 0), nation, recoil),
        ["rocket-battery"] = Weapons.Rockets,
        ["dug-in-tank"] = Tanks.HeavyTurret,
        ["dug-in-tank-hunter"] = Weapons.Hunter,
        ["coast-gun"] = (m, nation, recoil) => Weapons.Coast(m, nation, recoil, barrels: 1),
        ["twin-coast-gun"] = (m, nation, recoil) => Weapons.Coast(m, nation, recoil, barrels: 2),
        ["fortress-gun"] = Weapons.Fortress,
        ["fortress-flak"] = Weapons.FortressFlak,
        ["command-centre-with-machine-guns"] = GunTrucks.Quad,
        ["command-centre-with-cannon"] = Tanks.HeavyTurret,
    };

    public static IEnumerable<Thing> All() =>
        [
            .. Buildings(),
            .. heads.Select(head => new Thing(
                $"{head.Key}-head",
                [.. Vehicle.Recoil.Select((recoil, i) => new Pose($"{i}", (m, nation) => head.Value(m, nation, recoil), Views.Turning))]
            )
            {
                National = true,
            }),
            .. ((int[])[1, 2, 3, 4, 5, 7]).Select(cells => Thing.Still($"scaffold-{cells}", m => Sites.Scaffold(m, cells))),
            .. Ruins.All(),
        ];

    /// <summary>The name of a building, the first level with this look, and its picture.</summary>
    public static IEnumerable<(string Building, int Level, string Picture)> Looks() =>
        from thing in Buildings()
        from look in thing.Looks
        from one in Nation.Names(look.Building, IsNational(thing, look.Building))
        select (one.Name, look.Level, thing.National ? $"{one.Nation.Letter}-{thing.Name}" : thing.Name);

    /// <summary>
    /// Each building in each of its looks, with its gun: "anti-tank-gun" when new, then "anti-tank-gun-2" and so on.
    /// </summary>
    public static IEnumerable<Portrait> Portraits() =>
        from thing in Buildings()
        from look in thing.Looks
        select new Portrait(
            look.Level == 1 ? look.Building : look.Building + thing.Name[thing.Name.LastIndexOf('-')..],
            (m, nation) =>
            {
                thing.Poses[0].Make(m, nation);
                if (heads.TryGetValue(look.Building, out var head))
                    head(m.At(m.Find("turret"), -62), nation, 0);
            },
            National: IsNational(thing, look.Building)
        );

    /// <summary>A gun is painted in its nation's colours, whatever it stands in.</summary>
    static bool IsNational(Thing thing, string building) => thing.National || heads.ContainsKey(building);

    static IEnumerable<Thing> Buildings() =>
        [
            .. Growing(
                "command-centre",
                20,
                4,
                CommandCentre.Build,
                "command-centre",
                "command-centre-with-machine-guns",
                "command-centre-with-cannon"
            ),
            .. Growing("academy", 20, 3, Academy.Build),
            .. Growing("ordnance-laboratory", 20, 3, Laboratory.Build),
            .. Growing("parts-factory", 16, 3, PartsFactory.Build),
            .. Growing("naval-base", 7, 3, NavalBase.Build),
            .. Growing("intelligence-office", 19, 3, IntelligenceOffice.Build),
            .. Growing("guard-post", 10, 3, GuardPost.Build),
            .. Growing("supply-depot", 13, 3, SupplyDepot.Build),
            .. Growing("shipyard", 7, 3, Harbour.Shipyard),
            .. Growing("transport-dock", 6, 3, Harbour.TransportDock),
            Single("patrol-pier", 2, Harbour.PatrolPier),
            Single("clan-hall", 3, ClanHall.Build),
            Single("barracks-yard", 3, Barracks.Build),
            Single("airfield", 3, AirBase.Airfield),
            Single("transport-plane-stand", 2, AirBase.PlaneStand),
            Single("hangar", 3, AirBase.Hangar),
            Single("radar-station", 3, Campaign.RadarStation),
            Single("fuel-dump", 2, Campaign.FuelDump),
            Single("ammunition-dump", 2, Campaign.AmmunitionDump),
            .. Growing("gold-mine", 10, 2, Mines.Gold),
            .. Growing("iron-works", 10, 2, IronWorks.Build),
            .. Growing("gas-well", 9, 2, GasWell.Build),
            .. Growing("titanium-mine", 8, 2, Mines.Titanium),
            .. Growing("gold-vault", 20, 2, Stores.Gold),
            .. Growing("iron-yard", 20, 2, Stores.Iron),
            .. Growing("gas-tanks", 18, 2, Stores.Gas),
            .. Growing("titanium-store", 14, 2, Stores.Titanium),
            .. Growing("watchtower", 10, 1, Towers.Watch),
            .. Growing("sharpshooter-tower", 10, 1, Towers.Sharpshooter),
            .. Growing("flame-bunker", 9, 1, Emplacements.FlameBunker),
            .. Growing("trench", 10, 1, Emplacements.Trench, "rifle-trench", "grenade-trench"),
            .. Growing("tank-pit", 7, 1, Emplacements.DugIn, "dug-in-tank", "dug-in-tank-hunter"),
            .. Growing(
                "gun-pit",
                9,
                1,
                Emplacements.Pit,
                "machine-gun-nest",
                "anti-tank-gun",
                "quick-firing-gun",
                "mortar-pit",
                "howitzer",
                "rocket-battery",
                "coast-gun",
                "twin-coast-gun"
            ),
            .. Growing("fortress", 9, 1, Emplacements.Fortress, "fortress-gun", "fortress-flak"),
            Single("blast-mine", 0, Traps.Blast),
            Single("gas-trap", 0, Traps.Gas),
            Single("shock-mine", 0, Traps.Shock),
            Single("anti-tank-mine", 0, Traps.AntiTank),
            Single("barbed-wire-z", 0, Wire.Row),
            Single("barbed-wire-x", 0, m => Wire.Row(m.At(0, 0, 0, 90))),
        ];

    /// <summary>A building that looks the same at every level.</summary>
    /// <param name="holes">How many shell holes the building has at half health.</param>
    static Thing Single(string name, int holes, Action<Modeler, Nation> make) =>
        Thing.Still(name, make, holes) with
        {
            Looks = [(name, 1)],
        };

    static Thing Single(string name, int holes, Action<Modeler> make) => Thing.Still(name, make, holes) with { Looks = [(name, 1)] };

    static IEnumerable<Thing> Growing(string name, int levels, int holes, Action<Modeler, int> make, params string[] buildings) =>
        Growing(name, levels, holes, (m, _, look) => make(m, look), buildings).Select(thing => thing with { National = false });

    /// <summary>
    /// A building whose look changes as it rises in level; the more levels it has, the longer it keeps each look.
    /// </summary>
    /// <param name="holes">How many shell holes the building has at half health.</param>
    /// <param name="buildings">The buildings that share these looks; by default a single one, with the same name.</param>
    static IEnumerable<Thing> Growing(string name, int levels, int holes, Action<Modeler, Nation, int> make, params string[] buildings)
    {
        int[] steps = [.. (levels > 11 ? (int[])[1, 4, 8, 13, 17] : [1, 3, 5, 7, 9]).TakeWhile(level => level <= levels)];
        return steps.Select(
            (level, i) =>
                Thing.Still(i == 0 ? name : $"{name}-{i + 1}", (m, nation) => make(m, nation, i + 1), holes) with
                {
                    Looks = [.. (buildings.Length == 0 ? [name] : buildings).Select(building => (building, level))],
                }
        );
    }
}
