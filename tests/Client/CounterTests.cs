using Foothold.Client;
using Xunit;

namespace Foothold.Tests;

/// <summary>The counters at the top of the screen.</summary>
public sealed class CounterTests
{
    [Fact]
    public void A_counter_only_moves_if_its_amount_changes()
    {
        using var client = new TestClient();
        client.EnterVillage();
        var wallet = VillageMain.res!;
        wallet.SetRes([1000, 289225, 593600, 14079, 486]);
        client.Play(2);
        var seen = new HashSet<string>();
        wallet.SetRes([2000, 289225, 593600, 14079, 486]);
        for (var frame = 0; frame < 60; frame++)
        {
            client.Play(0.02);
            seen.Add(string.Join(' ', wallet.UI_ResourceLabel.Skip(1).Select(label => label.Text)));
        }
        Assert.Single(seen);
    }

    [Fact]
    public void Adding_resources_never_takes_away_what_is_above_the_limit()
    {
        using var client = new TestClient();
        client.EnterVillage();
        Res.maxCapacity = [1000, 1000, 1000, 1000];
        Res.resource = [900, 1200, 0, 0, 50];
        Assert.Equal([100, 0, 7, 0], VillageMain.res!.AddResCheck([300, 300, 7, 0]));
        Assert.Equal([1000, 1200, 7, 0, 50], Res.resource);
    }
}
