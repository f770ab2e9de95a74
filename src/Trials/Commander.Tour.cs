namespace Foothold.Trials;

/// <summary>
/// The first hour: what a new player is told to pay for while he is shown
/// around. All of it must be there, and nothing may take long.
/// </summary>
public sealed partial class Commander
{
    const int Patience = 10;

    /// <summary>Every step that costs something: what it was, what it took, and what was left.</summary>
    public List<string> Tour { get; } = [];

    /// <summary>Steps that a new player can't take at once.</summary>
    public List<string> Stuck { get; } = [];

    void TakeTour()
    {
        UnitKind soldier = realm.Unit(0, nation);
        UnitKind grenadier = realm.Unit(1, nation);
        UnitKind jumper = realm.Unit(3, nation);
        UnitKind tank = realm.Unit(10, nation);
        var ship = Me.Tree["ship_v2"][0]["spec_ship_id"].Int;
        Fill(1, soldier);
        Fill(2, grenadier);
        Step("build the first ship", "/ShipV2/UpgradeV2", ("spec_ship_id", ship));
        Step("give it its berth", "/Ship/SetArrangeV2", ("slot", 0), ("spec_ship_id", ship));
        Step("command centre to level 2", "/Building/Upgrade", ("bd_idx", Ids(Me.Of(exType.COM))[0]));
        Step("academy to level 2", "/Building/Upgrade", ("bd_idx", Ids(Me.Of(exType.ACA))[0]));
        Learn(jumper);
        Fill(3, jumper);
        Step("army room 2", "/UnitDeck/UpgradeCapacity", ("upgrade_to", 2));
        Fill(4, tank);
        // He wins it with his adjutant's help, loses everybody, and picks up half of the loot
        (string, object)[] place = [("story", 1), ("stage", 1)];
        Step("look at the first stage", "/Game/GetPveInfo", place);
        Embark();
        var loot = Enumerable.Range(0, 4).Select(i => ($"res_{i}", (object)(stages[0].Whole($"res_{i}") / 2)));
        Step("win it", "/Game/UpdatePveProgress", [.. place, .. missions.Select(mission => (mission, (object)"Y")), .. loot]);
        Arrivals.Add(Centre);
        if (!Has("parts", [("p0", 10), ("p1", 10), ("p9", 10)]))
            Stuck.Add("the first stage must bring ten of the parts 0, 1 and 9, or the tour goes round in circles");
        Step("refill all squads", "/UnitDeck/RestoreUnits");
        Build(exType.SCB);
        var target = Tables.SpyUnits.First(row => realm.Units[row.id] is var unit && unit.Nation != nation && unit.Nation != "C");
        Step("send the best agent", "/Spy/Espionage", ("spec_unit_id", target.id), ("spy_type", 1), ("spy_kind", SpyRow.Grades[^1]));
        Clock.Skip(target.spyA_t);
        Step("hear his report", "/Spy/Reward", ("spec_unit_id", target.id), ("spy_type", 1));
        Build(exType.DFB);
        Build(exType.DUB);
        Step("train the guards", Guard);
        Learn(soldier);
        Ask("/User/Tutorial", ("tutorial", "END_1"));
    }

    void Fill(int slot, UnitKind unit) =>
        Step(
            $"squad {slot}: {unit.Row.Text("name")}",
            "/UnitDeck/SetUnit_v2",
            ("slot", slot),
            ("spec_unit_id", unit.Id),
            ("add_count", Me.SquadOf(Tables.Unit(unit.Id)!))
        );

    void Learn(UnitKind unit) =>
        Step(
            $"{unit.Row.Text("name")} to level {Me.TechLevel(unit.Id) + 1}",
            "/Tech/Research",
            ("bd_idx", 0),
            ("spec_unit_id", unit.Id),
            ("tech_lv", Me.TechLevel(unit.Id) + 1)
        );

    void Build(exType kind)
    {
        var row = Tables.Orderable(nation).First(row => row.ex_type == kind);
        Step($"build: {realm.Buildings[row.id].Row.Text("name")}", () => Construct(row));
    }

    void Step(string what, string path, params (string, object)[] fields) => Step(what, () => Ask(path, fields));

    void Step(string what, Func<Json?> ask)
    {
        var before = Me.Resources;
        if (ask() is null)
            Stuck.Add($"{what} can't be paid");
        var wait = Me.Buildings.Where(building => building["act_state"].Int == ActState.Building).Select(Me.Left).DefaultIfEmpty(0).Max();
        if (wait > Patience)
            Stuck.Add($"{what} takes longer than {Patience} s");
        Clock.Skip(wait);
        Finish();
        var now = Me.Resources;
        Tour.Add(
            $"  {what, -34} pays {string.Join('/', before.Zip(now, (had, has) => had - has)), -22} waits {wait, 2} s   has {string.Join('/', now)}"
        );
    }
}
