using Foothold.Client;
using Foothold.Journeys;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>
/// The check for unreadable text that runs whenever a journey takes a screenshot. Screens named "well" have no fault.
/// </summary>
public sealed class LegibilityTests : IDisposable
{
    static readonly Dictionary<string, Action<SceneObject>> screens = new()
    {
        ["a long word in a narrow place"] = screen => screen.Text("Unteroffizier", body).At(60, 60, 90, 36),
        ["a character without a glyph"] = screen => screen.Text("A \u0378", body).At(60, 60, 300, 36),
        ["beyond the edge of the screen"] = screen => screen.Text("Commander", body).At(1890, 60, 300, 36),
        ["beyond the edge of a list"] = screen => screen.Scroll().At(60, 60, 300, 300).Content.Text("Commander", body).At(270, 30, 300, 36),
        ["one line over another"] = screen =>
        {
            screen.Text("Commander", body).At(60, 60, 300, 36);
            screen.Text("Gold mine", body).At(60, 66, 300, 36);
        },
        ["a button over the end of a line"] = screen =>
        {
            var row = screen.Group("Row").At(60, 60, 600, 90).Object;
            row.Text("Commander", body).At(0, 0, 300, 90);
            row.Button("OK", Theme.Amber).At(90, 0, 300, 90);
        },
        ["text that is too small"] = screen => screen.Text("Commander", body with { Size = 12 }).At(60, 60, 300, 36),

        ["well: a long word that shrinks"] = screen => screen.Text("Commander", body).At(60, 60, 120, 36),
        ["well: more below the end of a list"] = screen =>
        {
            var list = screen.Scroll().At(60, 60, 300, 300).Content;
            list.Object.Add<Column>();
            for (var i = 0; i < 20; i++)
                list.Text("Commander", body);
        },
        ["well: a window over a line"] = screen =>
        {
            screen.Text("Commander", body).At(60, 60, 300, 36);
            screen.Surface(Recipes.Card()).At(0, 0, 600, 300).Text("Gold mine", body).At(60, 66, 300, 36);
        },
        ["well: behind a veil"] = screen =>
        {
            screen.Text("Commander", body).At(900, 525, 300, 36);
            var window = screen.Group("Question").Object;
            window.Dim();
            window.Text("Leave the game?", body).At(900, 531, 300, 36);
        },
        ["well: a light behind a line"] = screen =>
        {
            var row = screen.Group("Row").At(60, 60, 600, 90).Object;
            row.Text("Commander", body).Fill();
            row.Tint(Theme.Brass.Fade(.2f)).Fill();
        },
    };

    static readonly TextStyle body = Theme.OnPaper(Theme.Body);

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("foothold-test-");

    public static TheoryData<string> Screens => [.. screens.Keys];

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [MemberData(nameof(Screens))]
    public void Only_real_faults_are_found(string screen)
    {
        using var game = new HeadlessGame(new() { Content = folder.FullName }, new(Path.Combine(folder.FullName, "data")));
        screens[screen](new SceneObject("Screen").Add<Canvas>().Object);
        game.Save(Path.Combine(folder.FullName, "seen.png"));
        var faults = Legibility.Faults(game.World);
        if (screen.StartsWith("well", StringComparison.Ordinal))
            Assert.Empty(faults);
        else
            Assert.Single(faults);
    }

    /// <summary>Each window on its own, as a player sees it on their first day.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void Every_window_has_room_for_its_words(string language)
    {
        using var game = new HeadlessGame(
            new()
            {
                Content = Path.Combine(SourceCode.Root, "out", "content"),
                Size = (960, 540),
                Language = language,
            },
            new(Path.Combine(folder.FullName, "data"))
        );
        Preview.Prepare(game.World);
        var faults = new List<string>();
        foreach (var template in game.World.Templates.All.Where(template => template.Sample is not null).ToArray())
        {
            var canvas = new SceneObject("Exhibition").Add<Canvas>().Object;
            template.Sample!(template.Make(canvas));
            // Wait for animations to finish
            for (var frame = 0; frame < 40; frame++)
                game.Frame();
            faults.AddRange(Legibility.Faults(game.World).Select(fault => $"{template.Path}: {fault}"));
            canvas.DestroyNow();
        }
        foreach (var (window, show) in WindowsOfThings())
        {
            var canvas = new SceneObject("Exhibition").Add<Canvas>().Object;
            show(game.World.Templates.Find(window)!.Make(canvas));
            faults.AddRange(Legibility.Faults(game.World).Select(fault => $"{window}: {fault}"));
            canvas.DestroyNow();
        }
        Assert.Equal([], faults.Distinct());
    }

    /// <summary>The windows about a single thing, with everything that there is in the tables.</summary>
    static IEnumerable<(string Window, Action<SceneObject> Show)> WindowsOfThings()
    {
        foreach (var row in SpecBuilding.GetAllSpecs())
        {
            // Each shows some of what the next levels bring
            foreach (var level in ((int[])[1, 6, 11, 16, row.levelLimit]).Where(level => level <= row.levelLimit).Distinct())
                yield return ("UI_2/PopupInfo_tr", window => window.Require<qz_infopopup>().Init(row, level, -1));
            // The last upgrade has the highest price
            var record = Json.NewObject();
            record.BuildingType = row.id;
            record.Level = row.levelLimit - 1;
            if (row.levelLimit > 1)
                yield return ("UI_2/PopupUpgrade_tr", window => window.Require<UI_PopupUpgrade>().InitBuildingUpgrade(row, record));
        }
        foreach (var unit in SpecUnit.GetAllSpecs())
        {
            yield return ("UI_2/PopupInfo_tr", window => window.Require<qz_infopopup>().Init(unit, 1));
            yield return ("UI/Final/UI_UnitUpgrade_1120", window => window.Require<qz_unitupgradewithparts>().SetData(unit, null));
            yield return ("UI New/Upgrade Popup", window => window.Require<UpgradePopup>().Init(unit, null, null));
        }
        foreach (var ship in SpecShip.GetAllSpecs())
            yield return ("UI/Final/UI_ShipUpgrade_1120", window => window.Require<qz_unitupgradewithparts>().SetData(ship, null));
        // What players collect is still counted after the last grade
        var player = UserData.instance!.data!;
        foreach (var goal in SpecAchievement.GetSpec().Keys)
        {
            player.GoalProgress[$"a{goal}"] = int.MaxValue;
            player.GoalRewards[$"r{goal}"] = AchievementUnit.HighestGrade;
        }
        yield return (qz_achievementPopup.Template.Path, _ => { });
    }

    public static TheoryData<string> Languages =>
        [
            .. Directory
                .EnumerateDirectories(Path.Combine(SourceCode.Root, "content", "texts"))
                .Select(folder => Path.GetFileName(folder)!)
                .Where(name => name != "all"),
        ];
}
