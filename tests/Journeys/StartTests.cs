using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

public sealed class StartTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-test-");

    public void Dispose() => folder.Delete(recursive: true);

    /// <summary>Starting the program with wrong options gives a one-line explanation, and no more.</summary>
    /// <param name="words">HERE is the test's own folder.</param>
    [Theory]
    [InlineData("--journeys x", "There is no option --journeys")]
    [InlineData("--size", "--size must be followed by WxH")]
    [InlineData("--data --headless", "--data must be followed by DIR")]
    [InlineData("--size 1280", "as 1280x720, not 1280")]
    [InlineData("--size 0x720", "from 64 to 8192")]
    [InlineData("--size -640x720", "from 64 to 8192")]
    [InlineData("--numbers many", "as de-DE, not many")]
    [InlineData("--wander soon", "takes a number, such as 7, not soon")]
    [InlineData("--journey nowhere.txt", "There is no journey nowhere.txt")]
    [InlineData("--journey a.txt --show b", "can't be combined")]
    [InlineData("--headless --show gold-mine", "--shots DIR")]
    [InlineData("--content nowhere", "There is no content in nowhere")]
    [InlineData("--content .", "settings/link.json is missing")]
    [InlineData("--headless --data /dev/null", "Can't write to /dev/null")]
    [InlineData("--data HERE --show nothing-like-it --shots HERE", "There is no template, model or picture called nothing-like-it")]
    public async Task Wrong_options_are_explained_in_one_line(string words, string expected)
    {
        var (code, said) = await GameProcess.Start(words.Split(' ').Select(word => word == "HERE" ? folder.FullName : word));
        Assert.Equal(2, code);
        Assert.Contains(expected, said, StringComparison.Ordinal);
        Assert.DoesNotContain('\n', said);
    }

    /// <summary>Where the game would look for its content if it had been passed on in the test's folder.</summary>
    string Content => Path.Combine(folder.FullName, "content");

    /// <summary>The smallest content that the game would start with.</summary>
    void WriteContent(string settings)
    {
        Write("settings/link.json", settings);
        Write("sprites/looks.tsv", "a\tb\n");
        Write("texts/first.tsv", "hello\tHello\n");
        Write("files.tsv", "9\tsettings/link.json\n4\tsprites/looks.tsv\n12\ttexts/first.tsv\n");
    }

    void WriteContent() => WriteContent(File.ReadAllText(Path.Combine(SourceCode.Root, "out", "content", "settings", "link.json")));

    void Write(string file, string text)
    {
        var path = Path.Combine(Content, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    [Fact]
    public async Task A_mistake_in_the_settings_is_reported_with_its_line()
    {
        WriteContent("{\n\"type\": \"Local\"\n\"tips\": true }");
        var (code, said) = await GameProcess.Start("--headless", "--content", Content);
        Assert.Equal(2, code);
        Assert.Contains("link.json:3: ", said, StringComparison.Ordinal);
        Assert.DoesNotContain('\n', said);
    }

    [Fact]
    public async Task A_missing_file_is_named()
    {
        WriteContent();
        File.Delete(Path.Combine(Content, "sprites", "looks.tsv"));
        var (code, said) = await GameProcess.Start("--headless", "--content", Content);
        Assert.Equal(2, code);
        Assert.Contains("sprites/looks.tsv is missing. This repairs it: ", said, StringComparison.Ordinal);
        Assert.DoesNotContain('\n', said);
    }

    /// <summary>Nobody can repair a game that was passed on, but in the project people edit files to try something.</summary>
    [Fact]
    public async Task A_damaged_file_stops_only_games_that_were_passed_on()
    {
        WriteContent();
        Write("texts/first.tsv", "hello\t");
        Assert.Equal(Content, Folders.Content(Content));
        foreach (var file in new DirectoryInfo(AppContext.BaseDirectory).EnumerateFiles())
            file.CopyTo(Path.Combine(folder.FullName, file.Name));
        var (code, said) = await GameProcess.StartIn(folder.FullName, "--headless");
        Assert.Equal(2, code);
        Assert.Contains("first.tsv is damaged. Please copy the game again.", said, StringComparison.Ordinal);
        Assert.DoesNotContain('\n', said);
    }

    [Fact]
    public async Task A_second_game_notifies_the_first_and_leaves_its_data_alone()
    {
        using var instance = SingleInstance.Start(new(folder.FullName));
        var rung = new TaskCompletionSource();
        instance.StartedAgain += () => rung.TrySetResult();
        var (code, said) = await GameProcess.Start("--headless", "--data", folder.FullName);
        Assert.Equal(2, code);
        Assert.Contains("Foothold is already running", said, StringComparison.Ordinal);
        Assert.DoesNotContain('\n', said);
        await rung.Task.WaitAsync(TimeSpan.FromMinutes(1), TestContext.Current.CancellationToken);
        Assert.False(Directory.Exists(Path.Combine(folder.FullName, "server")));
    }

    /// <summary>Every copy of the game has the same settings, and any program can find the server's port.</summary>
    [Fact]
    public async Task Only_the_game_can_use_its_own_server()
    {
        var content = Path.Combine(SourceCode.Root, "out", "content");
        using var server = HomeServer.Open(content, new(folder.FullName))!;
        Assert.Equal(ResponseCode.OK, await Ask(server.Link));
        Assert.Equal(ResponseCode.ERR_POST_HASH, await Ask(LinkSettings.Read(Path.Combine(content, "settings", "link.json"))));

        async Task<ResponseCode> Ask(LinkSettings link)
        {
            using var http = new HttpClient();
            using var body = new StringContent("");
            body.Headers.Add("talvoh", link.SignRequest([]));
            using var answer = await http.PostAsync(new Uri(server.Address, "/PatchInfo"), body);
            return (ResponseCode)Json.Parse(await answer.Content.ReadAsStringAsync())["code"].Int;
        }
    }

    /// <summary>The disk is full, and then the terminal is closed. Neither of them interrupts the game before it has finished.</summary>
    [Fact]
    public async Task A_log_that_cannot_be_written_does_not_end_the_game()
    {
        // A check started with nohup hands down that it ignores the closed terminal
        const string Script = """
            env --default-signal=HUP "$0" --headless --verbose --data "$1" > /dev/full 2>&1 &
            until ls "$1"/log_web_request_* > /dev/null 2>&1 || ! kill -0 $!; do sleep 0.1; done
            kill -HUP $!
            wait $!
            """;
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux has a disk that is always full.");
        var game = Path.Combine(AppContext.BaseDirectory, "foothold");
        using var shell = System.Diagnostics.Process.Start("sh", ["-c", Script, game, folder.FullName]);
        await shell.WaitForExitAsync(TestContext.Current.CancellationToken);
        Assert.Equal(0, shell.ExitCode);
    }

    [Fact]
    public async Task The_same_journey_gives_the_same_pictures()
    {
        var journey = Path.Combine(SourceCode.Root, "tests", "Journeys", "building-work.txt");
        string[] Words(int run) => ["--journey", journey, "--shots", Path.Combine(folder.FullName, $"{run}")];
        // Hash codes are different in each process
        var elsewhere = GameProcess.Start(Words(0));
        await Task.WhenAll(Enumerable.Range(1, 3).Select(run => Games.Start(Words(run))));
        var (code, said) = await elsewhere;
        Assert.True(code == 0, said);
        foreach (var pictures in folder.EnumerateFiles("*.png", SearchOption.AllDirectories).GroupBy(file => file.Name))
            Assert.Single(
                pictures
                    .Select(file => Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(File.ReadAllBytes(file.FullName))))
                    .Distinct()
            );
    }
}
