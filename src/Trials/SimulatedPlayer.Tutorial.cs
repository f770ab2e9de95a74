namespace Foothold.Trials;

/// <summary>
/// The player's first hour, with everything that the tutorial asks for. All of it must be affordable, and nothing may take long.
/// </summary>
public sealed partial class SimulatedPlayer
{
    const int MaxWaitSeconds = 10;

    /// <summary>Everything that the tutorial asked the player to pay for: what it was, what it cost, and what was left.</summary>
    public List<string> Expenses { get; } = [];

    /// <summary>Steps that a new player can't do at once.</summary>
    public List<string> Stuck { get; } = [];

    void FinishTutorial()
    {
        foreach (var checkpoint in Tutorial.Checkpoints)
        {
            if (!checkpoint.IsOpen(Me))
                Stuck.Add($"the tutorial can't continue at {checkpoint.Step}: {nameof(FollowTutorial)} has left something out");
            FollowTutorial(checkpoint.Step);
        }
        Ask("/User/Tutorial", ("tutorial", Tutorial.Finished));
    }

    /// <summary>Does what the tutorial asks for between one checkpoint and the next.</summary>
    void FollowTutorial(string checkpoint)
    {
        switch (checkpoint)
        {
            case "9":
                FillSquad(1, Troops(0));
                break;
            case "14":
                FillSquad(2, Troops(1));
                break;
            case "18":
                Step("build the first ship", "/ShipV2/UpgradeV2", ("spec_ship_id", FirstShip));
                break;
            case "29":
                Step("give it its berth", "/Ship/SetArrangeV2", ("slot", 0), ("spec_ship_id", FirstShip));
                break;
            case "43":
                Step("command centre to level 2", "/Building/Upgrade", ("bd_idx", Ids(Me.Of(exType.COM))[0]));
                break;
            case "47":
                Step("academy to level 2", "/Building/Upgrade", ("bd_idx", Ids(Me.Of(exType.ACA))[0]));
                break;
            case "51":
                UpgradeUnit(Troops(2));
                break;
            case "63":
                FillSquad(3, Troops(2));
                break;
            case "67":
                Step("army room 2", "/UnitDeck/UpgradeCapacity", ("upgrade_to", 2));
                break;
            case "73":
                FillSquad(4, Troops(3));
                break;
            case "t53":
                WinFirstStage();
                break;
            case "r1":
                Step("refill all squads", "/UnitDeck/RestoreUnits");
                break;
            case "i60":
                Build(exType.SCB);
                break;
            case "i65":
                Step("send the best agent", "/Spy/Espionage", [.. FirstMission, ("spy_kind", SpyRow.Grades[^1])]);
                break;
            case "i76":
                Clock.Skip(FirstTarget.spyA_t);
                Step("hear the agent's report", "/Spy/Reward", FirstMission);
                break;
            case "d1":
                Build(exType.DFB);
                break;
            case "d11":
                Build(exType.DUB);
                break;
            case "d16":
                Step("train the guards", TrainGuards);
                break;
            case "u1":
                UpgradeUnit(Troops(0));
                break;
        }
    }

    UnitKind Troops(int squad) => balance.Units[Tutorial.Army(nation)[squad].Unit];

    int FirstShip => Me.Tree.Ships[0].ShipType;

    SpyRow FirstTarget => Tables.SpyUnits.First(row => balance.Units[row.id] is var unit && unit.Nation != nation && unit.Nation != "C");

    (string, object)[] FirstMission => [("spec_unit_id", FirstTarget.id), ("spy_type", 1)];

    /// <summary>Wins the first stage with the adjutant's help, loses all troops, and collects half of the loot.</summary>
    void WinFirstStage()
    {
        (string, object)[] place = [("story", 1), ("stage", 1)];
        Step("look at the first stage", "/Game/GetPveInfo", place);
        DispatchSquads();
        Clock.Skip(StageSeconds);
        var loot = Enumerable.Range(0, 4).Select(i => ($"res_{i}", (object)(stages[0].Whole($"res_{i}") / 2)));
        Step(
            "win it",
            "/Game/UpdatePveProgress",
            [.. place, .. CampaignRules.MissionFields.Select(mission => (mission, (object)"Y")), .. loot]
        );
        Arrivals.Add(Centre);
        if (!Tutorial.HasLoot(Me.Tree.Parts))
            Stuck.Add("the first stage brings too few parts, and the tutorial goes round in circles");
    }

    void FillSquad(int slot, UnitKind unit) =>
        Step(
            $"squad {slot}: {unit.Row.Text("name")}",
            "/UnitDeck/SetUnit_v2",
            ("slot", slot),
            ("spec_unit_id", unit.Id),
            ("add_count", Me.SquadOf(Tables.Unit(unit.Id)!))
        );

    void UpgradeUnit(UnitKind unit) =>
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
        Step($"build: {balance.Buildings[row.id].Row.Text("name")}", () => Construct(row));
    }

    void Step(string what, string path, params (string, object)[] fields) => Step(what, () => Ask(path, fields));

    void Step(string what, Func<Json?> ask)
    {
        var before = Me.Resources;
        if (ask() is null)
            Stuck.Add($"{what} can't be paid");
        var wait = Me.Buildings.Where(building => building.ActionState == ActState.Building).Select(Me.SecondsLeft).DefaultIfEmpty(0).Max();
        if (wait > MaxWaitSeconds)
            Stuck.Add($"{what} takes longer than {MaxWaitSeconds} s");
        Clock.Skip(wait);
        Finish();
        var now = Me.Resources;
        Expenses.Add(
            $"  {what, -34} pays {string.Join('/', before.Zip(now, (had, has) => had - has)), -22} waits {wait, 2} s   has {string.Join('/', now)}"
        );
    }
}
