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

    public static TheoryData<string, Action<Particles>, int, int> Configurations =>
        new()
        {
            // The systems run for 1 s, and so does each particle. The numbers are those of particles after 0.5 s and 1.5 s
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
                "a maximum",
                p =>
                {
                    p.Rate = 20;
                    p.MaxCount = 4;
                },
                4,
                0
            },
            {
                "emission switched off",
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
                "not started",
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
    [MemberData(nameof(Configurations))]
    public void Particles_appear_and_expire_as_configured(string name, Action<Particles> set, int early, int late)
    {
        var smoke = Make(set);
        Pass(0.5);
        Assert.True(early == smoke.Count, $"{name}: {smoke.Count} early");
        Pass(1);
        Assert.True(late == smoke.Count, $"{name}: {smoke.Count} late");
        Pass(3);
        Assert.Equal(smoke.Loops, smoke.IsAlive);
    }

    [Fact]
    public void Stopped_particles_live_out_their_time()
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
    public void Particles_can_run_in_real_time_while_the_game_is_paused()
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
    public void The_number_of_particles_in_a_trail_depends_on_its_length()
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
