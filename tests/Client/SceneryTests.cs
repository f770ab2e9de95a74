using System.Numerics;
using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>Background scenery.</summary>
public sealed class SceneryTests : IDisposable
{
    const int Points = 4;
    const int Samples = 30;
    readonly DirectoryInfo content = Directory.CreateTempSubdirectory("scenery-");
    readonly World world = new();

    public SceneryTests() => Game.Content = content.FullName;

    public void Dispose()
    {
        world.Dispose();
        content.Delete(recursive: true);
    }

    /// <summary>Writes a recording in which point p lies at (s, p, 0) in sample s.</summary>
    void Record(int points, int samples)
    {
        using var file = new BinaryWriter(File.Create(Path.Combine(content.FullName, "wave.pc2")));
        file.Write("POINTCACHE2\0"u8);
        foreach (var number in (int[])[1, points, 0, 0, samples])
            file.Write(number);
        for (var i = 0; i < Points * Samples; i++)
            foreach (var lane in (float[])[i / Points, i % Points, 0])
                file.Write(lane);
    }

    PointCacheReader Mesh()
    {
        new SceneObject("eye").Add<Camera>(camera => camera.Size = 10);
        var mesh = new SceneObject("flag");
        mesh.Add<MeshView>(view => view.Vertices = new Vector3[Points]);
        return mesh.Add<PointCacheReader>(reader => reader.pointCacheFilePath = "wave");
    }

    void Play(double seconds)
    {
        for (var i = 0; i < Math.Round(seconds * 48); i++)
            world.Advance(1 / 48.0);
    }

    [Fact]
    public void An_animated_mesh_starts_again_after_its_last_sample()
    {
        Record(Points, Samples);
        var reader = Mesh();
        Play(0.5);
        var seen = reader.vertices.ToArray();
        Assert.Equal(new(seen[0].X, 3, 0), seen[3]);
        Play(Samples / 24.0);
        Assert.Equal(seen, reader.vertices);
        Play(0.25);
        Assert.NotEqual(seen, reader.vertices);
    }

    [Fact]
    public void An_animated_mesh_pauses_while_it_is_out_of_view()
    {
        Record(Points, Samples);
        var reader = Mesh();
        Play(0.5);
        var seen = reader.curFrame;
        reader.Object.Position = new(100, 0, 0);
        Play(1);
        Assert.Equal(seen, reader.curFrame);
        reader.Object.Position = default;
        Play(0.25);
        Assert.Equal(seen + 6, reader.curFrame);
    }

    [Theory]
    [InlineData(Points + 1, Samples)]
    [InlineData(Points, Samples + 1)]
    [InlineData(Points, -1)]
    [InlineData(int.MaxValue, int.MaxValue)]
    public void An_animation_that_does_not_fit_the_mesh_is_ignored(int points, int samples)
    {
        Record(points, samples);
        var reader = Mesh();
        Play(0.5);
        Assert.False(reader.fileParsed);
        Assert.All(reader.vertices, corner => Assert.Equal(default, corner));
    }

    [Fact]
    public void A_patrol_walks_through_its_places_and_back_to_the_first()
    {
        var walker = new SceneObject("walker").Add<Bg_Patrol>(patrol =>
        {
            patrol.speed = 4;
            patrol.Locations = [new(0, 0, 0), new(1, 0, 0), new(1, 0, 1)];
        });
        var reached = new List<int>();
        for (var i = 0; i < 200; i++)
        {
            world.Advance(0.02);
            if (
                Array.IndexOf(walker.Locations, walker.Object.Position) is >= 0 and var place
                && (reached.Count == 0 || reached[^1] != place)
            )
                reached.Add(place);
        }
        Assert.Equal([0, 1, 2, 0, 1, 2], reached.Take(6));
    }

    [Fact]
    public void A_balloon_that_is_tapped_jumps_and_flees()
    {
        Vector3 refuge = new(9, 6, 3);
        var balloon = new SceneObject("balloon").Add<Bg_Evasion>(shy => shy.evasionPos = [refuge]);
        Play(0.1);
        balloon.OnClick();
        Assert.Equal(new(0, 5, 0), balloon.Object.Position);
        Play(1.1);
        Assert.Equal(refuge, balloon.Object.Position);
    }

    [Fact]
    public void A_mark_vanishes_a_second_after_a_landing_and_comes_back_when_the_place_is_free()
    {
        SceneObject ship = new("ship") { Active = false };
        SceneObject mark = new("mark");
        mark.Add<GroundMark>();
        mark.Add<Bg_Countdown>(keeper =>
        {
            keeper.landingObj = ship;
            keeper.boundObj = mark;
        });
        Play(2);
        ship.Active = true;
        Play(0.9);
        Assert.True(mark.Require<GroundMark>().Enabled);
        Play(0.2);
        Assert.False(mark.Require<GroundMark>().Enabled);
        ship.Active = false;
        Play(0.1);
        Assert.True(mark.Require<GroundMark>().Enabled);
    }
}
