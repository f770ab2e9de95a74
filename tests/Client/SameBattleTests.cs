using Foothold.Client;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>A battle depends only on its random seed and its orders.</summary>
public sealed class SameBattleTests
{
    /// <summary>The seconds between orders. Whatever the frame rate, a frame ends with each of these intervals.</summary>
    const double Round = 0.2;
    const double Seconds = 40;
    const int Seed = 17;

    const string Base =
        "1 9 26 26, 25 2 14 22, 25 2 14 30, 26 2 20 18, 27 2 20 34, 28 2 30 26, 29 2 24 32, 16 2 18 26, 18 2 22 22, 24 2 30 34, 31 1 34 30, 32 1 34 24, 43 1 10 26, 44 1 11 23, 47 1 11 29, 49 1 12 26, 45 1 22 28";

    [Fact]
    public void A_battle_goes_the_same_way_at_any_frame_rate()
    {
        using var range = new FiringRange();
        var first = Fight(range, Seed, Clock.Step);
        Assert.Contains(first, line => line.Contains("falls"));
        Assert.Equal(first, Fight(range, Seed, Clock.Step));
        Assert.Equal(first, Fight(range, Seed, 0.1));
        Assert.Equal(first, Fight(range, Seed, 0.01, 0.05, 0.03, 0.11));
        Assert.NotEqual(first, Fight(range, Seed + 1, Clock.Step));
    }

    /// <summary>
    /// Plays the battle. Returns which units and buildings fell when and, once a second, everyone's exact health and position.
    /// </summary>
    static List<string> Fight(FiringRange range, int seed, params double[] frames)
    {
        var world = range.World;
        var log = new List<string>();
        var alive = new List<Health>();
        world.NextSeed = seed;
        range.Load(Base);
        Land(1, Rifleman, 12, 8, 22);
        Land(2, Medic, 3, 8, 24);
        Land(3, FlameTrooper, 5, 8, 28);
        Land(4, RocketSoldier, 4, 8, 30);
        Land(5, MortarTeam, 3, 8, 20);
        for (var (round, frame) = (1, 0); round <= Seconds / Round; round++)
        {
            for (var left = Round; left > 1e-9; left -= frames[frame++ % frames.Length])
                world.Advance(frames[frame % frames.Length]);
            if (round == 40)
                Land(6, LightTank, 3, 8, 26);
            if (round == 45)
                Land(7, BreakthroughTank, 1, 8, 32);
            if (round == 60)
                foreach (var unit in UnitBattle.unitList)
                    unit.SetFlareTarget(null, new(18, 0, 30), 5);
            for (var i = alive.Count - 1; i >= 0; i--)
            {
                if (!alive[i].hasDestroyed)
                    continue;
                log.Add($"{round} {alive[i].Object.Name} falls at {alive[i].Object.Position}");
                alive.RemoveAt(i);
            }
            foreach (var one in world.All<Health>())
                if (!one.hasDestroyed && !alive.Contains(one))
                    alive.Add(one);
            if (round % 5 == 0)
                log.Add(
                    $"{round} {string.Join(' ', alive.Select(one => $"{one.Object.Name} {one.GetHealth():R} {one.Object.Position:R}"))}"
                );
        }
        return log;
    }

    /// <summary>Sends a squad ashore by boat, as players do it.</summary>
    static void Land(int squad, int unit, int count, float x, float z)
    {
        var pool = UI_VillageMenu.instance!.poolUnits[squad] = new();
        pool.InitPool(TFGrid.GetUnitPrefab(unit)!, count, UnitBattle.unitContainner!, false);
        var boat = TFGrid.prefabLanding!.Make<UnitCreate>(UnitBattle.unitContainner);
        boat.unitHolder = new()
        {
            unitSpecId = unit,
            lv = 3,
            count = count,
            originalCount = count,
            uniqueIdBuilding = squad,
        };
        boat.Object.Position = new(x - 20, 0, z);
        boat.DropInit(new(x, 0, z), null);
    }
}
