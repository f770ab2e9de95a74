using System.Globalization;
using System.Numerics;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// A raid without a player at the controls: a simulated neighbour's army against a base. It uses the same numbers as the
/// player's own battles and is recorded in the same format, so that it can be replayed. The player waits for it while signing
/// in, so the hottest methods are fully optimised from the start.
/// </summary>
sealed partial class Fight
{
    const double Step = 0.1;
    const double Boat = BattleRules.BoatSeconds + BattleRules.RampSteps * BattleRules.RampStepSeconds;

    /// <summary>The seconds between two checks whether the attack is making progress. If it isn't, the raiders withdraw.</summary>
    const double ProgressSeconds = 15;

    /// <summary>The fraction of the base's health that has to be destroyed in that time.</summary>
    const double MinProgress = 0.012;

    /// <summary>A place where a medic is helping.</summary>
    /// <param name="Side">The fighters whom the medic helps.</param>
    readonly record struct Help(List<Fighter> Side, Vector3 Position, float Reach, float Amount, double Next, double End);

    readonly GameTables tables;
    readonly Random dice;
    readonly Ground ground = new();
    readonly List<TargetBuilding> buildings = [];

    /// <summary>The buildings that need updates: guns, mines, ruins with loot, and those that repair themselves.</summary>
    readonly List<TargetBuilding> busy = [];

    // Those who can still fight. The dead and the fled are only counted at the end
    readonly List<Fighter> raiders = [];
    readonly List<Fighter> guards = [];
    readonly Queue<(double Time, Vector3 Position)> boats = [];
    readonly List<Help> helps = [];
    readonly Dictionary<int, int> fallen = [];
    readonly int[] taken = new int[4];
    readonly int all;
    readonly int league;
    readonly int medals;
    readonly (string Attacker, string Defender) nations;
    double clock;
    int weight;
    int stars;
    bool isWithdrawing;

    /// <param name="squads">The squads sent: "slot", "id", and their number as "ori".</param>
    /// <param name="second">When it takes place; by default, now.</param>
    public Fight(GameTables tables, Player attacker, Player defender, Json squads, Random dice, long? second = null)
    {
        this.tables = tables;
        this.dice = dice;
        league = attacker.LeagueGrade;
        medals = defender.User.Medals;
        nations = (attacker.Nation, defender.Nation);
        foreach (var record in defender.Buildings)
            AddBuilding(defender, record);
        Stock = PlaceLoot(attacker, defender, second);
        foreach (var thing in defender.Tree.Obstacles)
            WriteBirth(tables.Buildings[thing["id"].Int], thing.Level, new(thing["x"].Int, 0, thing["z"].Int), number++);
        busy.AddRange(buildings.Where(building => building.HasGun || building.IsMine || building.Loot is not null || building.Repair > 0));
        wires.AddRange(buildings.Where(building => building is { IsWire: true, Level: > 0 }));
        foreach (var wire in wires)
            ground.AddWire(wire.Row.cells, wire.Position);
        all = buildings.Sum(building => BattleClaim.Weight(building.Row));
        foreach (var post in defender.Of(exType.DUB))
            AddGuards(defender, post);
        Anchor(attacker);
        Embark(attacker, squads);
        Raiders = [.. raiders];
    }

    /// <summary>The loot that was available, by resource.</summary>
    public int[] Stock { get; }

    /// <summary>All raiders who were sent.</summary>
    public IReadOnlyList<Fighter> Raiders { get; }
    public IReadOnlyList<TargetBuilding> Buildings => buildings;

    void AddBuilding(Player defender, Json record)
    {
        var row = defender.Row(record);
        var level = record.Level;
        var position = new Vector3(record.CellX, 0, record.CellZ);
        if (row.ex_type == exType.BAR)
        {
            var (x, z) = FixedPlaces.Of(exType.BAR)[0];
            position = new(x, 0, z);
        }
        var isArmed = record.ActionState == ActState.Idle;
        var worn = EquipmentOf(defender, record, "eq");
        buildings.Add(new(row, level, record.UniqueId, position, number, isArmed, worn));
        WriteBirth(row, level, position, number++);
        if (row.ex_type is not (exType.MIN or exType.DFO))
            ground.SetWalls(row.cells, position, true);
    }

