using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class SpaceTests : IDisposable
{
    readonly World world = new(new Clock(new GameClock(DateTimeOffset.UnixEpoch)));
    readonly List<string> told = [];

    public SpaceTests()
    {
        world.Space.Layers.Add(10, "Building");
        world.Space.Layers.Add(11, "Unit");
        Box("hall", 10, new(10, 0, 10), new(4, 2, 2));
        Ball("scout", 11, new(14, 0, 10));
        Ball("pilot", 11, new(10, 8, 10));
        Box("turned", 10, new(20, 0, 10), new(4, 2, 1)).LocalAngles = new(0, 45, 0);
    }

    public void Dispose() => world.Dispose();

    SceneObject Box(string name, int layer, Vector3 at, Vector3 size)
    {
        var one = new SceneObject(name) { LocalPosition = at, Layer = layer };
        one.Add<BoxCollider>(box =>
        {
            box.Size = size;
            box.Centre = new(0, size.Y / 2, 0);
        });
        return one;
    }

    SceneObject Ball(string name, int layer, Vector3 at)
    {
        var one = new SceneObject(name) { LocalPosition = at, Layer = layer };
        one.Add<SphereCollider>();
        return one;
    }

    static string Names(IEnumerable<Collider> found) => string.Join(' ', found.Select(collider => collider.Object.Name));

    public static TheoryData<string, Func<Space, List<Collider>, List<Collider>>, string> Queries =>
        new()
        {
            { "in the order of their making", (s, l) => s.InSphere(new(12, 0, 10), 3, LayerNames.All, l), "hall scout" },
            { "a hull that reaches in counts", (s, l) => s.InSphere(new(16.5f, 0, 10), 2, LayerNames.All, l), "scout" },
            { "an edge just out of reach doesn't", (s, l) => s.InSphere(new(14.49f, 0, 12.5f), 1.95f, LayerNames.All, l), "" },
            { "height counts", (s, l) => s.InSphere(new(10, 5, 10), 2.6f, LayerNames.All, l), "pilot" },
            { "one layer", (s, l) => s.InSphere(new(12, 0, 10), 30, s.Layers.Mask("Unit"), l), "scout pilot" },
            { "several layers", (s, l) => s.InSphere(new(12, 0, 10), 30, s.Layers.Mask("Building", "Unit"), l), "hall scout pilot turned" },
            { "a box", (s, l) => s.InBox(new(13, 0, 10), new(0.6f), LayerNames.All, l), "scout" },
            { "a box beside a turned house", (s, l) => s.InBox(new(21.4f, 0, 11.4f), new(0.5f), LayerNames.All, l), "" },
            { "a box along a turned house", (s, l) => s.InBox(new(21.4f, 0, 8.6f), new(0.5f), LayerNames.All, l), "turned" },
            {
                "a long turned box",
                (s, l) => s.InBox(new(14.5f, 1, 14.5f), new(0.5f, 0.5f, 6), Angles.Turn(new(0, 45, 0)), LayerNames.All, l),
                "hall"
            },
            {
                "the same box the other way",
                (s, l) => s.InBox(new(14.5f, 1, 14.5f), new(0.5f, 0.5f, 6), Angles.Turn(new(0, -45, 0)), LayerNames.All, l),
                "turned"
            },
        };

    [Theory]
    [MemberData(nameof(Queries))]
    public void Queries_find_volumes(string query, Func<Space, List<Collider>, List<Collider>> ask, string expected) =>
        Assert.Equal($"{query}: {expected}", $"{query}: {Names(ask(world.Space, []))}");

    public static TheoryData<string, Action<World>, string> Changes =>
        new()
        {
            { "moved away", w => w.Find("hall")!.Position += new Vector3(50, 0, 0), "scout pilot" },
            {
                "moved with its parent",
                w =>
                {
                    var p = new SceneObject("p");
                    w.Find("scout")!.SetParent(p);
                    p.Position = new(50, 0, 0);
                },
                "hall pilot"
            },
            { "made larger", w => w.Find("turned")!.Need<BoxCollider>().Size = new(9, 2, 9), "hall scout pilot turned" },
            { "scaled up", w => w.Find("turned")!.LocalScale = new(4), "hall scout pilot turned" },
            { "switched off", w => w.Find("hall")!.Need<BoxCollider>().Enabled = false, "scout pilot" },
            { "inactive", w => w.Find("hall")!.Active = false, "scout pilot" },
            { "destroyed", w => w.Find("hall")!.Destroy(), "scout pilot" },
            { "on another layer", w => w.Find("hall")!.Layer = 0, "scout pilot" },
            {
                "back again, behind the others",
                w =>
                {
                    var hall = w.Find("hall")!;
                    hall.Active = false;
                    hall.Active = true;
                },
                "scout pilot hall"
            },
        };

    [Theory]
    [MemberData(nameof(Changes))]
    public void Queries_see_changes_at_once(string change, Action<World> act, string expected)
    {
        var mask = world.Space.Layers.Mask("Building", "Unit");
        var found = new List<Collider>();
        Assert.Equal("hall scout pilot", Names(world.Space.InSphere(new(11, 4, 10), 5, mask, found)));
        act(world);
        Assert.Equal($"{change}: {expected}", $"{change}: {Names(world.Space.InSphere(new(11, 4, 10), 5, mask, found))}");
    }

    [Theory]
    [InlineData(10, 20, 10, 0, -1, 0, "pilot 11.5")]
    [InlineData(11, 20, 10, 0, -1, 0, "hall 18")]
    [InlineData(0, 1, 10, 1, 0, 0, "hall 8")]
    [InlineData(0, 1, 11.01, 1, 0, 0, "turned 18.28")]
    [InlineData(0, 1, 30, 1, 0, 0, "")]
    [InlineData(0, 1, 10, -1, 0, 0, "")]
    [InlineData(10, 70, 10, 0, -1, 0, "")]
    public void A_ray_hits_the_nearest(float x, float y, float z, float toX, float toY, float toZ, string expected)
    {
        var hit = world.Space.Ray(new(new(x, y, z), new(toX, toY, toZ)), 50);
        Assert.Equal(expected, hit is { } met ? FormattableString.Invariant($"{met.Object.Name} {MathF.Round(met.Distance, 2)}") : "");
    }

    [Fact]
    public void The_camera_picks_what_the_player_sees()
    {
        var eye = new SceneObject("eye") { LocalAngles = Camera.UsualAngles, LocalPosition = new(10, 0, 10) };
        eye.LocalPosition -= eye.Forward * 70;
        var camera = eye.Add<Camera>();
        Assert.Equal("hall", world.Space.Ray(camera.RayFrom(camera.ToScreen(new(11.9f, 1.9f, 10.9f))), 500)?.Object.Name);
        Assert.Null(world.Space.Ray(camera.RayFrom(camera.ToScreen(new(12.5f, 2.5f, 11.5f))), 500));
    }

    public static TheoryData<string, Action<World, SceneObject>, string> Contacts =>
        new()
        {
            {
                "comes and goes",
                (w, unit) =>
                {
                    unit.Position = Vector3.Zero;
                    w.Advance(0.02);
                },
                "+recruit -recruit"
            },
            {
                "is destroyed",
                (w, unit) =>
                {
                    unit.Destroy();
                    w.Advance(0.02);
                    w.Advance(0.02);
                },
                "+recruit -recruit"
            },
            {
                "is switched off",
                (w, unit) =>
                {
                    unit.Active = false;
                    w.Advance(0.02);
                },
                "+recruit -recruit"
            },
            {
                "another layer doesn't count",
                (w, unit) =>
                {
                    w.Find("hall")!.Position = new(40, 0, 40);
                    w.Advance(0.02);
                },
                "+recruit"
            },
            {
                "the watcher itself goes in silence",
                (w, unit) =>
                {
                    w.Find("alarm")!.Active = false;
                    w.Advance(0.02);
                },
                "+recruit"
            },
            {
                "and tells again when it is back",
                (w, unit) =>
                {
                    var a = w.Find("alarm")!;
                    a.Active = false;
                    a.Active = true;
                    w.Advance(0.02);
                },
                "+recruit +recruit"
            },
        };

    [Theory]
    [MemberData(nameof(Contacts))]
    public void A_watching_collider_tells_who_comes_and_goes(string contact, Action<World, SceneObject> act, string expected)
    {
        var alarm = new SceneObject("alarm") { LocalPosition = new(40, 0, 40) }.Add<SphereCollider>(ball =>
        {
            ball.Radius = 3;
            ball.Watches = world.Space.Layers.Mask("Unit");
        });
        alarm.Entered += other => told.Add($"+{other.Object.Name}");
        alarm.Left += other => told.Add($"-{other.Object.Name}");
        world.Advance(0.02);
        var unit = Ball("recruit", 11, new(42, 0, 42));
        world.Advance(0.02);
        world.Advance(0.02);
        act(world, unit);
        Assert.Equal($"{contact}: {expected}", $"{contact}: {string.Join(' ', told)}");
        Assert.DoesNotContain(alarm, world.Space.InSphere(new(40, 0, 40), 1, LayerNames.All, []));
    }

    [Fact]
    public void A_blast_that_takes_only_one_is_over_after_the_first()
    {
        for (var i = 0; i < 3; i++)
            Ball($"soldier {i}", 11, new(40, 0, 40));
        var blast = new SceneObject("blast") { LocalPosition = new(40, 0, 40) }.Add<SphereCollider>(ball => ball.Watches = LayerNames.All);
        blast.Entered += other =>
        {
            told.Add(other.Object.Name);
            blast.Enabled = false;
        };
        world.Advance(0.1);
        Assert.Equal("soldier 0", Assert.Single(told));
    }
}
