using Foothold.Stage;
using SkiaSharp;
using Xunit;

namespace Foothold.Tests;

public sealed class PreviewTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-test-");
    readonly HeadlessGame game;

    public PreviewTests()
    {
        game = new(new() { Content = folder.FullName }, new(Path.Combine(folder.FullName, "data")));
        game.World.Templates.Add(
            "Trial/Sign",
            sign =>
            {
                sign.Add<Box>().Fill();
                sign.Text("", Theme.OnPaper(Theme.Body)).At(60, 60, 600, 60);
            },
            sign => sign.GetInChildren<Label>().First().Text = "Harper was here"
        );
        game.World.Templates.Add("Trial/Barrel", barrel => barrel.Add<SpriteView>());
    }

    public void Dispose()
    {
        game.Dispose();
        folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData("Trial/Sign", "Harper was here", 0)]
    [InlineData("Sign", "Harper was here", 0)]
    [InlineData("Barrel", "", 1)] // things on the ground need a camera
    public void A_template_is_shown_alone_with_sample_data(string name, string words, int cameras)
    {
        Preview.Open(game.World, name);
        game.Frame();
        Assert.Equal(words, string.Concat(game.World.Interface.VisibleElements().Select(element => element.Words)));
        Assert.Equal(cameras, game.World.All<Camera>().Count());
    }

    [Fact]
    public void A_picture_is_found_by_its_plain_name_whichever_nation_has_it()
    {
        using var picture = new SKBitmap(8, 8);
        foreach (var nation in (string[])["g", "u"])
        {
            using var file = File.Create(Path.Combine(folder.CreateSubdirectory("icons").FullName, $"{nation}-medal.png"));
            picture.Encode(file, SKEncodedImageFormat.Png, 100);
        }
        Preview.Open(game.World, "medal");
        game.Frame();
        Assert.Equal(
            ["g-medal", "u-medal"],
            game.World.Interface.VisibleElements().Select(element => element.Words).Where(words => words.Length > 0).Order()
        );
    }
}
