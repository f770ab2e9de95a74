using Foothold.Rules;
using Xunit;
using static Foothold.Rules.UnitId;

namespace Foothold.Tests;

/// <summary>Agents investigating foreign units.</summary>
public sealed class SpyTests : IDisposable
{
    const int GaldrianShip = 8;

    // The server's answers to requests that come too early
    const int Busy = 400;
    const int NotBack = 408;
    readonly TestServer server = new();
    readonly TestPlayer player;

    public SpyTests() => player = server.NewPlayer();

    public void Dispose()
    {
        server.Dispose();
        Assert.DoesNotContain(server.Failures, failure => failure.Contains("Exception"));
    }

    SpyRow File => server.Host.Game.Tables.SpyUnits[GaldrianRifleman];

    int Send(int unit = GaldrianRifleman, string kind = "A", int type = 1) =>
        player.Do("/Spy/Espionage", ("spec_unit_id", unit), ("spy_type", type), ("spy_kind", kind));

    int Collect() => player.Do("/Spy/Reward", ("spec_unit_id", GaldrianRifleman), ("spy_type", 1));

    void BuildOffice(int level) =>
        server.Change(
            player,
            known =>
            {
                var row = server.Host.Game.Tables.Buildings.First(row => row.ex_type == exType.SCB);
                known.Buildings.Add(known.NewBuilding(known.NewIndex(), row.id, level, 30, 30));
                known.User.FreeGems = 1000;
            }
        );

    [Fact]
    public void Missions_earn_points_until_the_foreign_unit_is_unlocked()
    {
        Assert.Equal(502, Send());
        BuildOffice(1);
        var gems = 1000;
        var gold = player.User.Gold;
        for (var points = 0; points < File.spy_point; )
        {
            var grade = points == 0 ? 0 : 2;
            Assert.Equal(0, Send(kind: SpyRow.Grades[grade]));
            if (grade == 0)
                gold -= File.spyC_gold;
            else
                gems -= File.spyA_dia;
            Assert.Equal((gold, gems), (player.User.Gold, player.User.FreeGems));
            Assert.Equal(Busy, Send());
            if (grade == 0)
                Assert.Equal(NotBack, Collect());
            server.Host.Game.Clock.Skip(File.By(grade).Seconds);
            var supplies = server.Saved(player).UpgradeParts.Sum(part => part.Int);
            var order = player.Body(("spec_unit_id", GaldrianRifleman), ("spy_type", 1));
            Assert.Equal(player.Send("/Spy/Reward", order), player.Send("/Spy/Reward", order));
            Assert.Equal(Busy, Collect());
            var file = Assert.Single(server.Saved(player).SpyFiles);
            Assert.Equal(Math.Min(File.spy_point, points + File.By(grade).Points), points = file.SpyPoints);
            Assert.Equal(file["reward_slot_2_amount"].Int, server.Saved(player).UpgradeParts.Sum(part => part.Int) - supplies);
            Assert.Equal(points < File.spy_point ? "W" : "E", file.SpyState);
        }
        Assert.Contains(server.Saved(player).Units, tech => tech.UnitType == GaldrianRifleman && tech.TechLevel == 0);
        Assert.Equal(504, Send());
        Assert.Equal(gems, player.User.FreeGems);
    }

    [Theory]
    [InlineData(0, "C", 1, 418)]
    [InlineData(GaldrianRifleman, "S", 1, 418)]
    [InlineData(GaldrianRifleman, "C", 3, 418)]
    [InlineData(9999, "C", 2, 418)]
    [InlineData(GaldrianShip, "C", 7, 418)]
    public void Missions_against_own_or_unknown_units_are_refused(int unit, string kind, int type, int refusal)
    {
        BuildOffice(1);
        Assert.Equal(refusal, Send(unit, kind, type));
    }

    [Fact]
    public void A_returned_agent_is_announced_once()
    {
        BuildOffice(1);
        Assert.Equal(0, Send());
        Login();
        Assert.False(player.Tree["toast"]["Toast_SpyReturn"].Bool);
        server.Host.Game.Clock.Skip(File.spyA_t);
        Login();
        Assert.True(player.Tree["toast"]["Toast_SpyReturn"].Bool);
        Login();
        Assert.False(player.Tree["toast"]["Toast_SpyReturn"].Bool);

        void Login() => player.Login("U", player.User.Nick);
    }
}
