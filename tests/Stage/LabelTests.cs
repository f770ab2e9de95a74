using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class LabelTests : IDisposable
{
    const string Story =
        "وقتی نبودید به روستای شما حمله شد. پیش از حمله بعدی (Falk) دیوارها را تعمیر کنید، وگرنه 1,250 طلا از دست می‌دهید.\nسطح 5";

    readonly World world = new(new Clock(new GameClock(DateTimeOffset.UnixEpoch)));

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
    public void Measures_follow_every_change_at_once()
    {
        var label = Make(100, "Gas refinery");
        var (width, height) = (label.PreferredWidth, label.PreferredHeight);
        label.Text = "Gas refinery reached level 5, and everybody in the village came to see it";
        Assert.True(label.PreferredWidth > width * 3);
        Assert.True(label.PreferredHeight > height);
        Assert.Equal(label.PreferredHeight * 2, label.HeightFor(260), 0.1f * label.PreferredHeight * 2);
        label.Style = Look.OnPaper(Look.Display);
        Assert.True(label.PreferredHeight > height * 4);
        label.Text = "";
        Assert.Equal((0, 0), (label.PreferredWidth, label.PreferredHeight));
    }

    [Theory]
    [InlineData(Align.Start, Align.End)]
    [InlineData(Align.Center, Align.Center)]
    [InlineData(Align.End, Align.Start)]
    public void In_a_mirrored_layer_texts_change_sides_but_not_their_face(Align align, Align seen)
    {
        world.Language = Language.Of("fa");
        var mirrored = Make(100, "Falk 7\nIron Harbour", label => label.Align = align);
        var picture = Picture();
        mirrored.Object.Parent!.Destroy();
        Make(1920 - 600, "Falk 7\nIron Harbour", label => label.Align = seen).Object.Parent!.Need<Canvas>().MirrorsWithLanguage = false;
        Assert.Equal(picture, Picture());
    }

    /// <summary>Code that orders lines itself joins the letters, wraps the words from the left and turns each line round again.</summary>
    [Fact]
    public void Lines_that_were_ordered_elsewhere_look_like_plain_ones()
    {
        world.Language = Language.Of("fa");
        Label plain = Make(100, Story, label => label.Shrinks = false);
        Label own = Make(700, "", label => label.Shrinks = false);
        var lines = new List<string>();
        foreach (var source in Joined.Shape(Story).Split('\n'))
        {
            own.Text = Turn(source);
            int[] starts = [.. own.Lines.Select(line => line.Start), own.Text.Length];
            lines.AddRange(starts.Zip(starts.Skip(1), (from, to) => Turn(own.Text[from..to]).Trim()));
        }
        own.Text = string.Join('\n', lines);
        Assert.True(lines.Count > 3);
        Assert.Equal(plain.Lines.Select(line => MathF.Round(line.Width)), own.Lines.Select(line => MathF.Round(line.Width)));

        static string Turn(string line) => string.Join(' ', line.Split(' ').Reverse());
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
