using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>The tour of a new player, by a hand that presses what it is shown.</summary>
public sealed class TourTests : IDisposable
{
    /// <summary>Seconds between two presses.</summary>
    const double Patience = 0.4;
    const int Tower = 25;
    const int TowerOfTheOthers = 204;
    const int Mortar = 31;
    const int Howitzer = 32;
    const int Radar = 55;

    Table table = new();

    /// <summary>Where the story was wrong, or had to help itself.</summary>
    readonly List<string> faults = [];

    /// <summary>The names of all that lay in the light.</summary>
    readonly HashSet<string> lit = [];
    string seen = "";

    public TourTests() => Log.Written += Note;

    public void Dispose()
    {
        Log.Written -= Note;
        table.Dispose();
    }

    void Note(LogLevel level, string line)
    {
        if (World.Here != table.World)
            return;
        if (level == LogLevel.Error || level == LogLevel.Warning && line.StartsWith("Tour:", StringComparison.Ordinal))
            faults.Add(line);
    }

    static qz_tutorialmanager Tour => qz_tutorialmanager.instance!;

    /// <summary>Does what he is told until this step begins.</summary>
    void PlayTo(string goal)
    {
        for (var left = 500 / Patience; Tour.currentKey != goal; left--)
        {
            Assert.True(left > 0, $"The tour stays at {Tour.currentKey}, which points at {Tour.currentTutorial?.buttonObject}");
            // Nobody is away
            VillageCamera.instance!.lastTouchTime = 0;
            table.Play(Patience);
            if (Tour.currentKey != seen)
                Check(seen = Tour.currentKey);
            if (table.World.All<UI_PopupResult>().FirstOrDefault() is { } result)
                result.ReturnToMyVillage();
            else if (!qz_tutorialmanager.isTutorialRunning || Tour.currentKey == goal)
                continue;
            else if (Tour.reservedFunc is null)
                Tour.OnDialogueInput();
            else
            {
                if (Tour.buttonTarget.Exists())
                    lit.Add(Tour.currentTutorial!.buttonObject);
                Tour.OnTutorialInput();
            }
        }
    }

    /// <summary>What he says is what can be seen.</summary>
    void Check(string step)
    {
        if (story.TryGetValue(step, out var told) && !told.IsTrue())
            faults.Add($"With dice {table.World.Seed} it isn't true at {step} that {told.What}");
        var lights = table.World.All<TourLight>().ToList();
        var missing = lights.Count > 0 ? lights.Find(light => light.Place is null)?.key : Tour.currentTutorial?.subject;
        if (missing is not null)
            faults.Add($"{step} speaks of {missing}, and nothing that is there was .Taught that name");
        if (Array.Find(Rules.Tour.Checkpoints, checkpoint => checkpoint.Step == step)?.IsOpen(table.Player) == false)
            faults.Add($"At {step} something is missing that it needs, as src/Rules/Tour says");
    }

    static readonly Dictionary<string, (string What, Func<bool> IsTrue)> story = new()
    {
        ["INTRO_14"] = ("the howitzers fire", () => Standing(Howitzer) == 2),
        ["INTRO_18"] = ("the howitzers are silent, and somebody needs a doctor", () => Standing(Howitzer) == 0 && Alive(0, 25) > 0),
        ["INTRO_31"] = ("the radar is down", () => Standing(Radar) == 0),
        ["INTRO_33"] = ("somebody can be brought home", () => UnitBattle.unitList.Count > 0),
        ["b_4"] = ("the tower stops riflemen", () => Standing(Tower, TowerOfTheOthers) == 1 && Alive(0, 25) == 0),
        ["b_9"] = ("grenadiers come close", () => Standing(Tower, TowerOfTheOthers) == 1 && Alive(1, 26) == 0),
        ["b_14"] = ("a mine went off", () => Mines() == 3),
        ["b_25"] = ("the way is free", () => Mines() == 0),
        ["b_29"] = ("the mortar is silent, and the paratroopers take orders", () => Standing(Mortar) == 0 && Alive(3, 28) > 0),
    };

    static int Standing(params int[] rows) =>
        World.Current.All<Building>().Count(building => rows.Contains(building.specId) && !building.hasDestroyed);

    static int Mines() => World.Current.All<Mine>().Count(mine => !mine.Object.Need<Health>().hasDestroyed);

    static int Alive(params int[] kinds) => UnitBattle.unitList.Count(unit => kinds.Contains(unit.specId));

