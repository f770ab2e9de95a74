using Foothold.Stage;
using Xunit;

namespace Foothold.Tests.Drawing;

/// <summary>What a camera shows, checked by the colours of single pixels.</summary>
public sealed class PictureTests : IDisposable
{
    static readonly SKColor red = new(200, 0, 0);
    static readonly SKColor blue = new(0, 0, 200);
    static readonly SKColor green = new(0, 200, 0);
    readonly Studio studio = new Studio()
        .Plain("red", red)
        .Plain("blue", blue)
        .Thing("tank", red, blue, [.. Enumerable.Range(0, 9).Select(i => $"tank@{i}")])
        .Socket("tank@4 muzzle 0.8 -0.5")
        .Socket("tank@12 muzzle -0.8 -0.5")
        .Plain("mill", green)
        .Thing("up", red, red, "sails@0")
        .Thing("down", blue, blue, "sails@1")
        .Clip("sails 2 0.04 loop")
        .Move("mill sails 1.5 -1")
        .Thing("shade", new(0, 0, 0, 128), new(0, 0, 0, 128), "shade-shadow")
        .Open();

    public void Dispose() => studio.Dispose();

    public static TheoryData<string, Action<SpriteView, SpriteView>, SKColor> Orders =>
        new()
        {
            { "the nearer one covers the other", (_, _) => { }, red },
            {
                "wherever the two are",
                (near, far) =>
                    (near.Object.LocalPosition, far.Object.LocalPosition) = (far.Object.LocalPosition, near.Object.LocalPosition),
                blue
            },
            { "a higher order brings a picture nearer", (_, far) => far.Order = 60, blue },
            { "but not if it is too low", (_, far) => far.Order = 30, red },
            { "flying objects are in front", (_, far) => far.Tier = Tier.Flying, blue },
            { "objects flat on the ground are behind", (near, _) => near.Tier = Tier.Ground, blue },
            { "light is added", (near, _) => near.Tier = Tier.Glow, new(200, 0, 200) },
            { "a colour is multiplied", (near, _) => near.Colour = new(135, 255, 255), new(106, 0, 0) },
            { "an inactive object isn't drawn", (near, _) => near.Object.Active = false, blue },
            { "an object on a hidden layer isn't drawn", (near, _) => near.Object.Layer = 9, blue },
        };

    [Theory]
    [MemberData(nameof(Orders))]
    public void The_picture_in_front_covers_the_other(string rule, Action<SpriteView, SpriteView> change, SKColor seen)
    {
        studio.Camera.Layers = ~(1u << 9);
        var near = studio.Stand("red");
        change(near, studio.Stand("blue", 0.5f, 0.5f));
        Assert.True(seen == studio.At(0, 12), rule);
    }

    [Fact]
    public void A_tank_facing_left_is_the_mirror_image_of_one_facing_right()
    {
        var tank = studio.Stand("tank");
        tank.Heading = 4;
        Assert.Equal((red, blue), (studio.At(-5, 10), studio.At(5, 10)));
        AssertMuzzle(8);
        tank.Heading = 12;
        Assert.Equal((blue, red), (studio.At(-5, 10), studio.At(5, 10)));
        AssertMuzzle(-8);
        tank.Flip = true;
        Assert.Equal((red, blue), (studio.At(-5, 10), studio.At(5, 10)));
        AssertMuzzle(8);

        void AssertMuzzle(float right)
        {
            var at = studio.Camera.ToScreen(tank.Socket("muzzle")!.Value);
            Assert.Equal(0, Vector2.Distance(new(50 + right, 55), at), 0.01);
        }
    }

    [Fact]
    public void An_attachment_follows_what_its_target_is_attached_to()
    {
        var tank = studio.Stand("tank");
        var flash = new SceneObject("flash");
        var gun = new SceneObject("gun", tank.Object).Add<SpriteView>(view =>
        {
            view.Picture = tank.Picture;
            view.Heading = 12;
        });
        // The flash is attached first, but must not lag behind the gun
        flash.Add<SocketAttachment>(attachment =>
        {
            attachment.To = gun;
            attachment.Socket = "muzzle";
        });
        gun.Object.Add<SocketAttachment>(attachment =>
        {
            attachment.To = tank;
            attachment.Socket = "muzzle";
        });
        tank.Heading = 4;
        tank.Object.LocalPosition = new(2, 0, 0);
        studio.World.Advance(0.02);
        var seen = studio.Camera.ToScreen(flash.Position) - studio.Camera.ToScreen(tank.Object.Position);
        Assert.Equal(0, Vector2.Distance(new(0, 10), seen), 0.01);
    }

    [Fact]
    public void A_picture_includes_its_moving_parts()
    {
        var mill = studio.Stand("mill");
        Assert.Equal((green, red), (studio.At(0, 5), studio.At(15, 20)));
        studio.World.Advance(0.02);
        Assert.Equal((green, blue), (studio.At(0, 5), studio.At(15, 20)));
        mill.Flip = true;
        Assert.Equal(blue, studio.At(-15, 20));
    }

    [Fact]
    public void Overlapping_shadows_are_as_dark_as_one()
    {
        var first = studio.Stand("red");
        first.Shadow = studio.World.Sprites["shade-shadow"];
        first.Picture = new("nothing", []);
        var alone = studio.At(0, 10);
        Assert.InRange(alone.Red, 120, 135);
        var second = studio.Stand("red", 0.3f, -0.3f);
        second.Shadow = first.Shadow;
        second.Picture = first.Picture;
        Assert.Equal(alone, studio.At(0, 10));
        // The object rises; its shadow stays on the ground, moves away from the sun and gets paler
        second.Object.Destroy();
        first.Object.LocalPosition = new(0, 3, 0);
        Assert.Equal(SKColors.White, studio.At(0, 25));
        Assert.InRange(studio.At(27, 5).Red, alone.Red + 20, 200);
    }

    [Fact]
    public void A_later_camera_draws_over_the_earlier_one()
    {
        studio.Stand("red");
        studio.Stand("blue").Object.Layer = 3;
        var upper = Studio.Look(new SceneObject("upper"));
        upper.Layers = 1 << 3;
        studio.Camera.Layers = ~(1u << 3);
        Assert.Equal(blue, studio.At(0, 10));
        // A small picture in the upper right corner, drawn at half the size
        upper.Part = new(0.5f, 0.5f, 0.5f, 0.5f);
        Assert.Equal(red, studio.At(0, 10));
        Assert.Equal(blue, studio.At(25, 30));
        upper.Layers = 0;
        Assert.Equal(SKColors.White, studio.At(25, 30));
    }

    [Fact]
    public void Marks_appear_flat_on_the_ground()
    {
        new SceneObject("range") { LocalPosition = new(1, 0, 1) }.Add<GroundMark>(mark =>
        {
            mark.Shape = GroundMark.Circle(3);
            mark.Fill = green;
        });
        // A circle appears as an ellipse: with its full width, but flattened by the camera's angle
        foreach (var (right, up, inside) in ((int, int, bool)[])[(28, 10, true), (32, 10, false), (0, 10 + 21, true), (0, 10 + 24, false)])
            Assert.Equal(inside ? green : SKColors.White, studio.At(right, up));
    }
}
