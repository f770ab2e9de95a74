using System.Globalization;
using System.Numerics;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// A raid that nobody sits before: the army of a made-up neighbour against a base. It goes by the numbers that the player's own
/// battles go by, and is written down as the game writes those, so that he can watch it. He waits for it while he signs in, so what
/// runs most often is compiled well the first time.
/// </summary>
sealed partial class Fight
{
    const double Step = 0.1;
    const double Boat = Fighting.BoatSeconds + Fighting.RampSteps * Fighting.Ramp;

    /// <summary>So often a raider looks whether he gets anywhere. Who doesn't goes home.</summary>
    const double Patience = 15;

    /// <summary>The part of the base that must fall meanwhile.</summary>
    const double Progress = 0.012;

    /// <summary>What a medic does at a place.</summary>
    readonly record struct Help(Vector3 Place, float Reach, float Amount, double Next, double End);

    readonly GameTables tables;
    readonly Random dice;
    readonly Ground ground = new();
    readonly List<House> houses = [];

    /// <summary>Those that do something: they shoot, lie in wait or hold loot.</summary>
    readonly List<House> busy = [];
    readonly List<Fighter> men = [];
    readonly List<Fighter> guards = [];
    readonly Queue<(double Time, Vector3 Place)> boats = [];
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

    /// <param name="squads">Who is sent: "slot", "id" and how many as "ori".</param>
    public Fight(GameTables tables, Player attacker, Player defender, Json squads, Random dice)
    {
        this.tables = tables;
        navalGun = new(tables.Skills[NavalGun]);
        this.dice = dice;
        league = attacker.LeagueGrade;
        medals = defender.User["match_score"].Int;
        nations = (attacker.Nation, defender.Nation);
        foreach (var record in defender.Buildings)
            Put(defender, record);
        Stock = Hide(attacker, defender);
        foreach (var thing in defender.Tree["user_vill_obj"])
            WriteBirth(tables.Buildings[thing["id"].Int], thing["lv"].Int, new(thing["x"].Int, 0, thing["z"].Int), number++);
        busy.AddRange(houses.Where(house => house.HasGun || house.IsMine || house.Loot is not null || house.Repair > 0));
        all = houses.Where(house => house.Level > 0).Sum(house => BattleClaim.Weight(house.Row));
        foreach (var post in defender.Of(exType.DUB))
            Post(defender, post);
        Anchor(attacker);
        Embark(attacker, squads);
    }

    /// <summary>What there was to take, by resource.</summary>
    public int[] Stock { get; }

    void Put(Player defender, Json record)
    {
        var row = defender.Row(record);
        var level = record["lv"].Int;
        var place = new Vector3(record["pos_x"].Int, 0, record["pos_z"].Int);
        if (row.ex_type == exType.BAR)
        {
            var (x, z) = FixedPlaces.Of(exType.BAR)[0];
            place = new(x, 0, z);
        }
        var isArmed = record["act_state"].Int == ActState.Idle;
        var outfit = new Outfit(row, status => defender.Worn(record, "eq", status));
        houses.Add(new(row, level, record["bd_idx"].Int, place, number, isArmed, outfit));
        WriteBirth(row, level, place, number++);
        if (row.ex_type is not (exType.MIN or exType.DFO))
            ground.Wall(row.cells, place, true);
    }

    int[] Hide(Player attacker, Player defender)
    {
        var loot = Loot.OfRaid(
            [.. defender.Buildings.Select(one => new Loot.Holder(defender.Row(one), one["lv"].Int, defender.Produced(one)))],
            defender.Resources,
            attacker.User["hq_lv"].Int,
            tables.Steal
        );
        foreach (var part in loot.Parts)
            if (part.Amounts.Sum() > 0)
                houses[part.At].Loot = [.. part.Amounts];
        return loot.Pool;
    }

    Vector3 Aside(float most) => new(most * (2 * dice.NextSingle() - 1), 0, most * (2 * dice.NextSingle() - 1));

    /// <param name="seconds">How long it lasts at most.</param>
    public void Play(double seconds = Fighting.Seconds)
    {
        var look = Boat + 3 * Patience;
        var left = HealthOf(houses);
        var end = 0.0;
        var whole = left;
        while (clock < seconds && (end == 0 || clock < end))
        {
            clock += Step;
            while (boats.TryPeek(out var boat) && boat.Time <= clock)
                WriteBoat(boats.Dequeue().Place);
            foreach (var man in men)
                Act(man);
            foreach (var guard in guards)
                Act(guard);
            foreach (var house in busy)
                Act(house);
            Heal();
            Bombard();
            if (clock >= look)
            {
                var now = HealthOf(houses);
                isWithdrawing |= left - now < Progress * whole;
                look = clock + Patience;
                left = now;
            }
            if (end == 0 && (!men.Exists(man => man.Lives) || !houses.Exists(house => house.IsTarget)))
                end = clock + Fighting.EndSeconds;
        }
        Write(new() { recordType = RecordType.RECORD_END });
    }

    static double HealthOf(List<House> houses) => houses.Sum(house => Math.Max(0, house.Health));

    /// <summary>The report, in the words of a player's game.</summary>
    public Fields Tell()
    {
        var kinds = Json.NewArray();
        var mines = Json.NewArray();
        var squads = Json.NewArray();
        foreach (var (row, count) in fallen)
            kinds.Add(Entry(("id", row), ("cnt", count)));
        foreach (var house in houses)
            if (house.Row.ex_type == exType.RES && house.Taken > 0)
                mines.Add(Entry(("id", house.Index), ("plunder", house.Taken)));
        foreach (var squad in men.GroupBy(man => man.Slot))
            squads.Add(
                Entry(
                    ("slot", squad.Key),
                    ("id", squad.First().Row.id),
                    ("ori", squad.Count()),
                    ("live", squad.Count(man => man.Health > 0))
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
                taken[i] - houses.Where(house => house.Row.ex_type == exType.RES && house.Row.resType == i).Sum(house => house.Taken)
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
