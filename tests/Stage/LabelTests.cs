using System.Runtime.InteropServices;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class LabelTests : IDisposable
{
    readonly World world = new(new Clock(new ManualClock(DateTimeOffset.UnixEpoch)));

    public void Dispose() => world.Dispose();

    Label Make(float left, string text, Action<Label>? set = null)
    {
        var layer = new SceneObject("canvas").Add<Canvas>().Object;
        var label = new SceneObject("label", layer).Add<Label>(label =>
        {
            label.Text = text;
            label.Wrap = Wrap.Words;
        });
        label.Object.Add<Box>().At(left, 100, 500, 300);
        set?.Invoke(label);
        world.Advance(0.02);
        return label;
    }

    [Fact]
    public void The_preferred_size_follows_every_change_at_once()
    {
        var label = Make(100, "Gas refinery");
        var (width, height) = (label.PreferredWidth, label.HeightFor(500));
        label.Text = "Gas refinery reached level 5, and everybody in the village came to see it";
        Assert.True(label.PreferredWidth > width * 3);
        Assert.True(label.HeightFor(500) > height);
        Assert.Equal(label.HeightFor(500) * 2, label.HeightFor(260), 0.1f * label.HeightFor(500) * 2);
        label.Style = Theme.OnPaper(Theme.Display);
        Assert.True(label.HeightFor(500) > height * 4);
        label.Text = "";
        Assert.Equal((0, 0), (label.PreferredWidth, label.HeightFor(500)));
    }

    [Theory]
    [InlineData(Align.Start, Align.End)]
    [InlineData(Align.Center, Align.Center)]
    [InlineData(Align.End, Align.Start)]
    public void Text_in_a_mirrored_layer_changes_sides_but_is_not_mirrored_itself(Align align, Align seen)
    {
        world.Language = Language.Of("fa");
        var mirrored = Make(100, "Falk 7\nIron Harbour", label => label.Align = align);
        var picture = Picture();
        mirrored.Object.Parent!.Destroy();
        Make(100, "Falk 7\nIron Harbour", label => label.Align = seen).Object.Add<Layer>().IsUpright = true;
        Assert.Equal(picture, Picture());
    }

    [Fact]
    public void A_stroke_through_a_text_leaves_its_letters_whole()
    {
        var label = Make(100, "1,200,000", label => label.Style = Theme.OnPaper(Theme.Small).In(SKColors.Lime));
        var plain = Picture();
        label.Style = label.Style with { Strike = Theme.Bad };
        var struck = Picture();
        Assert.False(plain.AsSpan().SequenceEqual(struck));
        Assert.Equal(InkIn(plain), InkIn(struck));

        static int InkIn(byte[] picture) => MemoryMarshal.Cast<byte, uint>(picture).Count((uint)SKColors.Lime);
    }

    byte[] Picture()
    {
        using var surface = SKSurface.Create(new SKImageInfo(1920, 1080));
        world.Draw(surface.Canvas);
        using var picture = surface.Snapshot();
        using var pixels = picture.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }
}
