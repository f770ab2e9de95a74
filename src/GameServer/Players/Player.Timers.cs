using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Everything that is over by itself once its time has come.</summary>
public sealed partial class Player
{
    const double Early = 2;
    static readonly string[] actionFields = ["act_state", "act_start", "act_end", "act_spec_id", "act_lv", "act_cnt", "cost_time_unit"];

    /// <summary>Starts a timed action. Its end is a whole second, never too early.</summary>
    public void Begin(Json building, int state, int specId, int level, int count, double seconds, int unitSeconds = 0)
    {
        var now = game.Clock.Second;
        building["act_state"] = state;
        building["act_start"] = now;
        building["act_end"] = now + (long)Math.Ceiling(seconds);
        building["act_spec_id"] = specId;
        building["act_lv"] = level;
        building["act_cnt"] = count;
        building["cost_time_unit"] = unitSeconds;
    }

    public static void End(Json building)
    {
        foreach (var field in actionFields)
            building[field] = 0;
    }

    /// <summary>Seconds until the running action ends.</summary>
    public int Left(Json building) => (int)Math.Max(0, Math.Ceiling(building["act_end"].Double - game.Clock.Now));

    /// <summary>Until when an action must have ended to be over when the game asks. Clocks differ a little.</summary>
    public double Deadline => game.Clock.Now + Early;

    /// <summary>Whether a running action may end: its time is up, or gems pay for what is left of it.</summary>
    public ResultCode MayEnd(Json building, Payment payment, Func<int, int> gems)
    {
        if (payment == Payment.AtOnce && Left(building) is > 0 and var left)
            return PayGems(gems(left));
        return building["act_end"].Double > Deadline ? ResultCode.ERR_NOT_ACT_END : ResultCode.RESULT_CODE_OK;
    }

    /// <summary>
    /// Finishes all building work whose time has come, and counts the guards who
    /// have. Nobody asks for it: the game does the same on its side.
    /// </summary>
    public void Settle() => Settle(game.Clock.Now);

    public void Settle(double until)
    {
        foreach (var building in Buildings)
            if (building["act_state"].Int == ActState.Building && building["act_end"].Double <= until)
            {
                FinishBuilding(building);
                AddNews("building", building["bd_idx"].Int);
            }
            else
                CountArrivals(building, until);
    }

    public void FinishBuilding(Json building)
    {
        if (building["act_lv"].Int > building["lv"].Int)
            Count(Deed.building_levels);
        if (building["act_lv"].Int > 0)
            building["lv"] = building["act_lv"].Int;
        End(building);
        building.Remove("_was");
        var row = Row(building);
        var level = building["lv"].Int;
        if (row.ex_type == exType.COM)
        {
            User["hq_lv"] = level;
            Reach(Deed.command_centre, level);
        }
        if (row.ex_type == exType.RES && level == 1)
            building["res_upd_time"] = game.Clock.Second;
        Learn(row.Experience(level));
        Grant(row.ex_type);
    }

    /// <summary>
    /// Academy, factory and naval base make units and ships known as they grow;
    /// a transport dock has its first cargo before it stands.
    /// </summary>
    public void Grant(exType kind)
    {
        if (kind == exType.TRD && Of(kind).Any() && tree["user_reward_transport"]["state"].Text.Length == 0)
        {
            OfferVoyage();
            AddNews("user_reward_transport", 0);
        }
        Know(kind);
    }

    /// <summary>Units and ships that are in reach with the buildings of a kind.</summary>
    void Know(exType kind)
    {
        var level = Level(kind);
        foreach (var unit in game.Tables.Units)
            if (unit.ComesWith(kind, level, Nation))
                KnowUnit(unit.id);
        foreach (var ship in game.Tables.Ships)
            if (ship.ComesWith(kind, level, Nation))
                KnowShip(ship.id);
    }

    public void KnowUnit(int unit, int level = 0)
    {
        if (Tech(unit) is not null)
            return;
        tree["tech_unit"].Add(NewTech(unit, level));
        AddNews("tech_unit", unit);
    }

    public void KnowShip(int ship, int level = 0)
    {
        if (Ship(ship) is not null)
            return;
        tree["ship_v2"].Add(NewShip(ship, level));
        AddNews("ship_v2", ship);
    }
}
