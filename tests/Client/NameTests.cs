using System.Text.RegularExpressions;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>
/// Pictures, sounds and texts are asked for by name. Most names stand in a table or are put together from a number, so nobody
/// sees a wrong one before a player does. Here each of them is asked for once.
/// </summary>
public sealed partial class NameTests : IDisposable
{
    /// <summary>The members of table rows that hold a picture's name.</summary>
    static readonly HashSet<string> pictures = ["Icon", "icon", "icon_name", "title_image", "map_image"];

    /// <summary>The members that hold a text's key.</summary>
    static readonly HashSet<string> texts = ["string_tag"];

    /// <summary>How names are put together in code, each with all that can stand in its braces.</summary>
    static readonly Dictionary<string, Func<IEnumerable<string>>> made = new()
    {
        ["Icon_Unit_"] = () => SpecUnit.GetAllSpecs().Select(unit => $"{unit.id:D2}"),
        ["btn_sk_"] = () => SpecSkill.GetSpec().Where(skill => skill.showList).Select(skill => $"{skill.id:D2}"),
        ["icon_grade_"] = () => Count(1, 23, "D1"),
        ["icon_league_"] = () => Count(0, 7, "D2"),
        ["icon_stat_"] = () => Count(1, 15, "D2"),
        ["equip_type_icon_"] = () => Client.SpecEquipParts.GetSpec().Select(piece => piece.type!),
        ["ResIcon"] = () => Count(0, 3, "D1"),
        ["loading-"] = () => Count(1, 6, "D1"),
    };

    readonly Table table = new();
    readonly List<string> faults = [];

    public NameTests() => Log.Written += Note;

    public void Dispose()
    {
        Log.Written -= Note;
        table.Dispose();
    }

    void Note(LogLevel level, string line)
    {
        if (World.Here == table.World && (level == LogLevel.Error || line.StartsWith("No ", StringComparison.Ordinal)))
            faults.Add(line);
    }

