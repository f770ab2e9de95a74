using Foothold.Stage;
using Xunit;

namespace Foothold.Tests.Drawing;

/// <summary>Meshes, lines and dissolving pictures.</summary>
public sealed class ShapeTests : IDisposable
{
    static readonly SKColor red = new(200, 0, 0);
    static readonly SKColor blue = new(0, 0, 200);
    static readonly SKColor white = SKColors.White;
    readonly Studio studio = new Studio().Plain("red", red).Thing("flag", red, blue, "flag").Open();

    public void Dispose() => studio.Dispose();

    [Theory]
    [InlineData(0, 400, 400)]
    [InlineData(0.5f, 120, 280)]
    [InlineData(1, 0, 0)]
    public void A_picture_dissolves_in_spots(float intensity, int min, int max)
    {
        using var plain = new SKBitmap(20, 20);
        plain.Erase(red);
        using var pixels = SKImage.FromBitmap(plain);
        // On a picture of 100 pixels, 20 of them are 384 units of a canvas
        var picture = new SceneObject("canvas").Add<Canvas>().Object.Picture("red").At(768, 768, 384, 384);
        picture.CustomPicture = new TexturePicture(pixels);
        picture.Dissolve = new() { Intensity = intensity, Edge = 0 };
        studio.World.Advance(0);
        var left = 0;
        using var seen = studio.Picture();
        for (var x = 0; x < 100; x++)
        for (var y = 0; y < 100; y++)
            if (seen.GetPixel(x, y).Green < 128)
                left++;
        Assert.InRange(left, min, max);
    }

    [Fact]
    public void A_mesh_follows_its_vertices()
    {
        // A square of two units whose right half is folded up
        var right = Headings.Direction(4);
        var up = Vector3.UnitY / 0.6691f;
        var flag = new SceneObject("flag").Add<MeshView>(mesh =>
        {
            mesh.Picture = studio.World.Sprites["flag"];
            mesh.Vertices = [-right + up, -right - up, up, -up, right + up, right - up];
            mesh.TextureCoordinates = [new(0, 0), new(0, 1), new(0.5f, 0), new(0.5f, 1), new(1, 0), new(1, 1)];
            mesh.Triangles = [0, 1, 2, 2, 1, 3, 2, 3, 4, 4, 3, 5];
        });
        Assert.Equal((red, blue), (studio.At(-5, 0), studio.At(5, 0)));
        flag.Vertices[4] = right + up * 3;
        flag.Vertices[5] = right + up;
        Assert.Equal((red, white, blue), (studio.At(-5, 0), studio.At(8, -7), studio.At(8, 15)));
    }

    [Fact]
    public void A_line_connects_its_points()
    {
        var line = new SceneObject("tracer").Add<LineView>(line =>
        {
            line.Colour = blue;
            line.Width = 0.4f;
        });
        line.Set(Headings.Direction(12) * 3, Headings.Direction(4) * 3);
        Assert.Equal((white, blue, blue, white), (studio.At(-35, 0), studio.At(-25, 0), studio.At(25, 0), studio.At(0, 5)));
    }
}
