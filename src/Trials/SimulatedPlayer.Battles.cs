using System.Globalization;
using Foothold.GameServer;

namespace Foothold.Trials;

/// <summary>
/// The player's battles. The server fights them the way it fights raids on players: with the attacker's own army, against the whole
/// base.
/// </summary>
public sealed partial class SimulatedPlayer
{
    /// <summary>The seconds that a campaign battle lasts at most. The game itself sets no limit.</summary>
    const double StageSeconds = 240;

    /// <summary>The level of the player's command centre on winning each campaign stage.</summary>
    public List<int> Arrivals { get; } = [];

    /// <summary>The level of the player's command centre when fighting a stage. Stages are counted from 0.</summary>
    public int CentreAt(int stage) => stage < Arrivals.Count ? Arrivals[stage] : Centre;

    /// <summary>The gold from each raid that was won, as a fraction of the command centre's value.</summary>
    public List<double> Loot { get; } = [];

    /// <summary>The newest available unit for a squad.</summary>
    UnitKind Choose(int slot) =>
        Army.Plans["mixed"][slot - 1]
            .Select(id => balance.Unit(id, nation))
            .Where(unit => Me.TechLevel(unit.Id) > 0)
            .MaxBy(unit => unit.Needs[0])
        ?? balance.Unit(UnitId.Rifleman, nation);

    /// <summary>Replaces missing soldiers, as far as the gold goes.</summary>
    void RefillSquads()
    {
        for (var slot = 1; slot <= Me.Squads; slot++)
        {
            var unit = Tables.Unit(Choose(slot).Id)!;
            var held = Held("unit_deck", $"id{slot}") == unit.id ? Held("unit_deck", $"n{slot}") : 0;
            var count = Math.Min(Me.SquadOf(unit) - held, (int)(Gold / Me.TrainCost(unit, 1)));
            if (count > 0)
                Ask("/UnitDeck/SetUnit_v2", ("slot", slot), ("spec_unit_id", unit.id), ("add_count", count));
        }
    }

    /// <summary>Sends all squads into battle, and returns them in the form of a battle's report.</summary>
    Json DispatchSquads()
    {
        var squads = Json.NewArray();
        for (var slot = 1; slot <= Me.Squads; slot++)
        {
            var unit = Held("unit_deck", $"id{slot}");
            var count = Held("unit_deck", $"n{slot}");
            if (count < 1)
                continue;
            Ask("/UnitDeck/Dispatch", ("slot", slot), ("spec_unit_id", unit), ("unit_cnt", count));
            var squad = Json.NewObject();
            squad["slot"] = slot;
            squad["id"] = unit;
            squad.Sent = count;
            squads.Add(squad);
        }
        return squads;
    }

    Fields FightBattle(Player defender, double seconds)
    {
        var fight = new Fight(Tables, Me, defender, DispatchSquads(), dice);
        fight.Play(seconds);
        Wait(seconds);
        return fight.Report();
    }

    void Raid()
    {
        RefillSquads();
        if (Ask("/Pvp/FindOpposite") is not { } found || found["found_user"].Text != "Y")
            return;
        var target = found.Opponent.User.Account;
        Ask("/Pvp/StartBattle", ("tar_account_idx", target));
        var report = FightBattle(server.Game.Players.Peek(target)!, BattleRules.MaxSeconds);
        stars.Add(report.Int("star_cnt"));
        var before = Gold;
        var worth = balance.Worth(0, Centre);
        string[] reportFields =
        [
            "star_cnt",
            "live_unit_json_v2",
            "bld_destroy_amount",
            "bld_plunder_amount",
            "plunder_res_0",
            "plunder_res_1",
            "plunder_res_2",
            "plunder_res_3",
        ];
        var results = reportFields.Select(field => (field, (object)report.Text(field)));
        var answer = Ask("/Pvp_v3/FinishBattle_v3", [("tar_account_idx", target), .. results])!;
        Raids.Add(
            new(
                report.Int("star_cnt"),
                LayoutOf(found.Opponent),
                found["winDeltaScore"].Int,
                -found["loseDeltaScore"].Int,
                FindUseless(answer)
            )
        );
        // Full stores would distort the loot figures
        if (report.Int("star_cnt") > 0 && Gold < Me.Caps()[0])
            Loot.Add((Gold - before) / worth);
    }

    /// <summary>Fights the next campaign stage, unless that is meant for higher command centres.</summary>
    bool FightStage()
    {
        if (Arrivals.Count >= stages.Count)
            return false;
        var row = stages[Arrivals.Count];
        if (row.Whole("LV") > Centre)
            return false;
        RefillSquads();
        (string, object)[] place = [("story", row.Whole("campaign")), ("stage", row.Whole("stage"))];
        Ask("/Game/GetPveInfo", place);
        var host = server.Game.Campaign.Host(row.Text("id"), Me);
        var report = FightBattle(host, StageSeconds);
        var claim = new BattleClaim(Tables, host, report);
        var won = CampaignRules.MissionFields.ToDictionary(
            mission => mission,
            mission => IsMet(Tables.Missions[row.Text(mission)], host, report, claim.Destroyed)
        );
        var loot = Enumerable.Range(0, 4).Select(i => ($"res_{i}", (object)(row.Whole($"res_{i}") * claim.Destroyed / 100)));
        var results = won.Select(one => (one.Key, (object)(one.Value ? "Y" : "N")));
        Ask("/Game/UpdatePveProgress", [.. place, .. results, .. loot, ("live_unit_json_v2", report.Text("live_unit_json_v2"))]);
        if (won.ContainsValue(true))
            Arrivals.Add(Centre);
        stars.Add(won.Values.Count(isMet => isMet));
        return true;
    }

    /// <summary>
    /// Whether one of a stage's missions was completed. Guards aren't counted individually: they are assumed to fall with half of
    /// what they guard.
    /// </summary>
    static bool IsMet(Json mission, Player host, Fields report, int destroyed)
    {
        if (mission["target"].Text == "ALL")
            return destroyed >= 100 * (mission["condition"].Text == "KILL_UNIT" ? 0.5 : mission["need_val_rate"].Double);
        int[] kinds = [.. mission["target"].Text.Split(',').Select(kind => int.Parse(kind, CultureInfo.InvariantCulture))];
        var needed = mission["need_val"].Int is > 0 and var some
            ? some
            : host.Buildings.Count(building => kinds.Contains(building.BuildingType));
        return Json.Parse(report.Text("bld_destroy_amount")).Where(kind => kinds.Contains(kind["id"].Int)).Sum(kind => kind["cnt"].Int)
            >= needed;
    }
}
