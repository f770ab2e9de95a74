using Foothold.GameServer;

namespace Foothold.Trials;

/// <summary>The player's defences, and how they do when the player is away.</summary>
public sealed partial class SimulatedPlayer
{
    /// <summary>The dice for raids on the player. They have their own, so that these raids change nothing else.</summary>
    readonly Random raidDice;

    /// <summary>How many cells in front of the command centre the guns stand. Everybody has their own idea of that.</summary>
    readonly int front;

    static bool IsDefence(BuildingRow row) => row.ex_type is exType.DFB or exType.DUB or exType.MIN;

    /// <summary>Whether the player builds more of these, if possible.</summary>
    bool WantsToBuild(BuildingRow row) =>
        row.ex_type != exType.DFO
        && (
            !IsDefence(row)
            || habit switch
            {
                Habit.Careless => false,
                Habit.Hasty => Me.Buildings.Count(one => one.BuildingType == row.id) < row.refCount.At(Centre - 2),
                _ => true,
            }
        );

    bool WantsToUpgrade(BuildingRow row) => habit is not (Habit.Hasty or Habit.Careless) || !IsDefence(row);

    /// <summary>
    /// Lets each neighbour who may come tonight raid the base as it is, and returns their stars. The base isn't changed. The raids that
    /// the server really sends are too few to judge by.
    /// </summary>
    IEnumerable<int> Defend()
    {
        if (Centre < Neighbours.FirstRaidedCentre || Evenings.Count >= Report.Days)
            yield break;
        var neighbours = server.Game.Neighbours;
        foreach (var raider in neighbours.Raiders(Me).Select(server.Game.Players.Peek).OfType<Player>())
        {
            var fight = new Fight(Tables, raider, Me, neighbours.Squads(raider, Me), raidDice);
            fight.Play();
            yield return fight.Report().Int("star_cnt");
        }
    }

    /// <summary>
    /// Places a building near the command centre: guns and guards on the side of the beach, mines farther out, and everything else
    /// around it.
    /// </summary>
    Json? Construct(BuildingRow row)
    {
        var ahead = row.ex_type switch
        {
            exType.DFB or exType.DUB => front,
            exType.MIN => 2 * front,
            _ => 0,
        };
        var (middleX, middleZ) = (Headquarters.CellX - ahead, Headquarters.CellZ);
        var places =
            from x in Enumerable.Range(0, Footprint.Field)
            from z in Enumerable.Range(0, Footprint.Field)
            orderby Math.Max(Math.Abs(x - middleX), Math.Abs(z - middleZ))
            where Me.IsFree(row.id, x, z)
            select (X: x, Z: z);
        var place = FixedPlaces.Of(row.ex_type).Length > 0 ? default : places.First();
        return Ask("/Building/Construct", ("spec_bld_id", row.id), ("pos_x", place.X), ("pos_z", place.Z));
    }
}
