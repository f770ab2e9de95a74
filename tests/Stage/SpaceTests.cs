using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class SpaceTests : IDisposable
{
    readonly World world = new(new Clock(new ManualClock(DateTimeOffset.UnixEpoch)));
    const uint Buildings = 1u << 10;
    const uint Units = 1u << 11;

    public SpaceTests()
    {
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
            { "in the order of their creation", (s, l) => s.InSphere(new(12, 0, 10), 3, Space.AllLayers, l), "hall scout" },
            { "a collider that reaches into the sphere is found", (s, l) => s.InSphere(new(16.5f, 0, 10), 2, Space.AllLayers, l), "scout" },
            { "one whose edge is just outside isn't", (s, l) => s.InSphere(new(14.49f, 0, 12.5f), 1.95f, Space.AllLayers, l), "" },
            { "height counts", (s, l) => s.InSphere(new(10, 5, 10), 2.6f, Space.AllLayers, l), "pilot" },
            { "one layer", (s, l) => s.InSphere(new(12, 0, 10), 30, Units, l), "scout pilot" },
            { "several layers", (s, l) => s.InSphere(new(12, 0, 10), 30, Buildings | Units, l), "hall scout pilot turned" },
            { "a box", (s, l) => s.InBox(new(13, 0, 10), new(0.6f), Space.AllLayers, l), "scout" },
            { "a box beside a turned building", (s, l) => s.InBox(new(21.4f, 0, 11.4f), new(0.5f), Space.AllLayers, l), "" },
            { "a box along a turned building", (s, l) => s.InBox(new(21.4f, 0, 8.6f), new(0.5f), Space.AllLayers, l), "turned" },
            {
                "a long turned box",
                (s, l) => s.InBox(new(14.5f, 1, 14.5f), new(0.5f, 0.5f, 6), Angles.Turn(new(0, 45, 0)), Space.AllLayers, l),
                "hall"
            },
            {
                "the same box the other way",
                (s, l) => s.InBox(new(14.5f, 1, 14.5f), new(0.5f, 0.5f, 6), Angles.Turn(new(0, -45, 0)), Space.AllLayers, l),
                "turned"
            },
        };

    [Theory]
    [MemberData(nameof(Queries))]
    public void Queries_find_the_colliders_in_a_volume(string query, Func<Space, List<Collider>, List<Collider>> ask, string expected) =>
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
            { "made larger", w => w.Find("turned")!.Require<BoxCollider>().Size = new(9, 2, 9), "hall scout pilot turned" },
            { "scaled up", w => w.Find("turned")!.LocalScale = new(4), "hall scout pilot turned" },
            { "switched off", w => w.Find("hall")!.Require<BoxCollider>().Enabled = false, "scout pilot" },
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
        const uint mask = Buildings | Units;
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
    public void A_ray_hits_the_nearest_collider(float x, float y, float z, float toX, float toY, float toZ, string expected)
    {
        var hit = world.Space.Ray(new(new(x, y, z), new(toX, toY, toZ)), 50);
        Assert.Equal(expected, hit is { } met ? FormattableString.Invariant($"{met.Object.Name} {MathF.Round(met.Distance, 2)}") : "");
    }

    [Fact]
    public void The_camera_picks_what_the_player_sees()
    {
        var eye = new SceneObject("eye") { LocalAngles = Camera.DefaultAngles, LocalPosition = new(10, 0, 10) };
        eye.LocalPosition -= eye.Forward * 70;
        var camera = eye.Add<Camera>();
        Assert.Equal("hall", world.Space.Ray(camera.RayFrom(camera.ToScreen(new(11.9f, 1.9f, 10.9f))), 500)?.Object.Name);
        Assert.Null(world.Space.Ray(camera.RayFrom(camera.ToScreen(new(12.5f, 2.5f, 11.5f))), 500));
    }
}