    /// <summary>Distributes the loot among the buildings, and returns how much there is of each resource.</summary>
    int[] PlaceLoot(Player attacker, Player defender, long? second)
    {
        var loot = Loot.OfRaid(
            [.. defender.Buildings.Select(one => new Loot.Holder(defender.Row(one), one.Level, defender.Produced(one, second)))],
            defender.Resources,
            attacker.User.CentreLevel,
            tables.LootOf
        );
        foreach (var part in loot.Parts)
            if (part.Amounts.Sum() > 0)
                buildings[part.At].Loot = [.. part.Amounts];
        return loot.Pool;
    }

    /// <summary>A random offset on the ground, so that not everybody aims at the same point.</summary>
    Vector3 RandomOffset(float max) => new(max * (2 * dice.NextSingle() - 1), 0, max * (2 * dice.NextSingle() - 1));

    /// <param name="seconds">The maximum length.</param>
    public void Play(double seconds = BattleRules.MaxSeconds)
    {
        var nextCheck = Boat + 3 * ProgressSeconds;
        var lastHealth = HealthLeft();
        var end = 0.0;
        var fullHealth = lastHealth;
        while (clock < seconds && (end == 0 || clock < end))
        {
            clock += Step;
            raiders.RemoveAll(fighter => !fighter.Lives);
            guards.RemoveAll(fighter => !fighter.Lives);
            while (boats.TryPeek(out var boat) && boat.Time <= clock)
                WriteBoat(boats.Dequeue().Position);
            CheckWires();
            foreach (var fighter in raiders)
                Act(fighter);
            foreach (var guard in guards)
                Act(guard);
            foreach (var building in busy)
                Act(building);
            Heal();
            SpreadGas();
            FeedFires();
            LandShells();
            Bombard();
            if (clock >= nextCheck)
            {
                var health = HealthLeft();
                isWithdrawing |= lastHealth - health < MinProgress * fullHealth;
                nextCheck = clock + ProgressSeconds;
                lastHealth = health;
            }
            if (end == 0 && (!raiders.Exists(fighter => fighter.Lives) || !buildings.Exists(building => building.IsTarget)))
                end = clock + BattleRules.EndSeconds;
        }
        Write(new() { recordType = RecordType.RECORD_END });
    }

    /// <summary>The health of everything that raiders attack. Mines that explode and torn wire are no progress.</summary>
    double HealthLeft() =>
        buildings.Sum(building => building.Row.atk_bld == 1 ? Math.Max(0, building.Health) : 0)
        + guards.Sum(guard => Math.Max(0, guard.Health));

    /// <summary>The report, in the format of the client's own.</summary>
    public Fields Report()
    {
        var kinds = Json.NewArray();
        var mines = Json.NewArray();
        var squads = Json.NewArray();
        foreach (var (row, count) in fallen)
            kinds.Add(Entry(("id", row), ("cnt", count)));
        foreach (var building in buildings)
            if (building.Row.ex_type == exType.RES && building.Taken > 0)
                mines.Add(Entry(("id", building.Index), ("plunder", building.Taken)));
        foreach (var squad in Raiders.GroupBy(fighter => fighter.Slot))
            squads.Add(
                Entry(
                    ("slot", squad.Key),
                    ("id", squad.First().Row.id),
                    ("ori", squad.Count()),
                    ("live", squad.Count(fighter => fighter.Health > 0))
                )
            );
        var fields = new Dictionary<string, string>
        {
            ["star_cnt"] = Text(stars),
            ["live_unit_json_v2"] = squads.ToString(),
            ["bld_destroy_amount"] = kinds.ToString(),
            ["bld_plunder_amount"] = mines.ToString(),
        };
        for (var i = 0; i < 4; i++)
            fields[$"plunder_res_{i}"] = Text(
                taken[i]
                    - buildings
                        .Where(building => building.Row.ex_type == exType.RES && building.Row.resType == i)
                        .Sum(building => building.Taken)
            );
        return new(fields);
    }

    static Json Entry(params ReadOnlySpan<(string Key, int Value)> values)
    {
        var entry = Json.NewObject();
        foreach (var (key, value) in values)
            entry[key] = value;
        return entry;
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
