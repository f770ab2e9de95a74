using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>Each case is a small play: the result is what its actor notes down, in order.</summary>
public sealed class WorldTests : IDisposable
{
    static readonly List<string> notes = [];
    readonly World world = new(new Clock(new ManualClock(DateTimeOffset.UnixEpoch)));

    public WorldTests() => notes.Clear();

    public void Dispose() => world.Dispose();

    public class Actor : Component
    {
        protected override void OnCreated() => Note("created");

        protected override void OnEnabled() => Note("on");

        protected override void OnStarted() => Note("started");

        protected override void OnFrame() => Note("frame");

        protected override void OnDisabled() => Note("off");

        protected override void OnDestroyed() => Note("destroyed");

        protected void Note(string what) => notes.Add(what);

        public IEnumerator<Wait> Count(Wait rest)
        {
            for (var i = 1; ; i++)
            {
                Note($"step {i}");
                yield return rest;
            }
        }

        public IEnumerator<Wait> Waits()
        {
            yield return Run(Count(Wait.Frame));
        }

        public IEnumerator<Wait> Outer()
        {
            yield return Run(Fails());
            Note("goes on");
        }

        IEnumerator<Wait> Fails()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("on purpose");
        }
    }

    public static TheoryData<string, Action<World, Actor>, string> Plays =>
        new()
        {
            {
                "life in order",
                (w, a) =>
                {
                    w.Advance(0.1);
                    a.Object.Destroy();
                    notes.Add("called");
                    w.Advance(0.1);
                },
                "started frame called off destroyed"
            },
            {
                "switched off before its first frame",
                (w, a) =>
                {
                    a.Object.Active = false;
                    w.Advance(0.1);
                    a.Object.Active = true;
                    w.Advance(0.1);
                },
                "off on started frame"
            },
            {
                "started only once",
                (w, a) =>
                {
                    w.Advance(0.1);
                    a.Enabled = false;
                    w.Advance(0.1);
                    a.Enabled = true;
                    w.Advance(0.1);
                },
                "started frame off on frame"
            },
            {
                "an inactive parent counts",
                (w, a) =>
                {
                    var p = new SceneObject("p") { Active = false };
                    a.Object.SetParent(p);
                    w.Advance(0.1);
                },
                "off"
            },
            {
                "first step inside the call",
                (w, a) =>
                {
                    a.Run(a.Count(Wait.Frame));
                    notes.Add("called");
                    w.Advance(0.1);
                },
                "step 1 called started frame step 2"
            },
            {
                "a routine ends with inactivity and doesn't pause",
                (w, a) =>
                {
                    a.Run(a.Count(Wait.Frame));
                    a.Object.Active = false;
                    w.Advance(0.1);
                    a.Object.Active = true;
                    w.Advance(0.1);
                },
                "step 1 off on started frame"
            },
            {
                "game seconds stand still at scale 0",
                (w, a) =>
                {
                    w.Clock.Scale = 0;
                    a.Run(a.Count(Wait.Seconds(0.1)));
                    w.Advance(0.3);
                    w.Clock.Scale = 1;
                    w.Advance(0.1);
                },
                "step 1 started frame frame step 2"
            },
            {
                "a failed routine ends alone",
                (w, a) =>
                {
                    a.Run(a.Outer());
                    w.Advance(0.1);
                    w.Advance(0.1);
                },
                "started frame goes on frame"
            },
            {
                "a stopped routine takes along what it waits for",
                (w, a) =>
                {
                    var outer = a.Run(a.Waits());
                    w.Advance(0.1);
                    outer.Stop();
                    w.Advance(0.1);
                },
                "step 1 started frame step 2 frame"
            },
            {
                "a delayed call comes though inactive",
                (w, a) =>
                {
                    a.CallAfter(0.1, () => notes.Add("call"));
                    a.Object.Active = false;
                    w.Advance(0.1);
                },
                "off call"
            },
            {
                "no delayed call for the dead",
                (w, a) =>
                {
                    a.CallAfter(0.1, () => notes.Add("call"));
                    a.Object.Destroy();
                    w.Advance(0.1);
                },
                "off destroyed"
            },
        };

    [Theory]
    [MemberData(nameof(Plays))]
    public void Moments_come_in_order(string play, Action<World, Actor> act, string expected)
    {
        var actor = new SceneObject(play).Add<Actor>();
        notes.Clear();
        act(world, actor);
        Assert.Equal(expected, string.Join(' ', notes));
    }

    [Fact]
    public void Destroyed_objects_are_null_at_once()
    {
        var list = new SceneObject("list");
        for (var i = 0; i < 3; i++)
            new SceneObject($"row {i}", list) { Tag = "row" }.Add<Actor>();
        var first = list[0];
        var actor = list[0].Get<Actor>();
        first.Destroy();
        Assert.False(actor.Exists());
        Assert.Null(first.OrNull());
        Assert.Equal("row 1", list[0].Name);
        Assert.Null(world.Find("row 0"));
        Assert.Equal(2, world.FindAllTagged("row").Count());
    }

    [Fact]
    public void Physics_steps_follow_game_time()
    {
        var steps = 0;
        new SceneObject("counter").Add<Stepper>(s => s.Count = () => steps++);
        foreach (var (scale, expected) in ((float, int)[])[(1, 5), (0, 0), (3.5f, 17), (0.01f, 0)])
        {
            steps = 0;
            world.Clock.Scale = scale;
            world.Advance(0.1);
            Assert.Equal(expected, steps);
        }
    }

    sealed class Stepper : Component
    {
        public Action? Count;

        protected override void OnPhysicsStep() => Count!();
    }

    [Fact]
    public void A_delay_that_begins_in_a_step_is_as_long_after_a_loading_as_before()
    {
        new SceneObject("Asks").Add<Stepper>(one => one.Count = () => one.CallAfter(1, () => notes.Add("late")));
        world.Clock.AreStepsPaused = true;
        for (var i = 0; i < 20; i++)
            world.Advance(0.1);
        world.Clock.AreStepsPaused = false;
        for (var i = 0; i < 9; i++)
            world.Advance(0.1);
        Assert.Empty(notes);
        world.Advance(0.1);
        world.Advance(0.1);
        Assert.NotEmpty(notes);
    }

    [Fact]
    public void A_template_is_whole_before_its_parts_are_created()
    {
        var template = new Template(
            "UI/Popup",
            o =>
            {
                o.Add<Opener>();
                new SceneObject("BtnClose", o).Add<Actor>();
            }
        );
        var popup = template.Make();
        Assert.Equal("Popup found BtnClose", string.Join(' ', notes.Take(1)));
        Assert.Equal("/Popup/BtnClose", popup.RequireChild("BtnClose").Path);
    }

    sealed class Opener : Component
    {
        protected override void OnCreated() => notes.Add($"{Object.Name} found {Object.RequireChild("BtnClose").Name}");
    }

    [Fact]
    public void A_new_parent_keeps_the_place_in_the_world_or_near_the_parent()
    {
        var yard = new SceneObject("yard")
        {
            LocalPosition = new(10, 0, 5),
            LocalAngles = new(0, 90, 0),
            LocalScale = new(2, 2, 2),
        };
        SceneObject kept = new("kept") { LocalPosition = new(1, 2, 3) };
        SceneObject moved = new("moved") { LocalPosition = new(1, 2, 3) };
        kept.SetParent(yard);
        moved.SetParent(yard, keepWorldPlace: false);
        Assert.Equal(0, Vector3.Distance(new(1, 2, 3), kept.Position), 0.001);
        Assert.Equal(0, Vector3.Distance(new(16, 4, 3), moved.Position), 0.001);
    }

    [Fact]
    public void A_scene_goes_and_what_persists_stays()
    {
        world.Scenes.Add("Default", () => new SceneObject("house"));
        world.Scenes.Add("NoneScene", () => { });
        world.Scenes.Load("Default");
        var manager = new SceneObject("manager");
        manager.Persist();
        var load = world.Scenes.LoadAsync("NoneScene");
        load.MayShow = false;
        world.Advance(0.1);
        Assert.NotNull(world.Find("house"));
        Assert.Equal(0.9f, load.Progress);
        load.MayShow = true;
        world.Advance(0.1);
        Assert.True(load.IsDone);
        Assert.Null(world.Find("house"));
        Assert.Same(manager, world.Find("/manager"));
    }

    /// <summary>
    /// Other worlds, other effects and a longer way to the battle don't change it; the battle after it is a different one.
    /// </summary>
    [Fact]
    public void A_battle_follows_from_its_seed()
    {
        var first = Battle();
        var seed = world.Seed;
        var second = Battle();
        Assert.NotEqual(first, second);
        world.NextSeed = seed;
        world.Reseed();
        Assert.Equal(first, Course());
        using var other = new World();
        other.Dice.Next();
        other.Reseed();
        Assert.Equal((seed, first[0]), (other.Seed, other.Dice.Next()));

        float[] Battle()
        {
            world.Reseed();
            return Course();
        }
        float[] Course() =>
            [
                .. Enumerable
                    .Range(0, 5)
                    .Select(_ =>
                    {
                        world.CosmeticDice.InCircle();
                        return world.Dice.Next();
                    }),
            ];
    }

    /// <summary>Debug messages cost nothing while nobody reads them.</summary>
    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "gold 1.5")]
    public void A_small_step_is_put_into_words_only_for_a_reader(bool isRead, string expected)
    {
        var read = "";
        Log.Verbose = isRead;
        Log.Written += Read;
        Log.Debug($"gold {Count()}");
        Log.Written -= Read;
        Log.Verbose = false;
        Assert.Equal(expected, read);
        Assert.Equal(isRead ? "counted" : "", string.Join(' ', notes));

        void Read(LogLevel level, string line) => read += World.Here == world ? line : "";
        static double Count()
        {
            notes.Add("counted");
            return 1.5;
        }
    }
}
