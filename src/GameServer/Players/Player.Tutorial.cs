using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Where the tutorial continues.</summary>
public sealed partial class Player : INewPlayer
{
    public int SquadRoom => User.ArmyRoom;

    public void ResumeTutorial() => User["tutorial"] = Tutorial.Resume(User["tutorial"].Text, this);

    /// <summary>Whether the player has completed the tutorial, or skipped the rest.</summary>
    public bool IsTaught => Tutorial.IsOver(User["tutorial"].Text);

    /// <summary>
    /// Gives players who skip the tutorial what they would have at its end: full squads, and their first ship at its berth.
    /// </summary>
    public void CompleteArmy()
    {
        var deck = Tree.Army;
        var known = Tree.Units.Where(tech => tech.TechLevel > 0).Select(tech => game.Tables.Unit(tech.UnitType)!).ToArray();
        for (var squad = 1; squad <= Squads; squad++)
        {
            if (deck[$"id{squad}"].Int < 0)
                deck[$"id{squad}"] = (Array.Find(known, unit => !HasSquad(unit.id)) ?? known[0]).id;
            deck[$"n{squad}"] = SquadOf(game.Tables.Unit(deck[$"id{squad}"].Int)!) - CountFighting(squad);
        }
        var ship = Tree.Ships.First();
        ship.Level = Math.Max(1, ship.Level);
        OpenSlots(ship);
        AssignBerth(ship.ShipType);
    }

    public bool HasSquad(int unit) => Enumerable.Range(1, Squads).Any(squad => Tree.Army[$"id{squad}"].Int == unit);
}
