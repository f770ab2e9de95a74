using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class BundleTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-bundle-");
    readonly TestClient client = new();

    public void Dispose()
    {
        client.Dispose();
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Its_pictures_replace_those_of_the_game_until_it_is_closed()
    {
        foreach (var list in (string[])["clips.tsv", "sockets.tsv", "moves.tsv"])
            File.WriteAllText(Path.Combine(folder.FullName, list), "");
        File.WriteAllText(Path.Combine(folder.FullName, "index.tsv"), "gold\tsheet\t0\t0\t75\t25\t0\t0\t32\n");
        var gold = qz_bundlemanager.GetBundleSprite("gold");
        // The first two can't be opened: there is no such folder, and no pictures in the other
        client.Bundles.m_defaultBundles = ["missing", "sounds", folder.FullName];
        client.Login();
        Assert.Equal(new(75, 25), qz_bundlemanager.GetBundleSprite("gold").Size);
        client.Bundles.Object.Destroy();
        client.Play(Clock.Step);
        Assert.Equal(gold, qz_bundlemanager.GetBundleSprite("gold"));
    }
}
