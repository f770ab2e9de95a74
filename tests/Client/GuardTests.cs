using System.Numerics;
using Foothold.Client;
using Xunit;
using static Foothold.Rules.BuildingId;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>The guards of a base, and how attackers react to them.</summary>
public sealed class GuardTests
{
    static List<UnitBattle> Guards =>
        [.. Foothold.Stage.World.Current.All<UnitBattle>().Where(unit => unit is { isDead: false, health.team: Health.Team.B })];

    [Fact]
    public void Guards_wait_at_their_post_fight_intruders_and_return()
    {
        using var range = new FiringRange($"{CommandCentre} 5 40 40, {GuardPost} 3 20 20 {Rifleman} 6");
        range.Play(10);
        Assert.Equal(6, Guards.Count);
        Assert.All(
            Guards,
            guard => Assert.InRange(Vector3.Distance(guard.Object.Position, FiringRange.Find(GuardPost).Object.Position), 0, 4)
        );
        // Guards look no farther than three times their range
        var far = range.Send(Rifleman, 1, 0, 20);
        far.SetFlareTarget(null, new(2, 0, 20), float.PositiveInfinity);
        far.isCompulsion = true;
        range.Until(() => far.isDead, "the end of somebody who comes alone", 40);
        range.Play(20);
        Assert.Equal(6, Guards.Count);
        Assert.All(
            Guards,
            guard => Assert.InRange(Vector3.Distance(guard.Object.Position, FiringRange.Find(GuardPost).Object.Position), 0, 5)
        );
    }

    [Fact]
    public void A_unit_attacking_a_building_turns_to_an_approaching_guard()
    {
        using var range = new FiringRange($"{GoldMine} 5 20 20");
        var man = range.Send(Rifleman, 5, 14, 20);
        range.Until(() => man.curState == UnitBattle.State.Attacking, "the first shot at the building");
        var guard = range.Send(Rifleman, 1, 14, 28, Health.Team.B);
        range.Until(() => man.targetHealth == guard.health || guard.isDead, "his reaction", 15);
        Assert.False(FiringRange.Find(GoldMine).hasDestroyed);
    }

    [Fact]
    public void Units_arriving_together_spread_out()
    {
        using var range = new FiringRange($"{GoldMine} 20 30 20");
        UnitBattle[] men = [.. Enumerable.Range(0, 12).Select(_ => range.Send(Rifleman, 1, 15, 20))];
        range.Until(() => men.All(man => man.curState == UnitBattle.State.Attacking || man.targetHealth is null), "all of them firing", 40);
        range.Play(3);
        var close = men.SelectMany((man, i) => men.Take(i).Select(other => Vector3.Distance(man.Object.Position, other.Object.Position)))
            .Count(distance => distance < 0.5f);
        Assert.InRange(close, 0, 2);
        Assert.All(men, man => Assert.NotEqual(UnitBattle.State.Moving, man.curState));
    }
}
