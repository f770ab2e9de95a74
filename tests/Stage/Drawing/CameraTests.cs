using Foothold.Stage;
using Xunit;

namespace Foothold.Tests.Drawing;

public sealed class CameraTests : IDisposable
{
    readonly Studio studio = new();

    public void Dispose() => studio.Dispose();

    [Theory]
    [InlineData(false, 0, 1)]
    [InlineData(true, 0, 1)]
    [InlineData(true, 0.5f, 0.25f)]
    public void A_position_converted_to_the_screen_and_back_is_the_same(bool perspective, float left, float width)
    {
        var camera = studio.Camera;
        camera.Perspective = perspective;
        camera.Part = new(left, 0.2f, width, 0.8f);
        foreach (var position in (Vector3[])[new(0, 0, 0), new(3, 0, -2), new(-7, 0, 11)])
        {
            var there = camera.ToScreen(position);
            Assert.Equal(0, Vector3.Distance(position, camera.GroundAt(there)!.Value), 0.01);
            // Anything painted on the ground must be where the game thinks it is
            var painted = camera.Projection.Ground.MapPoint(position.X, position.Z);
            Assert.Equal(0, Vector2.Distance(there, new(painted.X, 100 - painted.Y)), 0.01);
        }
    }

    [Fact]
    public void Headings_run_clockwise_on_the_screen()
    {
        for (var heading = 0; heading < Headings.Count; heading++)
        {
            var direction = Headings.Direction(heading);
            Assert.Equal(heading, Headings.Of(direction * 3));
            var seen = studio.Camera.ToScreen(direction) - studio.Camera.ToScreen(Vector3.Zero);
            Assert.Equal(MathF.Sign(MathF.Round(MathF.Sin(heading * MathF.PI / 8), 3)), MathF.Sign(MathF.Round(seen.X, 3)));
            Assert.Equal(MathF.Sign(MathF.Round(MathF.Cos(heading * MathF.PI / 8), 3)), MathF.Sign(MathF.Round(seen.Y, 3)));
        }
    }
}
