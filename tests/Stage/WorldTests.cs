using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>
/// Scenes, objects, components and routines. An actor notes down each of its events, so that their order can be checked.
/// </summary>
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

    public static TheoryData<string, Action<World, Actor>, string> Cases =>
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
                "stopping a routine also stops the one it waits for",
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
                "a delayed call comes even if its object is inactive",
                (w, a) =>
                {
                    a.CallAfter(0.1, () => notes.Add("call"));
                    a.Object.Active = false;
                    w.Advance(0.1);
                },
                "off call"
            },
            {
                "no delayed call after its object was destroyed",
                (w, a) =>
                {
                    a.CallAfter(0.1, () => notes.Add("call"));
                    a.Object.Destroy();
                    w.Advance(0.1);
                },
                "off destroyed"
            },
            {
                "nor after another call of the same frame has destroyed it",
                (w, a) =>
                {
                    a.Object.DestroyAfter(0.1);
                    a.CallAfter(0.1, () => notes.Add("call"));
                    w.Advance(0.1);
                },
                "started frame off destroyed"
            },
        };

    [Theory]
    [MemberData(nameof(Cases))]
    public void The_events_of_a_component_come_in_order(string name, Action<World, Actor> act, string expected)
    {
        var actor = new SceneObject(name).Add<Actor>();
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

    // A list that scrolled in this moment once measured a page of which only the upper half existed
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_hears_of_a_switch_finds_the_whole_page_switched(bool isOn)
    {
        var page = new SceneObject("page") { Active = !isOn };
        new SceneObject("list", page).Add<Looker>();
        _ = new SceneObject("field", page);
        notes.Clear();
        page.Active = isOn;
        Assert.Equal([$"{isOn}"], notes);
    }

    sealed class Looker : Component
    {
        protected override void OnEnabled() => Look();

        protected override void OnDisabled() => Look();

        void Look() => notes.Add($"{Object.Parent!.Child("field")?.ActiveInTree}");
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
    public void A_delay_that_begins_right_after_loading_has_its_full_length()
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
    public void Components_of_a_template_find_each_other_when_they_are_created()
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
    public void A_new_parent_keeps_the_world_position_or_the_local_one()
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
    public void Only_persistent_objects_survive_a_change_of_scene()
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
    /// A battle depends on nothing but its seed: neither on other worlds, nor on effects, nor on what happened before. The next
    /// battle has another seed.
    /// </summary>
    [Fact]
    public void The_same_seed_gives_the_same_battle()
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

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "gold 1.5")]
    public void Debug_messages_are_only_formatted_if_somebody_reads_them(bool isRead, string expected)
    {
        var read = "";
        Log.Verbose = isRead;
        Log.Written += Read;
        Log.Debug($"gold {Count()}");
        Log.Written -= Read;
        Log.Verbose = false;
        Assert.Equal(expected, read);
        Assert.Equal(isRead ? "counted" : "", string.Join(' ', notes));

        void Read(LogLevel level, string line)
        {
            // Other tests log on their own threads
            if (World.Here == world)
                read += line;
        }

        static double Count()
        {
            notes.Add("counted");
            return 1.5;
        }
    }
}
