using Foothold.Client;
using Foothold.Rules;
using Xunit;
using static Foothold.Rules.BuildingId;

namespace Foothold.Tests;

/// <summary>Tables that change after the game has been installed.</summary>
public sealed class PatchTests : IDisposable
{
    const string Buildings = "SpecBuilding";

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-shelf-");
    readonly TableShelf shelf;
    readonly TestClient client;

    public PatchTests()
    {
        foreach (var file in Directory.EnumerateFiles(Path.Combine(TestServer.Content, "tables")))
            File.Copy(file, Path.Combine(folder.FullName, Path.GetFileName(file)));
        shelf = new(folder.FullName, TestServer.Link.DataPassphrase);
        client = new(folder.FullName);
        client.Login();
    }

    public void Dispose()
    {
        client.Dispose();
        folder.Delete(recursive: true);
    }

    int Version => shelf.Files.Where(file => file.Name == Buildings).Max(file => file.Version);

    /// <summary>Publishes the same rows, but a mine's first upgrade costs more iron. Returns the new price.</summary>
    int RaisePrice()
    {
        var rows = shelf.Read(Buildings);
        var prices = rows[GoldMine]["priceIron"].Select(price => price.Int).ToArray();
        prices[1] += 7;
        rows[GoldMine]["priceIron"] = Json.NewArray(prices.Select(price => (Json)price));
        shelf.Write(Buildings, Version + 1, rows.ToString());
        return prices[1];
    }

    /// <summary>Restarts the server and logs in again.</summary>
    void ComeBack(Action<string>? asked = null)
    {
        client.Server.Restart();
        LogInAgain(asked);
    }

    /// <summary>Logs in again. The player answers every question with the first button.</summary>
    /// <param name="asked">Called with each question before it is answered.</param>
    void LogInAgain(Action<string>? asked)
    {
        client.Connect();
        UserData.ResetQueue();
        var there = false;
        client.BeginLogin("U", () => there = true);
        client.Until(
            () =>
            {
                if (!PopUp.IsShown)
                    return there;
                var box = PopUp.Instance.pop!.Require<MessageBox>();
                asked?.Invoke(box.Message.Text);
                box.Confirm.Click();
                return there;
            },
            "the second login"
        );
    }

    [Fact]
    public void A_new_price_applies_to_client_and_server()
    {
        var price = RaisePrice();
        var old = client.Bundles.GetLocalAssetFilePath(Buildings, Version - 1);
        Assert.True(File.Exists(old));
        ComeBack();
        Assert.Equal(
            (price, price),
            (SpecBuilding.GetSpec(GoldMine).priceIron[1], client.Server.Host.Game.Tables.Building(GoldMine)!.priceIron[1])
        );
        Assert.False(File.Exists(old));
        // The server uses a different port after each start; its tables stay in the same folder
        Assert.Single(Directory.EnumerateDirectories(client.World.Data.Path, "ab_*"));
    }

    [Fact]
    public void An_unreadable_row_is_reported_during_the_login()
    {
        var rows = shelf.Read(Buildings);
        var good = rows.ToString();
        // The server can start: it doesn't read this column
        rows.First(row => row.Has("btn_type"))["btn_type"] = "CATAPULT";
        shelf.Write(Buildings, Version + 1, rows.ToString());
        var told = 0;
        ComeBack(text =>
        {
            // Before the third attempt, the table is repaired on the server
            if (text.Contains(Buildings, StringComparison.Ordinal) && ++told == 3)
                shelf.Write(Buildings, Version, good);
        });
        Assert.Equal(3, told);
        Assert.True(SpecBuilding.GetSpec(GoldMine).priceIron.Length > 1);
    }

    [Fact]
    public void A_truncated_table_is_downloaded_again()
    {
        var file = client.Bundles.GetLocalAssetFilePath(Buildings, Version);
        var whole = File.ReadAllText(file);
        File.WriteAllText(file, whole[..(whole.Length / 2)]);
        ComeBack();
        Assert.Equal(whole, File.ReadAllText(file));
        Assert.True(SpecBuilding.GetSpec(GoldMine).priceIron.Length > 1);
    }

    [Fact]
    public void A_download_that_is_not_a_table_is_discarded()
    {
        var price = RaisePrice();
        var file = Path.Combine(folder.FullName, $"{Buildings}_v{Version}");
        var tries = 0;
        var good = File.ReadAllText(file);
        // The server itself has already read its rows
        client.Server.Restart();
        File.WriteAllText(file, "<html>Please come back later</html>");
        LogInAgain(_ =>
        {
            Assert.False(File.Exists(client.Bundles.GetLocalAssetFilePath(Buildings, Version)));
            if (++tries == 3)
                File.WriteAllText(file, good);
        });
        Assert.True(tries >= 3);
        Assert.Equal(price, SpecBuilding.GetSpec(GoldMine).priceIron[1]);
    }

    [Fact]
    public void Tables_are_not_downloaded_without_enough_disk_space()
    {
        var list = Json.NewArray(
            Enumerable
                .Range(0, 9999)
                .Select(i =>
                {
                    var entry = Json.NewObject();
                    entry["cate"] = $"SpecHuge{i}";
                    entry["version"] = 1;
                    entry["url"] = $"{client.Server.Host.Address}tables/SpecHuge{i}_v1";
                    entry["file_size"] = int.MaxValue;
                    return entry;
                })
        );
        client.Bundles.VerifyDownloadContents(list, null, null, _ => Assert.Fail("There is no room for these tables."));
        Assert.Contains("MB", PopUp.Instance.pop!.Require<MessageBox>().Message.Text);
        PopUp.Instance.pop!.Require<MessageBox>().Confirm.Click();
        Assert.True(client.World.IsOver);
    }
}
