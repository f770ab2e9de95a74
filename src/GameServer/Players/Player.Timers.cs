using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Everything that finishes on its own when its time is up.</summary>
public sealed partial class Player
{
    const double EarlySeconds = 2;
    static readonly string[] actionFields = ["act_state", "act_start", "act_end", "act_spec_id", "act_lv", "act_cnt", "cost_time_unit"];

    /// <summary>Starts a timed action. It always ends on a whole second, and never too early.</summary>
    public void BeginAction(Json building, int state, int specId, int level, int count, double seconds, int unitSeconds = 0)
    {
        var now = game.Clock.Second;
        building.ActionState = state;
        building.ActionStart = now;
        building.ActionEnd = now + (long)Math.Ceiling(seconds);
        building.ActionTarget = specId;
        building.ActionLevel = level;
        building.ActionCount = count;
        building.SecondsPerUnit = unitSeconds;
    }

    public static void EndAction(Json building)
    {
        foreach (var field in actionFields)
            building[field] = 0;
    }

    /// <summary>Returns the seconds until the running action ends.</summary>
    public int SecondsLeft(Json building) => (int)Math.Max(0, Math.Ceiling(building.ActionEnd - game.Clock.Now));

    /// <summary>Actions ending before this moment will be over when the game asks. The clocks differ slightly.</summary>
    public double Deadline => game.Clock.Now + EarlySeconds;

    /// <summary>Whether an action may finish: its time is up, or gems pay for the rest.</summary>
    public ResultCode MayEnd(Json building, Payment payment, Func<int, int> gems)
    {
        if (payment == Payment.AtOnce && SecondsLeft(building) is > 0 and var left)
            return PayGems(gems(left));
        return building.ActionEnd > Deadline ? ResultCode.ERR_NOT_ACT_END : ResultCode.RESULT_CODE_OK;
    }

    /// <summary>
    /// Finishes all building work whose time is up, and counts the guards who have arrived and what the mines have produced. This
    /// needs no request: the game does the same on its side. Letters that have expired are removed.
    /// </summary>
    public void Settle()
    {
        Settle(game.Clock.Now);
        RemoveExpired();
    }

    /// <summary>Brings the base to the state that it has, or had, at this time.</summary>
    public void Settle(double until)
    {
        foreach (var building in Buildings)
        {
            if (BeginsNow(building))
                AddNews("building", building.UniqueId);
            if (CountArrivals(building, until))
                AddNews("building", building.UniqueId);
        }
        var finished = Buildings.Where(building => building.ActionState == ActState.Building && building.ActionEnd <= until);
        foreach (var building in finished.OrderBy(building => building.ActionEnd).ToArray())
        {
            CountOutput(building.ActionEnd);
            FinishBuilding(building);
            AddNews("building", building.UniqueId);
            AddNews("built", building.UniqueId);
        }
        CountOutput(until);
        foreach (var file in tree.SpyFiles)
            BeginNow(file, "spy_s_dt", "spy_e_dt");
    }

    /// <summary>
    /// Lets work that begins in the future begin now. It was started while the machine's clock was ahead, and would otherwise
    /// wait for that time.
    /// </summary>
    /// <returns>Whether anything has changed.</returns>
    bool BeginsNow(Json building)
    {
        // Guards who have already arrived are counted from the beginning of their training
        if (building.ActionState == ActState.Training)
            return BeginNow(building, "act_start", "act_end", "res_upd_time");
        var isLate = BeginNow(building, "act_start", "act_end");
        return BeginNow(building, "res_upd_time") || isLate;
    }

    /// <param name="others">Times that keep their distance from the beginning.</param>
    bool BeginNow(Json record, string begin, params ReadOnlySpan<string> others)
    {
        var ahead = record[begin].Long - game.Clock.Second;
        if (ahead <= EarlySeconds)
            return false;
        record[begin] = game.Clock.Second;
        foreach (var field in others)
            record[field] = record[field].Long - ahead;
        return true;
    }

    public void FinishBuilding(Json building)
    {
        if (building.ActionLevel > building.Level)
            Count(Deed.building_levels);
        if (building.ActionLevel > 0)
            building.Level = building.ActionLevel;
        EndAction(building);
        building.FormerType = null;
        var row = Row(building);
        var level = building.Level;
        if (row.ex_type == exType.COM)
        {
            User.CentreLevel = level;
            Reach(Deed.command_centre, level);
        }
        GainExperience(row.Experience(level));
        UnlockFor(row.ex_type);
    }

    /// <summary>
    /// Upgrading the academy, the factory and the naval base unlocks units and ships; a transport dock has its first cargo
    /// before it is finished.
    /// </summary>
    public void UnlockFor(exType kind)
    {
        if (kind == exType.TRD && Of(kind).Any() && tree.Cargo["state"].Text.Length == 0)
        {
            OfferVoyage();
            AddNews("user_reward_transport", 0);
        }
        UnlockReachable(kind);
    }

    /// <summary>Unlocks the units and ships that are available with buildings of this kind.</summary>
    void UnlockReachable(exType kind)
    {
        var level = Level(kind);
        foreach (var unit in game.Tables.Units)
            if (unit.IsUnlockedBy(kind, level, Nation))
                UnlockUnit(unit.id);
        foreach (var ship in game.Tables.Ships)
            if (ship.IsUnlockedBy(kind, level, Nation))
                UnlockShip(ship.id);
    }

    public void UnlockUnit(int unit, int level = 0)
    {
        if (Tech(unit) is not null)
            return;
        tree.Units.Add(NewTech(unit, level));
        AddNews("tech_unit", unit);
    }

    public void UnlockShip(int ship, int level = 0)
    {
        if (Ship(ship) is not null)
            return;
        tree.Ships.Add(NewShip(ship, level));
        AddNews("ship_v2", ship);
    }
}
