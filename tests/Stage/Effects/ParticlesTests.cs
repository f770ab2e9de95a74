using Foothold.Stage;
using Xunit;

namespace Foothold.Tests.Effects;

public sealed class ParticlesTests : IDisposable
{
    readonly World world = new(new Clock(new ManualClock(DateTimeOffset.UnixEpoch)));

    public void Dispose() => world.Dispose();

    Particles Make(Action<Particles> set)
    {
        var made = new SceneObject("smoke").Add(set);
        world.Advance(0);
        return made;
    }

    void Pass(double seconds)
    {
        for (var i = 0; i < Math.Round(seconds * 10); i++)
            world.Advance(0.1);
    }

    public static TheoryData<string, Action<Particles>, int, int> Courses =>
        new()
        {
            // Particle systems that run for 1 s with particles that live 1 s: how many there are after 0.5 s and after 1.5 s
            { "one blast", p => p.Burst = 1, 1, 0 },
            { "a rate", p => p.Rate = 20, 10, 10 },
            {
                "a loop",
                p =>
                {
                    p.Rate = 20;
                    p.Loops = true;
                },
                10,
                20
            },
            {
                "no more than so many",
                p =>
                {
                    p.Rate = 20;
                    p.MaxCount = 4;
                },
                4,
                0
            },
            {
                "nothing given off",
                p =>
                {
                    p.Rate = 20;
                    p.Burst = 5;
                    p.Emits = false;
                },
                0,
                0
            },
            {
                "not asked to play",
                p =>
                {
                    p.Rate = 20;
                    p.PlaysByItself = false;
                },
                0,
                0
            },
            {
                "at half speed",
                p =>
                {
                    p.Rate = 20;
                    p.Pace = 0.5f;
                },
                5,
                15
            },
        };

    [Theory]
    [MemberData(nameof(Courses))]
    public void They_come_and_go(string course, Action<Particles> set, int early, int late)
    {
        var smoke = Make(set);
        Pass(0.5);
        Assert.True(early == smoke.Count, $"{course}: {smoke.Count} early");
        Pass(1);
        Assert.True(late == smoke.Count, $"{course}: {smoke.Count} late");
        Pass(3);
        Assert.Equal(smoke.Loops, smoke.IsAlive);
    }

    [Fact]
    public void Stopping_lets_the_last_ones_live()
    {
        var smoke = Make(p =>
        {
            p.Rate = 20;
            p.Loops = true;
            p.Life = 0.5f;
        });
        Pass(1);
        smoke.Stop();
        Assert.True(smoke.IsAlive);
        Pass(smoke.LongestLife + 0.1);
        Assert.False(smoke.IsAlive);
        smoke.Restart();
        Pass(0.2);
        Assert.Equal(4, smoke.Count);
        smoke.Object.Active = false;
        Assert.Equal(0, smoke.Count);
        smoke.Object.Active = true;
        Pass(0.2);
        Assert.Equal(4, smoke.Count);
    }

    [Fact]
    public void Real_time_goes_on_while_the_game_stands_still()
    {
        var sparkle = Make(p =>
        {
            p.Rate = 20;
            p.Loops = true;
        });
        world.Clock.Scale = 0;
        Pass(0.5);
        Assert.Equal(0, sparkle.Count);
        sparkle.Pace = 1 / world.Clock.Scale;
        Pass(0.5);
        Assert.Equal(10, sparkle.Count);
    }

    [Fact]
    public void A_trail_is_as_dense_as_the_way_is_long()
    {
        var rocket = Make(p =>
        {
            p.RatePerUnit = 5;
            p.Loops = true;
            p.Life = 10;
        });
        Pass(1);
        Assert.Equal(0, rocket.Count);
        rocket.Object.Position = new(4, 0, 0);
        Pass(0.1);
        Assert.Equal(20, rocket.Count);
    }
}
