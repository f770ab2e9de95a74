using Xunit;

namespace Foothold.Tests;

/// <summary>People and guns against each other.</summary>
[Collection("client")]
public sealed class FightTests
{
    const int GoldMine = 16, Rifleman = 0, LightTank = 10, Watchtower = 25, Sapper = 5, MineRoller = 19, BlastMine = 43;

    [Fact]
    public void A_rifleman_walks_up_to_a_house_and_shoots_it_down()
    {
        using var range = new Range($"{GoldMine} 1 20 20");
        var mine = Range.The(GoldMine);
        var man = range.Send(Rifleman, 1, 5, 20);
        range.Until(() => mine.hp < mine.maxHp, "the first hit", 20);
        Assert.InRange(System.Numerics.Vector3.Distance(man.Object.Position, mine.Object.Position), 2, man.atkMaxRange + 1.5f);
        var (before, seconds) = (mine.hp, 15.0);
        range.Play(seconds);
        // What the table says it does in a second
        var pace = (before - mine.hp) / seconds / man.health.toSteel;
        Assert.InRange(pace, man.spec!.dps[0] * 0.9, man.spec.dps[0] * 1.1);
    }

    [Theory]
    [InlineData(Sapper)]
    [InlineData(MineRoller)]
    public void Specialists_clear_mines_before_they_step_on_them(int unit)
    {
        using var range = new Range($"{BlastMine} 1 14 20, {GoldMine} 5 24 20");
        var (mine, one) = (Range.The(BlastMine), range.Send(unit, 3, 5, 20));
        range.Until(() => mine.hasDestroyed, "the end of the mine", 40);
        Assert.Equal(0, mine.hp);
        Assert.InRange(one.Object.Position.X, 5, 12);
    }

    [Fact]
    public void A_tower_and_a_tank_fight_until_one_of_them_is_gone()
    {
        using var range = new Range($"{Watchtower} 1 20 20");
        var tower = Range.The(Watchtower);
        var tank = range.Send(LightTank, 5, 5, 20);
        range.Until(() => tower.hasDestroyed || tank.isDead, "an end", 90);
        Assert.True(tower.hasDestroyed, "A tank of the fifth level beats a tower of the first");
        Assert.InRange(tank.hpPercentage, 0.1f, 0.99f);
    }
}
