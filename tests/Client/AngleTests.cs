using System.Numerics;
using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>Angles in degrees, for scenes that turn units and guns themselves.</summary>
public sealed class AngleTests
{
    [Theory]
    // Up, right, down and left on the screen
    [InlineData(1, 1, 360, 0)]
    [InlineData(1, -1, 90, 4)]
    [InlineData(-1, -1, 180, 8)]
    [InlineData(-1, 1, 270, 12)]
    // Slightly to the left of up, on either side of the point at which heading 0 begins
    [InlineData(0.81f, 1.19f, 349.24f, 0)]
    [InlineData(0.79f, 1.21f, 348.14f, 15)]
    public void An_angle_leads_to_the_heading_that_the_game_shows(float x, float z, float angle, int heading)
    {
        var way = new Vector3(x, 0, z);
        Assert.Equal(angle, UnitBattle.GetAngle(out _, way), 0.01f);
        Assert.Equal(heading, Headings.Of(way));
        Assert.Equal(heading, UnitBattle.GetDirSnap(angle));
        Assert.Equal(heading, BuildingBattle.GetDirSnap(BuildingBattle.GetAngle(Vector3.Zero, way)));
    }

    [Fact]
    public void An_angle_below_zero_leads_to_the_left() => Assert.Equal(12, UnitBattle.GetDirSnap(-90));
}
