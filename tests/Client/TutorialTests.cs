using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.BuildingId;

namespace Foothold.Tests;

/// <summary>The tutorial, played by pressing whatever it points at.</summary>
public sealed class TutorialTests : IDisposable
{
    /// <summary>Seconds between two presses.</summary>
    const double PressInterval = 0.4;

    TestClient client = new();

    /// <summary>The steps at which the story was wrong, or the tutorial had to recover.</summary>
    readonly List<string> faults = [];

    /// <summary>The names of everything that was highlighted.</summary>
    readonly HashSet<string> highlighted = [];
    string seen = "";

    public TutorialTests() => client.Logged += Note;

    public void Dispose() => client.Dispose();

    void Note(LogLevel level, string line)
    {
        if (level == LogLevel.Error)
            faults.Add(line);
        else if (level == LogLevel.Warning && line.StartsWith("Tutorial:", StringComparison.Ordinal))
            faults.Add($"{Place(Tutorial.currentKey)}: {line}");
    }

    /// <summary>The file and line of a step.</summary>
    static string Place(string step) =>
        SourceCode.Find("src/Client/tutorial/steps", new($"Add\\(\\s*\"{step}\"")).Select(found => found.Place).FirstOrDefault(step);

    static qz_tutorialmanager Tutorial => qz_tutorialmanager.instance!;

    /// <summary>Follows the tutorial until this step begins.</summary>
    void PlayTo(string goal)
    {
        for (var left = 500 / PressInterval; Tutorial.currentKey != goal; left--)
        {
            if (left < 0)
                faults.Add($"The tutorial stays at {Tutorial.currentKey}");
            CheckFaults();
            // Prevents the time-out for inactive players
            VillageCamera.instance!.lastTouchTime = 0;
            client.Play(PressInterval);
            if (Tutorial.currentKey != seen)
                Check(seen = Tutorial.currentKey);
            if (client.World.All<UI_PopupResult>().FirstOrDefault() is { } result)
                result.ReturnToMyVillage();
            else if (!qz_tutorialmanager.isTutorialRunning || Tutorial.currentKey == goal)
                continue;
            else if (Tutorial.reservedFunc is null)
                Tutorial.OnDialogueInput();
            else
            {
                if (Tutorial.buttonTarget.Exists())
                    highlighted.Add(Tutorial.currentTutorial!.buttonObject);
                Tutorial.OnTutorialInput();
            }
        }
        CheckFaults();
    }

    void CheckFaults() => Assert.True(faults.Count == 0, string.Join('\n', faults));

    /// <summary>Checks that what the adjutant says is true.</summary>
    void Check(string step)
    {
        if (story.TryGetValue(step, out var told) && !told.IsTrue())
            faults.Add($"{Place(step)}: with the random seed {client.World.Seed}, it isn't true that {told.What}");
        var lights = client.World.All<TutorialHighlight>().ToList();
        var missing = lights.Count > 0 ? lights.Find(light => light.Place is null)?.key : Tutorial.currentTutorial?.subject;
        if (missing is not null)
            faults.Add($"{Place(step)}: the step speaks of {missing}, and nothing that is there was .Taught that name");
        if (Array.Find(Rules.Tutorial.Checkpoints, checkpoint => checkpoint.Step == step)?.IsOpen(client.Player) == false)
            faults.Add($"{Place(step)}: something is missing that the step needs, as src/Rules/Tutorial says");
    }

    static readonly Dictionary<string, (string What, Func<bool> IsTrue)> story = new()
    {
        ["INTRO_14"] = ("the howitzers fire", () => Standing(Howitzer) == 2),
        ["INTRO_18"] = ("the howitzers are silent, and somebody needs a doctor", () => Standing(Howitzer) == 0 && Alive(0, 25) > 0),
        ["INTRO_31"] = ("the radar is down", () => Standing(RadarStation) == 0),
        ["INTRO_33"] = ("somebody can be brought home", () => UnitBattle.unitList.Count > 0),
        ["b_4"] = ("the tower stops riflemen", () => Standing(Watchtower, GaldrianWatchtower) == 1 && Alive(0, 25) == 0),
        ["b_9"] = ("grenadiers come close", () => Standing(Watchtower, GaldrianWatchtower) == 1 && Alive(1, 26) == 0),
        ["b_14"] = ("a mine went off", () => Mines() == 3),
        ["b_25"] = ("the way is free", () => Mines() == 0),
        ["b_29"] = ("the mortar is silent, and the paratroopers take orders", () => Standing(MortarPit) == 0 && Alive(3, 28) > 0),
    };

    static int Standing(params int[] rows) =>
        World.Current.All<Building>().Count(building => rows.Contains(building.specId) && !building.hasDestroyed);

    static int Mines() => World.Current.All<Mine>().Count(mine => !mine.Object.Require<Health>().hasDestroyed);

    static int Alive(params int[] kinds) => UnitBattle.unitList.Count(unit => kinds.Contains(unit.specId));

