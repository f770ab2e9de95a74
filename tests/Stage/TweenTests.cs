using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>Animations in frames of a quarter second, so that every expected number is exact.</summary>
public sealed class TweenTests : IDisposable
{
    readonly World world = new(new Clock(new ManualClock(DateTimeOffset.UnixEpoch)));
    readonly SceneObject one;

    public TweenTests() => one = new("one");

    public void Dispose() => world.Dispose();

    Tweens Tweens => world.Tweens;
    Motion<float> X => Tweens.Position(one).X;

    string Track(int frames, Func<float> value)
    {
        var seen = new List<float>();
        for (var i = 0; i < frames; i++)
        {
            world.Advance(0.25);
            seen.Add(MathF.Round(value(), 2));
        }
        return string.Join(' ', seen);
    }

    [Theory]
    [InlineData(Ease.Linear, 0.25, 0.5, 0.75)]
    [InlineData(Ease.InQuad, 0.0625, 0.25, 0.5625)]
    [InlineData(Ease.OutQuad, 0.4375, 0.75, 0.9375)]
    [InlineData(Ease.InOutQuad, 0.125, 0.5, 0.875)]
    [InlineData(Ease.OutCubic, 0.578, 0.875, 0.984)]
    [InlineData(Ease.OutQuint, 0.763, 0.969, 0.999)]
    [InlineData(Ease.OutCirc, 0.661, 0.866, 0.968)]
    [InlineData(Ease.InExpo, 0.0055, 0.0313, 0.177)]
    [InlineData(Ease.InOutExpo, 0.0156, 0.5, 0.984)]
    [InlineData(Ease.InBack, -0.0641, -0.0877, 0.183)]
    [InlineData(Ease.OutBack, 0.817, 1.088, 1.064)]
    [InlineData(Ease.OutElastic, 0.912, 1.016, 1.006)]
    [InlineData(Ease.InBounce, 0.0273, 0.234, 0.527)]
    [InlineData(Ease.OutBounce, 0.473, 0.766, 0.973)]
    public void Eases_pass_their_known_points(Ease ease, float quarter, float half, float threeQuarters)
    {
        Assert.Equal(quarter, ease.At(0.25f), 0.001f);
        Assert.Equal(half, ease.At(0.5f), 0.001f);
        Assert.Equal(threeQuarters, ease.At(0.75f), 0.001f);
    }

