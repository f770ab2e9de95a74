using System.Globalization;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>Each case fills a box of 400 x 200, and expects left, top, width and height of each child.</summary>
public sealed class LayoutTests : IDisposable
{
    readonly World world = new(new Clock(new ManualClock(DateTimeOffset.UnixEpoch)));
    readonly SceneObject box;

    public LayoutTests() => box = new SceneObject("canvas").Add<Canvas>().Group("box").At(100, 100, 400, 200).Object;

    public void Dispose() => world.Dispose();

    /// <summary>Content that is 60 wide, and as tall as it takes to cover an area of 1200.</summary>
    sealed class FlexibleContent : Component, IContent
    {
        public float PreferredWidth => 60;

        public float HeightFor(float width) => 1200 / width;
    }

    public static TheoryData<string, Action<SceneObject>, string> Cases =>
        new()
        {
            {
                "anchors",
                one =>
                {
                    one.Group().Fill(10, 20, 30, 40);
                    one.Group().At(5, 6, 70, 80);
                    one.Group().AnchorAt(1, 0, 50, 60, -7, 8);
                },
                "10,20,360,140 5,6,70,80 343,132,50,60"
            },
            {
                "strips",
                one =>
                {
                    one.Group().AtTop(5, 30, 10, 20);
                    one.Group().AtBottom(5, 30);
                    one.Group().AtEnd(5, 30, 10, 20);
                },
                "10,5,370,30 0,165,400,30 365,10,30,170"
            },
            {
                "as large as its content",
                one =>
                {
                    one.Put<FlexibleContent>().At(5, 6, 0, 0);
                    one.Put<FlexibleContent>().AnchorAt(1, 0, 30, 0);
                    one.Put<FlexibleContent>().AtBottom(10, 0);
                },
                "5,6,60,20 370,160,30,40 0,187,400,3"
            },
            {
                "a row",
                one =>
                {
                    one.Row(10, new(20)).Fill();
                    Sized(one[0], 30, 50);
                },
                "20,80,30,40 60,80,50,40"
            },
            {
                "a row from the other end",
                one =>
                {
                    one.Row(10, along: Align.End).Fill();
                    Sized(one[0], 30, 50);
                },
                "310,80,30,40 350,80,50,40"
            },
            {
                "growing boxes share the remaining width",
                one =>
                {
                    one.Row(10).Fill();
                    Sized(one[0], 90, 10, 10, 40);
                    one[0][1].Require<Box>().Grow = 1;
                    one[0][2].Require<Box>().Grow = 2;
                },
                "0,80,90,40 100,80,80,40 190,80,160,40 360,80,40,40"
            },
            {
                "content gives way, fixed sizes don't",
                one =>
                {
                    one.Row(0).Fill();
                    Sized(one[0], 370, 40);
                    one[0].Put<FlexibleContent>().Fitting();
                },
                "0,80,370,40 370,80,40,40 410,0,0,200"
            },
            {
                "a column is as high as its texts at its width",
                one =>
                {
                    one.Column(10).AtTop(0, 0, 0, 360);
                    one[0].Put<FlexibleContent>().Fitting();
                    one[0].Put<FlexibleContent>().Fitting();
                },
                "0,0,40,30 0,40,40,30"
            },
            {
                "inactive, destroyed and free children don't count",
                one =>
                {
                    one.Row(10).Fill();
                    Sized(one[0], 30, 40, 50, 60);
                    one[0][0].Active = false;
                    one[0][1].Destroy();
                    one[0][2].Require<Box>().AnchorAt(1, 1, 60, 40).IsFree = true;
                },
                "0,80,50,40 340,0,60,40"
            },
            {
                "a grid",
                one =>
                {
                    one.Grid(100, 40, 10, 3).Fill();
                    Sized(one[0], 1, 1, 1, 1);
                },
                "0,0,100,40 110,0,100,40 220,0,100,40 0,50,100,40"
            },
            {
                "a grid fills its rows",
                one =>
                {
                    one.Grid(190, 40, 10).Fill();
                    Sized(one[0], 1, 1, 1);
                },
                "0,0,190,40 200,0,190,40 0,50,190,40"
            },
            {
                "columns share the room",
                one =>
                {
                    one.Grid(0, 40, 10, 3).Fill();
                    Sized(one[0], 1, 1);
                },
                "0,0,127,40 137,0,127,40"
            },
            {
                "a resized box moves its neighbours",
                one =>
                {
                    one.Row(10).Fill();
                    Sized(one[0], 30, 40);
                    one.World.Interface.Arrange();
                    one[0][0].Require<Box>().Size = new(80, 40);
                },
                "0,80,80,40 90,80,40,40"
            },
            {
                "a shaking box doesn't move its neighbours",
                one =>
                {
                    one.Row(10).Fill();
                    Sized(one[0], 30, 40);
                    one.World.Interface.Arrange();
                    one[0][0].Require<Box>().Shift = new(6, 0);
                },
                "6,80,30,40 40,80,40,40"
            },
            {
                "a disabled layout moves nothing",
                one =>
                {
                    one.Row(10).Fill();
                    Sized(one[0], 30, 40);
                    one.World.Interface.Arrange();
                    one[0].Require<Row>().Enabled = false;
                    one[0][0].Active = false;
                    one[0][1].Require<Box>().Position += new Vector2(0, 5);
                },
                "40,75,40,40"
            },
        };

    static void Sized(SceneObject line, params float[] widths)
    {
        foreach (var width in widths)
            line.Group().Sized(width, 40);
    }

    [Theory]
    [MemberData(nameof(Cases))]
    public void Children_are_placed_by_their_layout(string name, Action<SceneObject> fill, string places)
    {
        fill(box);
        world.Interface.Arrange();
        var parent = box.Get<Layout>() is null && box.Children.Count == 1 ? box[0] : box;
        Assert.Equal($"{name}: {places}", $"{name}: {string.Join(' ', parent.Children.Where(child => child.Active).Select(Place))}");

        string Place(SceneObject child)
        {
            var area = child.Require<Box>().Area;
            return string.Create(
                CultureInfo.InvariantCulture,
                $"{area.X:0},{parent.Require<Box>().Area.Height - area.Top:0},{area.Width:0},{area.Height:0}"
            );
        }
    }

    /// <summary>Whatever the window's size, edges are as sharp as its pixels.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1366, 768)]
    [InlineData(1000, 1000)]
    public void Boxes_are_aligned_to_whole_pixels(int width, int height)
    {
        world.ScreenSize = new(width, height);
        box.Row(7).Fill(3, 3, 3, 3);
        Sized(box[0], 31, 47, 53);
        world.Interface.Arrange();
        foreach (var one in box.SelfAndDescendants())
        {
            var place = world.Interface.OnScreen(one);
            foreach (var edge in (float[])[place.X, place.Y, place.Right, place.Top])
                Assert.Equal(MathF.Round(edge), edge, 0.01);
        }
    }
}