    /// <summary>If you add a step or a checkpoint, this tells you what else it needs.</summary>
    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void Every_name_in_the_tutorial_exists(string nation)
    {
        client.Login(nation);
        var steps = new TutorialTable(nation).Steps;
        string[] checkpoints = [.. Rules.Tutorial.Checkpoints.Select(checkpoint => checkpoint.Step), Rules.Tutorial.Finished];
        string[] ends = ["END_INTRO", Rules.Tutorial.Finished];
        string[] begins = ["INTRO_1", "1", "r1_1"];
        var followers = steps.Values.Select(step => step.nextKey).ToHashSet();
        foreach (var (key, step) in steps)
        {
            var speaks = step.type <= TutorialType.DIALOGUE_TIME_RESUME && step.subtype != "focus";
            if (speaks && Lang.Get(step.scriptKey) == step.scriptKey)
                faults.Add($"{Place(key)}: {step.scriptKey} isn't in content/texts");
            if (!steps.ContainsKey(step.nextKey) && !ends.Contains(step.nextKey))
                faults.Add($"{Place(key)}: there is no step {step.nextKey} to go on to");
            if (!followers.Contains(key) && !begins.Contains(key))
                faults.Add($"{Place(key)}: no step goes on to this one");
        }
        var kept = steps.Values.Select(step => step.failbackKey).Distinct().ToList();
        faults.AddRange(
            kept.Where(key => !Rules.Tutorial.IsValidProgress(key)).Select(key => $"The checkpoint {key} isn't in src/Rules/Tutorial")
        );
        faults.AddRange(checkpoints.Except(steps.Keys).Except(ends).Select(key => $"The checkpoint {key} is no step"));
        // A player who lacks something goes back by one, so both sides need the same order
        if (!kept.SequenceEqual(checkpoints))
            faults.Add($"Players come back to {string.Join(' ', kept)}, but src/Rules/Tutorial says {string.Join(' ', checkpoints)}");
        CheckFaults();
    }

    /// <summary>If you rename a button, or rewrite a window, this makes sure that the tutorial still finds it.</summary>
    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void Every_step_finds_what_it_points_at(string nation)
    {
        client.EnterVillage(nation, isNew: true);
        PlayTo("u14");
        Assert.Equal([], Tutorial.tutorialList.Values.Select(step => step.buttonObject).Where(name => name != "none").Except(highlighted));
        // Nobody can have read words that have only just appeared
        client.Play(1);
        Tutorial.OnDialogueInput();
        client.Until(() => UserData.tutorial_progress == "END_1" && !qz_tutorialmanager.isTutorialRunning, "the end of the tour");
        Assert.Equal(1, client.World.Clock.Scale);
    }

    /// <summary>In the second step, time is just about to stop; in the third, it has stopped.</summary>
    [Theory]
    [InlineData("INTRO_2")]
    [InlineData("INTRO_11")]
    [InlineData("INTRO_15")]
    [InlineData("20")]
    public void Skipping_resumes_time(string step)
    {
        client.EnterVillage(isNew: true);
        PlayTo(step);
        Tutorial.ShowSkipTutorial();
        Tutorial.SkipTutorial();
        client.Until(() => TFGrid.gridMyVill && VillageMain.isReadyToPlay && Tutorial.currentKey is "1" or "20", "the village");
        client.Play(2);
        Assert.Equal(1, client.World.Clock.Scale);
    }

    [Fact]
    public void Time_continues_after_a_battle_that_ends_before_its_story()
    {
        client.EnterVillage(isNew: true);
        PlayTo("INTRO_1");
        Tutorial.SkipTutorial();
        PlayTo("b_5");
        Tutorial.ShowSkipTutorial();
        Tutorial.ResumeTutorial();
        client.Play(1);
        Assert.InRange(client.World.Clock.Scale, 0.001, 0.1);
        UI_VillageMenu.ShowResultPopup();
        PlayTo("r1_1");
        Assert.Equal(1, client.World.Clock.Scale);
    }

    /// <summary>
    /// How many random seeds are tried. After changing soldiers, towers or mines, run: FOOTHOLD_DICE=20 dotnet test ...
    /// --filter-method "*any_random_seed*"
    /// </summary>
    static int Dice => int.TryParse(Environment.GetEnvironmentVariable("FOOTHOLD_DICE"), out var wanted) ? wanted : 2;

    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void The_opening_battle_follows_its_story_with_any_random_seed(string nation)
    {
        for (var seed = 1; seed <= Dice; seed++)
        {
            client.World.NextSeed = seed;
            client.EnterVillage(nation, isNew: true);
            PlayTo("INTRO_37");
            client.Dispose();
            client = new();
            client.Logged += Note;
        }
    }

    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void The_players_first_battle_follows_its_story_with_any_random_seed(string nation)
    {
        client.EnterVillage(nation, isNew: true);
        PlayTo("INTRO_2");
        Tutorial.SkipTutorial();
        for (var seed = 1; seed <= Dice; seed++)
        {
            PlayTo("t58");
            client.World.NextSeed = seed;
            PlayTo("r1");
            // Soldiers aren't free
            client.Player.User.Gold = client.User.data!.User.Gold = 2000;
            PlayTo("i60");
            Tutorial.Play("t53");
        }
    }
}