    [Fact]
    public void Every_ease_leads_from_0_to_1_without_a_jump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            for (var t = 0.001f; t < 1; t += 0.001f)
                Assert.Equal(ease.At(t - 0.001f), ease.At(t), 0.05f);
        }
    }

    public static TheoryData<string, Func<TweenTests, Tween>, string> Runs =>
        new()
        {
            { "to", t => t.X.To(4, 1, Ease.Linear), "1 2 3 4 4 4" },
            { "from a value back to its own", t => t.X.From(4, 1, Ease.Linear), "3 2 1 0 0 0" },
            { "relative", t => t.X.By(-4, 0.5, Ease.Linear), "-2 -4 -4 -4 -4 -4" },
            { "slow end unless told otherwise", t => t.X.To(4, 1), "1.75 3 3.75 4 4 4" },
            { "after a while", t => t.X.To(4, 0.5, Ease.Linear).After(0.5), "0 0 2 4 4 4" },
            { "in no time", t => t.X.To(4, 0), "4 4 4 4 4 4" },
            { "again and again", t => t.X.To(4, 0.5, Ease.Linear).Repeat(Loop.Restart), "2 0 2 0 2 0" },
            { "twice", t => t.X.To(4, 0.5, Ease.Linear).Repeat(Loop.Restart, 2), "2 0 2 4 4 4" },
            { "there and back for ever", t => t.X.To(4, 0.5, Ease.Linear).Repeat(Loop.YoYo), "2 4 2 0 2 4" },
            { "there and back once", t => t.X.To(4, 0.5, Ease.Linear).Repeat(Loop.YoYo, 2), "2 4 2 0 0 0" },
            { "on and on", t => t.X.By(4, 0.5, Ease.Linear).Repeat(Loop.Incremental), "2 4 6 8 10 12" },
            {
                "the new one alone",
                t =>
                {
                    t.X.To(-4, 1.5);
                    return t.X.Stop().To(4, 1, Ease.Linear);
                },
                "1 2 3 4 4 4"
            },
            {
                "another axis goes on",
                t =>
                {
                    var x = t.X.To(4, 1, Ease.Linear);
                    t.Tweens.LocalPosition(t.one).Y.Stop().To(9, 1);
                    return x;
                },
                "1 2 3 4 4 4"
            },
            { "along a path", t => t.Tweens.Along(t.one, [new(2, 0, 0), new(4, 0, 0)], 1, Ease.Linear), "1 2 3 4 4 4" },
        };

    [Theory]
    [MemberData(nameof(Runs))]
    public void A_value_changes_as_its_tween_says(string run, Func<TweenTests, Tween> start, string expected)
    {
        start(this);
        Assert.Equal($"{run}: {expected}", $"{run}: {Track(6, () => one.Position.X)}");
    }

    public static TheoryData<string, Action<TweenTests, Tween>, string> Ends =>
        new()
        {
            { "by itself", (t, tween) => t.Track(4, () => 0), "4 then" },
            {
                "stopped",
                (t, tween) =>
                {
                    t.Track(2, () => 0);
                    tween.Stop();
                    t.Track(4, () => 0);
                },
                "2"
            },
            {
                "everything of the object stopped",
                (t, tween) =>
                {
                    t.Track(1, () => 0);
                    t.Tweens.Stop(t.one);
                    t.Track(4, () => 0);
                },
                "1"
            },
            {
                "its object destroyed",
                (t, tween) =>
                {
                    t.Track(1, () => 0);
                    t.one.Destroy();
                    Assert.True(tween.IsDone);
                    t.Track(4, () => 0);
                },
                "1"
            },
            {
                "its object switched off",
                (t, tween) =>
                {
                    t.one.Active = false;
                    t.Track(4, () => 0);
                },
                "4 then"
            },
            {
                "still at scale 0",
                (t, tween) =>
                {
                    t.world.Clock.Scale = 0;
                    t.Track(4, () => 0);
                },
                "0 playing"
            },
            {
                "in real time at scale 0",
                (t, tween) =>
                {
                    tween.InRealTime();
                    t.world.Clock.Scale = 0;
                    t.Track(4, () => 0);
                },
                "4 then"
            },
        };

    [Theory]
    [MemberData(nameof(Ends))]
    public void A_tween_ends_by_itself_or_with_its_object(string end, Action<TweenTests, Tween> act, string expected)
    {
        var then = "";
        var tween = X.To(4, 1, Ease.Linear).Then(() => then += " then");
        act(this, tween);
        Assert.Equal($"{end}: {expected}", $"{end}: {one.Position.X}{then}{(tween.IsPlaying ? " playing" : "")}");
    }

    [Fact]
    public void A_failure_ends_its_own_animation_alone()
    {
        var other = new SceneObject("other");
        Tweens.Position(other).X.To(4, 1, Ease.Linear);
        var failing = Tweens.Along(one, [new(4, 0, 0)], 1, Ease.Linear, reached: _ => throw new InvalidOperationException("on purpose"));
        Assert.Equal("1 2 3 4", Track(4, () => other.Position.X));
        Assert.True(failing.IsDone);
        Assert.Equal(1, one.Position.X);
    }

    [Fact]
    public void An_object_on_a_path_looks_ahead_and_reports_each_point()
    {
        var told = new List<string>();
        Tweens.Along(
            one,
            [new(0, 0, 10), new(10, 0, 10)],
            2,
            Ease.Linear,
            looks: true,
            place => told.Add($"{place} at {world.Clock.Time}")
        );
        Track(1, () => 0);
        Assert.InRange(one.Forward.Z, 0.8f, 1);
        Track(6, () => 0);
        Assert.InRange(one.Forward.X, 0.8f, 1);
        Track(1, () => 0);
        Assert.Equal("0 at 0.25, 1 at 1, 2 at 2", string.Join(", ", told));
        Assert.Equal(new(10, 0, 10), one.Position);
    }

    [Fact]
    public void Rotations_take_the_short_way_or_make_full_turns()
    {
        one.LocalAngles = new(0, 0, 170);
        Tweens.Rotation(one).To(new(0, 0, -170), 1, Ease.Linear);
        Assert.Equal("175 180 -175 -170", Track(4, () => one.LocalAngles.Z).Replace("-180", "180"));
        Tweens.Rotation(one).By(new(0, 0, 360), 1, Ease.Linear).Repeat(Loop.Incremental);
        Assert.Equal("-80 10 100 -170 -80 10", Track(6, () => one.LocalAngles.Z));
    }

    [Fact]
    public void Temporary_changes_leave_no_trace_however_often_they_restart()
    {
        for (var i = 0; i < 20; i++)
        {
            Tweens.Scale(one).Shake(new(0.1f), 0.5);
            world.Advance(0.09);
            Assert.NotEqual(Vector3.One, one.LocalScale);
            Assert.InRange(one.LocalScale.X, 0.9f, 1.1f);
        }
        Tweens.Scale(one).Stop();
        Assert.Equal(Vector3.One, one.LocalScale);
        for (var i = 0; i < 5; i++)
        {
            Tweens.Scale(one).From(new(2), 0.5);
            world.Advance(0.1);
            Tweens.Scale(one).Stop().From(new(3), 0.5);
            world.Advance(0.1);
        }
        Track(2, () => 0);
        Assert.Equal(Vector3.One, one.LocalScale);
    }

    [Fact]
    public void A_routine_waits_while_a_colour_fades()
    {
        var lamp = one.Add<Lamp>();
        var view = one.Add<SpriteView>(view => view.Colour = SKColors.Orange);
        lamp.Run(lamp.Fade());
        Assert.Equal("191 128 64 0 0", Track(5, () => view.Colour.Alpha));
        Assert.True(lamp.IsOut);
        Tweens.Colour(view).To(SKColors.White, 1, Ease.OutBack);
        Track(3, () => 0);
        Assert.Equal(SKColors.White, view.Colour);
    }

    sealed class Lamp : Component
    {
        public bool IsOut { get; private set; }

        public IEnumerator<Wait> Fade()
        {
            yield return World.Tweens.Colour(Get<SpriteView>()!).Alpha.To(0, 1, Ease.Linear);
            IsOut = true;
        }
    }

    [Fact]
    public void Running_tweens_allocate_no_memory()
    {
        for (var i = 0; i < 1000; i++)
            Tweens.Scale(new("bubble")).To(new(2), 1, Ease.OutBack).Repeat(Loop.YoYo);
        for (var i = 0; i < 100; i++)
            Tweens.Step();
        // What isn't allocated every time doesn't come from the tweens
        var least = long.MaxValue;
        for (var round = 0; round < 3; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 100; i++)
                Tweens.Step();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.InRange(least, 0, 1000);
    }
}
