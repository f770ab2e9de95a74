using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class WalkerTests : IDisposable
{
    World world = NewWorld();
    readonly List<(float X, float Z, float Width, float Depth, Obstacle Obstacle)> buildings = [];
    readonly List<Walker> walkers = [];

    public void Dispose() => world.Dispose();

    static World NewWorld() => new(new Clock(new ManualClock(DateTimeOffset.UnixEpoch))) { Walkers = new(-20, -14, 80) };

    Obstacle AddBuilding(float x, float z, float width, float depth, bool isSoft = false)
    {
        var building = new SceneObject("building") { Position = new(x, 0, z) }.Add<Obstacle>(o =>
        {
            o.Size = new(width, 1, depth);
            o.IsSoft = isSoft;
        });
        if (!isSoft)
            buildings.Add((x, z, width, depth, building));
        return building;
    }

    Walker Send(float x, float z, float toX, float toZ, float speed = 1.5f)
    {
        var walker = new SceneObject("soldier") { Position = new(x, 0, z) }.Add<Walker>(w => w.Speed = speed);
        walker.Destination = new(toX, 0, toZ);
        walkers.Add(walker);
        return walker;
    }

    /// <summary>Lets all units walk for this long, and checks that none of them jumps or walks into a building.</summary>
    void Walk(double seconds)
    {
        for (var step = 0; step < seconds * 50; step++)
        {
            var before = walkers.Select(walker => walker.Object.Position).ToArray();
            world.Advance(Clock.Step);
            foreach (var (walker, from) in walkers.Zip(before))
            {
                var at = walker.Object.Position;
                Assert.InRange(Vector3.Distance(at, from), 0, 0.25f);
                foreach (var building in buildings)
                    if (building.Obstacle.Enabled && IsIn(building, at))
                        Assert.True(IsIn(building, from), $"Somebody walked into the building at {building.X}, {building.Z}");
            }
        }

        static bool IsIn((float X, float Z, float Width, float Depth, Obstacle) building, Vector3 at) =>
            MathF.Abs(at.X - building.X) < building.Width / 2 - 0.01f && MathF.Abs(at.Z - building.Z) < building.Depth / 2 - 0.01f;
    }

    public static TheoryData<string, Action<WalkerTests>, Vector2, Vector2, double, Vector2> Ways =>
        new()
        {
            { "straight over open ground", t => { }, new(5, 5), new(17, 5), 8.5, new(17, 5) },
            { "round a wall", t => t.AddBuilding(10, 10, 1, 21), new(5, 10), new(15, 10), 16.5, new(15, 10) },
            {
                "through a gap as wide as a cell",
                t =>
                {
                    t.AddBuilding(10, 0, 1, 21);
                    t.AddBuilding(10, 22, 1, 21);
                },
                new(5, 5),
                new(15, 5),
                11.5,
                new(15, 5)
            },
            {
                "not between two corners that touch",
                t =>
                {
                    t.AddBuilding(10, 0, 1, 21);
                    t.AddBuilding(11, 21, 1, 21);
                },
                new(5, 10),
                new(15, 10),
                30,
                new(15, 10)
            },
            { "up to the wall of a building", t => t.AddBuilding(15, 5, 5, 5), new(5, 5), new(15, 5), 5.5, new(12.2f, 5) },
            {
                "as near as possible to a walled place",
                t =>
                {
                    t.AddBuilding(15, 7, 5, 1);
                    t.AddBuilding(15, 3, 5, 1);
                    t.AddBuilding(13, 5, 1, 5);
                    t.AddBuilding(17, 5, 1, 5);
                },
                new(5, 5),
                new(14.4f, 5),
                5.5,
                new(12.2f, 5)
            },
            { "out of a building", t => t.AddBuilding(5, 5, 5, 5), new(5.5f, 5), new(15, 5), 7.5, new(15, 5) },
            { "from outside the field", t => t.AddBuilding(10, 5, 3, 3), new(-25, 5), new(15, 5), 29, new(15, 5) },
            {
                "round somebody who stands and fires",
                t => t.AddBuilding(10, 5, 0.8f, 0.8f, isSoft: true),
                new(5, 5),
                new(15, 5),
                7.5,
                new(15, 5)
            },
        };

    [Theory]
    [MemberData(nameof(Ways))]
    public void A_walker_finds_a_short_way_to_its_destination(
        string way,
        Action<WalkerTests> build,
        Vector2 from,
        Vector2 to,
        double seconds,
        Vector2 end
    )
    {
        build(this);
        var walker = Send(from.X, from.Y, to.X, to.Y);
        Walk(seconds * 0.8);
        Assert.True(walker.Velocity.Length() > 1, $"{way}: arrived too early");
        Walk(seconds * 0.2);
        var at = walker.Object.Position;
        Assert.True(Vector2.Distance(end, new(at.X, at.Z)) < 0.3f, $"{way}: ends at {at}");
        Assert.InRange(walker.Remaining, 0, 0.3f);
    }

    [Fact]
    public void A_wall_that_falls_makes_the_way_shorter()
    {
        var wall = AddBuilding(10, 10, 1, 41);
        var walker = Send(5, 10, 15, 10);
        Walk(0.5);
        Assert.InRange(walker.Remaining, 35, 50);
        wall.Enabled = false;
        Walk(0.5);
        Assert.InRange(walker.Remaining, 8, 11);
    }

    [Fact]
    public void A_building_that_is_moved_blocks_its_new_place()
    {
        var building = AddBuilding(10, 30, 3, 3);
        var walker = Send(5, 10, 15, 10);
        Walk(0.5);
        Assert.Equal(15, walker.Object.Position.X + walker.Remaining, 0.1);
        building.Object.Position = new(10, 0, 10);
        Walk(0.5);
        Assert.InRange(walker.Object.Position.X + walker.Remaining, 15.3f, 18);
    }

    [Fact]
    public void A_walker_that_is_already_at_its_destination_has_arrived()
    {
        var walker = Send(5, 5, 5, 5);
        Walk(0.1);
        Assert.True(walker.HasArrived);
    }

    [Fact]
    public void Orders_are_obeyed_at_once()
    {
        var walker = Send(5, 5, 30, 5);
        Walk(2);
        walker.IsStopped = true;
        Walk(0.3);
        var at = walker.Object.Position;
        Walk(1);
        Assert.Equal((at, Vector3.Zero), (walker.Object.Position, walker.Velocity));
        walker.IsStopped = false;
        walker.Destination = new(5, 0, 5);
        walker.StoppingDistance = 1;
        Walk(3);
        Assert.Equal(1, walker.Object.Position.X - 5, 0.1);
        walker.Destination = new(5, 0, 10);
        walker.StoppingDistance = 0;
        Walk(5);
        Assert.InRange(Vector3.Distance(walker.Object.Position, new(5, 0, 10)), 0, 0.1f);
        walker.Enabled = false;
        walker.Object.Position = new(20, 0, 20);
        world.Advance(0.1);
        Assert.Equal((new(20, 0, 20), null), (walker.Object.Position, walker.Destination));
    }

    /// <summary>
    /// Soldiers and tanks walk between buildings in random places, some of which fall or are moved, even on top of them.
    /// </summary>
    [Theory]
    [InlineData(17)]
    [InlineData(25)]
    [InlineData(31)]
    public void Nobody_gets_stuck(int seed)
    {
        var dice = new Dice(seed);
        for (var i = 0; i < 90; i++)
            AddBuilding(dice.Between(0, 52), dice.Between(0, 52), dice.Between(1, 7), dice.Between(1, 7));
        for (var i = 0; i < 60; i++)
            Send(dice.Between(-22f, 56), dice.Between(-4f, 56), dice.Between(-15f, 52), dice.Between(0f, 52), dice.Between(1f, 4f)).Radius =
                i % 5 == 0 ? 0.9f : 0.3f;
        for (var i = 0; i < 30; i++)
        {
            var building = buildings[dice.Between(0, buildings.Count)].Obstacle;
            if (i % 3 > 0)
                building.Enabled = false;
            else
                building.Object.Position = new(dice.Between(0, 52), 0, dice.Between(0, 52));
            for (var step = 0; step < 100; step++)
                world.Advance(Clock.Step);
        }
        for (var step = 0; step < 2500; step++)
            world.Advance(Clock.Step);
        foreach (var walker in walkers)
            Assert.True(walker.Remaining < 4, $"{walker.Object.Position} has not come to {walker.Destination}");
    }

    [Fact]
    public void A_crowd_arrives_keeps_apart_and_does_the_same_each_time()
    {
        var first = Storm();
        foreach (var walker in walkers)
            Assert.True(
                walker.Velocity == Vector3.Zero && walker.Remaining < 4,
                $"{walker.Object.Position} is still on the way to {walker.Destination}"
            );
        for (var i = 0; i < first.Length; i++)
        for (var j = 0; j < i; j++)
            Assert.InRange(Vector3.Distance(first[i], first[j]), 0.45f, 100);
        world.Dispose();
        world = NewWorld();
        Assert.Equal(first, Storm());
    }

    /// <summary>150 soldiers want to fire at the same building, and wire slows them down on the way.</summary>
    [Fact]
    public void A_crowd_held_up_by_wire_does_not_pile_up()
    {
        const float Room = 0.92f;
        const float Reach = 6;
        const float Foremost = 3.6f;
        AddBuilding(20, 20, 3, 3);
        for (var i = 0; i < 150; i++)
            Send(-4 + i % 10, 13 + i / 10, 20, 20).Radius = Room / 2;
        for (var second = 0; second < 50; second++)
        {
            for (var look = 0; look < 5; look++)
            {
                foreach (var walker in walkers)
                {
                    var at = walker.Object.Position;
                    var left = Vector3.Distance(at, new(20, 0, 20));
                    walker.Speed = at.X is > 11 and < 13 ? 0.75f : 1.5f;
                    walker.IsStopped |= left < Reach && (walker.HasRoom || left < Foremost);
                }
                Walk(0.2);
            }
            var apart = walkers
                .Select(one => walkers.Min(other => one == other ? Reach : Vector3.Distance(one.Object.Position, other.Object.Position)))
                .Order()
                .ToArray();
            if (second < 20)
                Assert.True(
                    apart[15] > 0.5f && apart[75] > 0.8f,
                    $"After {second} s one in ten has {apart[15]:0.00} of room, and half of them {apart[75]:0.00}"
                );
        }
        Assert.InRange(walkers.Count(walker => walker.IsStopped), 100, 150);
    }

    /// <summary>150 soldiers run from the beach to the buildings of a village, which fall one after another.</summary>
    Vector3[] Storm()
    {
        buildings.Clear();
        walkers.Clear();
        var dice = new Dice(11);
        for (var i = 0; i < 49; i++)
            AddBuilding(5 + i % 7 * 7, 5 + i / 7 * 7, dice.Between(1, 3) * 2 + 1, dice.Between(1, 3) * 2 + 1);
        for (var i = 0; i < 150; i++)
        {
            var goal = buildings[dice.Between(0, 40)];
            Send(-14 + i % 10, i / 10 * 3, goal.X + dice.Between(-1f, 1f), goal.Z + dice.Between(-1f, 1f), dice.Between(1.5f, 2.7f));
        }
        for (var fallen = 0; fallen < 9; fallen++)
        {
            buildings[40 + fallen].Obstacle.Enabled = false;
            Walk(7);
        }
        return [.. walkers.Select(walker => walker.Object.Position)];
    }
}
