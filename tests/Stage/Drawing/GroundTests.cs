using Foothold.Stage;
using Xunit;

namespace Foothold.Tests.Drawing;

public sealed class GroundTests : IDisposable
{
    static readonly SKColor grass = new(0, 120, 0);
    static readonly SKColor sea = new(0, 0, 200);
    readonly Studio studio = new();
    readonly SceneObject land = new("land") { LocalPosition = new(1, 0, 1) };

    public GroundTests()
    {
        Lay(land, 0, 200, x => x < 120 ? grass : SKColors.Transparent);
        Lay(new("sea"), -1, 16, _ => sea).Repeats = true;
    }

    public void Dispose() => studio.Dispose();

    /// <summary>Adds a ground with ten pixels per unit, as many as on the screen.</summary>
    static Ground Lay(SceneObject on, int order, int side, Func<int, SKColor> colour)
    {
        var picture = new SKBitmap(side, side);
        for (var x = 0; x < side; x++)
        for (var y = 0; y < side; y++)
            picture.SetPixel(x, y, colour(x));
        return on.Add<Ground>(ground =>
        {
            ground.Picture = new(new GroundPicture(picture, 10));
            ground.Order = order;
        });
    }

    [Theory]
    [InlineData(0, 0, 18, 22)]
    // The view moves: to the right, and then beyond the edge of the land, where there is nothing but water
    [InlineData(2, -2, -10, -6)]
    [InlineData(-8, 8, 100, 100)]
    public void The_sea_shows_where_the_land_ends(float x, float z, int lastGrass, int firstSea)
    {
        studio.Camera.Object.Position += new Vector3(x, 0, z);
        if (lastGrass < 50)
            Assert.Equal((grass, sea), (studio.At(lastGrass, 0), studio.At(firstSea, 0)));
        else
            Assert.Equal((sea, grass), (studio.At(-49, 0), studio.At(49, 0)));
    }

    [Fact]
    public void Ground_and_objects_stay_together_when_the_camera_shakes()
    {
        studio.Camera.Object.Rotation *= Angles.Turn(new(0.1f, 0.1f, 0.3f));
        var edge = studio.Camera.ToScreen(land.Position + Headings.Direction(4) * 2).X - 50;
        Assert.Equal((grass, sea), (studio.At((int)edge - 2, 0), studio.At((int)edge + 2, 0)));
    }
}