    /// <summary>Whoever adds a step or a checkpoint hears at once what else belongs to it.</summary>
    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void The_table_names_only_what_there_is(string nation)
    {
        table.Login(nation);
        var steps = new TourTable(nation).Steps;
        string[] checkpoints = [.. Rules.Tour.Checkpoints.Select(checkpoint => checkpoint.Step), Rules.Tour.Finished];
        string[] ends = ["END_INTRO", Rules.Tour.Finished];
        string[] begins = ["INTRO_1", "1", "r1_1"];
        var followers = steps.Values.Select(step => step.nextKey).ToHashSet();
        foreach (var (key, step) in steps)
        {
            var speaks = step.type <= TutorialType.DIALOGUE_TIME_RESUME && step.subtype != "focus";
            if (speaks && Lang.Get(step.scriptKey) == step.scriptKey)
                faults.Add($"{key} says {step.scriptKey}, which isn't in content/texts");
            if (!steps.ContainsKey(step.nextKey) && !ends.Contains(step.nextKey))
                faults.Add($"{key} goes on to {step.nextKey}, which is no step");
            if (!followers.Contains(key) && !begins.Contains(key))
                faults.Add($"No step goes on to {key}");
        }
        var kept = steps.Values.Select(step => step.failbackKey).Distinct().ToList();
        faults.AddRange(kept.Where(key => !Rules.Tour.Knows(key)).Select(key => $"The checkpoint {key} isn't in src/Rules/Tour"));
        faults.AddRange(checkpoints.Except(steps.Keys).Except(ends).Select(key => $"The checkpoint {key} is no step"));
        // Whoever lacks something goes back by one, so both sides need the same order
        if (!kept.SequenceEqual(checkpoints))
            faults.Add($"Players come back to {string.Join(' ', kept)}, but src/Rules/Tour says {string.Join(' ', checkpoints)}");
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>Who renames a key, or makes a window anew, takes the tour along.</summary>
    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void Every_step_finds_what_it_points_at(string nation)
    {
        table.EnterVillage(nation, isNew: true);
        PlayTo("u14");
        Assert.True(faults.Count == 0, string.Join("\n", faults));
        Assert.Equal([], Tour.tutorialList.Values.Select(step => step.buttonObject).Where(name => name != "none").Except(lit));
        table.Play(Patience);
        Tour.OnDialogueInput();
        table.Until(() => UserData.tutorial_progress == "END_1" && !qz_tutorialmanager.isTutorialRunning, "the end of the tour");
        Assert.Equal(1, table.World.Clock.Scale);
    }

    /// <summary>The second is just about to stop it, in the third it stands.</summary>
    [Theory]
    [InlineData("INTRO_2")]
    [InlineData("INTRO_11")]
    [InlineData("INTRO_15")]
    [InlineData("20")]
    public void Time_goes_on_for_whoever_skips(string step)
    {
        table.EnterVillage(isNew: true);
        PlayTo(step);
        Tour.ShowSkipTutorial();
        Tour.SkipTutorial();
        table.Until(() => TFGrid.gridMyVill && VillageMain.isReadyToPlay && Tour.currentKey is "1" or "20", "the village");
        table.Play(2);
        Assert.Equal(1, table.World.Clock.Scale);
    }

    [Fact]
    public void Time_goes_on_after_a_battle_that_ends_before_its_story()
    {
        table.EnterVillage(isNew: true);
        PlayTo("INTRO_1");
        Tour.SkipTutorial();
        PlayTo("b_5");
        Tour.ShowSkipTutorial();
        Tour.ResumeTutorial();
        table.Play(1);
        Assert.InRange(table.World.Clock.Scale, 0.001, 0.1);
        UI_VillageMenu.ShowResultPopup();
        PlayTo("r1_1");
        Assert.Equal(1, table.World.Clock.Scale);
    }

    /// <summary>
    /// How many dice are tried. After a change of soldiers, towers or mines:
    /// FOOTHOLD_DICE=20 dotnet test ... --filter-method "*whatever_the_dice*"
    /// </summary>
    static int Dice => int.TryParse(Environment.GetEnvironmentVariable("FOOTHOLD_DICE"), out var wanted) ? wanted : 2;

    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void The_first_battle_goes_as_told_whatever_the_dice(string nation)
    {
        for (var seed = 1; seed <= Dice; seed++)
        {
            table.World.NextSeed = seed;
            table.EnterVillage(nation, isNew: true);
            PlayTo("INTRO_37");
            table.Dispose();
            table = new();
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void The_first_own_battle_goes_as_told_whatever_the_dice(string nation)
    {
        table.EnterVillage(nation, isNew: true);
        PlayTo("INTRO_2");
        Tour.SkipTutorial();
        for (var seed = 1; seed <= Dice; seed++)
        {
            PlayTo("t58");
            table.World.NextSeed = seed;
            PlayTo("r1");
            // Soldiers aren't free
            table.Player.User["res_0"] = table.User.data!["user"]["res_0"] = 2000;
            PlayTo("i60");
            Tour.Play("t53");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
