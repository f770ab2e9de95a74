using System.Numerics;
using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class BoundaryTests : IDisposable
{
    readonly TestClient client = new();

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Points on an edge count as outside, so none are tested there. Two rings of points form an area without holes, which
    /// follows a point that is moved.
    /// </summary>
    [Fact]
    public void The_camera_may_move_inside_the_outer_ring()
    {
        var area = new SceneObject("area").Add<qz_cameraboundary>();
        for (var i = 0; i < 2; i++)
            area.SetupTriangles();
        Assert.Equal((19, 24), (area.Object.Children.Count, area.polyList.Count));
        Assert.Equal(
            [new Vector3(20, 0, 0), new Vector3(40, 0, 0)],
            [area.Object.Children[1].LocalPosition, area.Object.Children[7].LocalPosition]
        );
        for (var degrees = 7; degrees < 360; degrees += 20)
            foreach (var (distance, isInside) in ((float, bool)[])[(5, true), (19, true), (21, true), (38, true), (41, false)])
                Assert.Equal(isInside, IsInside(At(degrees, distance)));
        area.Object.Children[7].LocalPosition = new(60, 0, 0);
        area.RefreshTriangle();
        Assert.True(IsInside(new(55, 0, 1)));

        bool IsInside(Vector3 point)
        {
            var nearest = Vector3.Zero;
            return area.Contains(point, ref nearest);
        }
    }

    static Vector3 At(int degrees, float distance)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(distance * cos, 0, distance * sin);
    }
}