    static IEnumerable<string> Count(int first, int last, string format) =>
        Enumerable.Range(first, last - first + 1).Select(number => number.ToString(format));

    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void Every_name_leads_somewhere(string nation)
    {
        Enter(nation);
        var book = table.World.Interface.Pictures;
        void Ask(IEnumerable<string> names)
        {
            foreach (var name in names.Distinct())
                _ = book[name];
        }
        foreach (var name in TableNames)
            Read(qz_bundlemanager.GetCachedSpec(name) is { } text ? Json.Parse(text) : Json.NewObject());
        Ask(made.SelectMany(family => family.Value().Select(rest => family.Key + rest)));
        Ask(
            SpecBuilding
                .GetAllSpecs()
                .Where(row => row.art.Length > 0)
                .SelectMany(row => Looks.Levels(Looks.Of(row)).Select(look => Looks.Portrait(row, look.Level)))
        );
        // The key of a squad shows what it shoots with, and the battle lets it be seen and heard
        foreach (var ammunition in SpecUnit.GetAllSpecs().Select(row => row.ammoId ?? "rifle").Distinct())
        {
            Ask([ammunition]);
            table.World.Sounds.Find($"attack.{ammunition}");
            if (table.World.Templates.Find(WeaponModels.Of(ammunition)) is null)
                faults.Add($"Nothing flies that is called {ammunition}");
        }
        foreach (var skill in SpecSkill.GetSpec().Where(skill => skill.showList))
        {
            table.World.Sounds.Find($"skill.{skill.id}");
            var look = FleetSkills.Of(skill);
            if (table.World.Templates.Find(look.Shot) is not { } shot || table.World.Templates.Find(look.Mark) is null)
                faults.Add($"Nothing is seen of the skill {skill.uniqueId}");
            else if (look.Made is not null)
            {
                // It looks up what is heard where it comes down
                shot.Make().DestroyNow();
                if (!look.Shot.EndsWith($"_{skill.id:D2}", StringComparison.Ordinal))
                    faults.Add($"FleetSkills must give the shell of {skill.uniqueId} the number {skill.id}");
            }
        }
        Ask(Find(PictureInCode()));
        foreach (var key in Find(TextInCode()))
            Lang.Get(key, "");
        foreach (var sound in Find(SoundInCode()))
            table.World.Sounds.Find(sound);
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct().Order()));

        void Read(Json tree)
        {
            foreach (var key in tree.Keys)
                if (tree[key].Text is { Length: > 0 } name && pictures.Contains(key))
                    Ask([name]);
                else if (tree[key].Text is { Length: > 0 } text && texts.Contains(key))
                    Lang.Get(text);
                else
                    Read(tree[key]);
            if (tree.Keys.Count() == 0)
                foreach (var one in tree)
                    Read(one);
        }
    }

    /// <summary>Whoever puts a new kind of name together says here what can stand in its braces.</summary>
    [Fact]
    public void Names_that_code_puts_together_are_known() => Assert.Equal([], Find(MadeInCode()).Except(made.Keys));

    /// <summary>
    /// A sound that was made, or named, and that nobody ever hears. Names are asked for as they stand, or put together behind their
    /// first word: then the rest is a number, or somebody whom the tables or the templates know.
    /// </summary>
    [Fact]
    public void Every_sound_is_asked_for()
    {
        Enter("U");
        // Elsewhere the same word means something else
        var speaking =
            from file in Files()
            from statement in File.ReadAllText(file).Split(';')
            where Path.GetFileName(Path.GetDirectoryName(file)) == "sound" || SoundWord().IsMatch(statement)
            select statement;
        var asked = speaking.SelectMany(statement => WordInCode().Matches(statement)).Select(match => match.Groups[1].Value).ToHashSet();
        HashSet<string?> known =
        [
            .. SpecBuilding.GetAllSpecs().SelectMany(row => (string?[])[row.ammoId, row.prefabId, row.ex_type.ToString()]),
            .. SpecUnit.GetAllSpecs().SelectMany(row => (string?[])[row.ammoId, row.prefabId, row.attribute]),
            "building",
            "ship",
        ];
        bool IsHeard(string name) =>
            asked.Contains(name)
            || name.Split('.') is [var what, var whose]
                && asked.Contains(what)
                && (known.Contains(whose) || int.TryParse(whose, out _) || table.World.Templates.FindByName(whose) is not null);
        string[][] Read(string list) => [.. File.ReadLines(Path.Combine(Town.Content, "sounds", list)).Select(line => line.Split('\t'))];

        var names = Read("names.tsv");
        var unheard = names.Select(line => line[0]).Where(name => !IsHeard(name)).ToArray();
        Assert.True(unheard.Length == 0, $"Nobody asks for what names.txt calls {string.Join(", ", unheard)}");
        asked.UnionWith(names.SelectMany(line => line.Skip(1)));
        var silent = Read("index.tsv").Select(line => line[0].Split('_')[0]).Distinct().Where(sound => !asked.Contains(sound)).ToArray();
        Assert.True(silent.Length == 0, $"Nobody plays {string.Join(", ", silent)}");
    }

    static IEnumerable<string> TableNames =>
        new TableShelf(Path.Combine(Town.Content, "tables"), Town.Link.DataPassphrase).Files.Select(file => file.Name).Distinct();

    static IEnumerable<string> Files() =>
        Directory.EnumerateFiles(Path.Combine(Town.Content, "../../src/Client"), "*.cs", SearchOption.AllDirectories);

    static IEnumerable<string> Find(Regex names) =>
        Files().SelectMany(file => names.Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value).Distinct();

    [GeneratedRegex("""(?:\.Picture\(|\bPicture = |IconKey\(|Pictures\[)"([^"{]+)["]""")]
    private static partial Regex PictureInCode();

    [GeneratedRegex("""Lang\.Get\("((?:[^"{\\]|\{\d)+)["]""")]
    private static partial Regex TextInCode();

    [GeneratedRegex("""(?:Sounds\.Find|SoundMng\.Play)\("([^"{]+)["]""")]
    private static partial Regex SoundInCode();

    [GeneratedRegex(""""([A-Za-z/0-9_.-]+?)\.?(?="|\{)"""")]
    private static partial Regex WordInCode();

    [GeneratedRegex("Sound|Bgm|Murmur")]
    private static partial Regex SoundWord();

    [GeneratedRegex("""\$"((?:[Ii]con|btn|ResIcon|equip_type|loading)[A-Za-z_-]*)\{""")]
    private static partial Regex MadeInCode();

    void Enter(string nation)
    {
        table.World.Interface.Pictures.Folders = [.. Directory.EnumerateDirectories(Town.Content)];
        table.World.Sprites = new(Path.Combine(Town.Content, "sprites"));
        table.World.Sounds.Open(Path.Combine(Town.Content, "sounds"));
        table.EnterVillage(nation);
        faults.Clear();
    }
}
