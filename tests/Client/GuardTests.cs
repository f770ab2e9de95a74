using System.Numerics;
using Foothold.Client;
using Xunit;

namespace Foothold.Tests;

/// <summary>Those who defend a base, and how attackers answer them.</summary>
public sealed class GuardTests
{
    const int CommandCentre = 1;
    const int GoldMine = 16;
    const int GuardPost = 45;
    const int Rifleman = 0;

    static List<UnitBattle> Guards =>
        [.. Foothold.Stage.World.Current.All<UnitBattle>().Where(unit => unit is { isDead: false, health.team: Health.Team.B })];

    [Fact]
    public void Guards_wait_at_their_post_fight_who_comes_near_and_go_back()
    {
        using var range = new Range($"{CommandCentre} 5 40 40, {GuardPost} 3 20 20 {Rifleman} 6");
        range.Play(10);
        Assert.Equal(6, Guards.Count);
        Assert.All(Guards, guard => Assert.InRange(Vector3.Distance(guard.Object.Position, Range.The(GuardPost).Object.Position), 0, 4));
        // Three ranges are as far as they look
        var far = range.Send(Rifleman, 1, 0, 20);
        far.SetFlareTarget(null, new(2, 0, 20), float.PositiveInfinity);
        far.isCompulsion = true;
        range.Until(() => far.isDead, "the end of somebody who comes alone", 40);
        range.Play(20);
        Assert.Equal(6, Guards.Count);
        Assert.All(Guards, guard => Assert.InRange(Vector3.Distance(guard.Object.Position, Range.The(GuardPost).Object.Position), 0, 5));
    }

    [Fact]
    public void Who_shoots_at_a_house_turns_to_the_guard_who_comes()
    {
        using var range = new Range($"{GoldMine} 5 20 20");
        var man = range.Send(Rifleman, 5, 14, 20);
        range.Until(() => man.curState == UnitBattle.State.Attacking, "the first shot at the house");
        var guard = range.Send(Rifleman, 1, 14, 28, Health.Team.B);
        range.Until(() => man.targetHealth == guard.health || guard.isDead, "his answer", 15);
        Assert.False(Range.The(GoldMine).hasDestroyed);
    }

    [Fact]
    public void Who_comes_together_doesnt_stand_in_one_heap()
    {
        using var range = new Range($"{GoldMine} 20 30 20");
        UnitBattle[] men = [.. Enumerable.Range(0, 12).Select(_ => range.Send(Rifleman, 1, 15, 20))];
        range.Until(() => men.All(man => man.curState == UnitBattle.State.Attacking || man.targetHealth is null), "all of them firing", 40);
        range.Play(3);
        var close = men.SelectMany((man, i) => men.Take(i).Select(other => Vector3.Distance(man.Object.Position, other.Object.Position)))
            .Count(distance => distance < 0.5f);
        Assert.InRange(close, 0, 2);
        Assert.All(men, man => Assert.NotEqual(UnitBattle.State.Moving, man.curState));
    }
}
