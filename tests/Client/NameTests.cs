using System.Text.RegularExpressions;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>
/// Pictures, sounds and texts are looked up by name. Most names are in a table or built from a number, so a wrong one wouldn't
/// be noticed before a player saw it. Here each of them is looked up once.
/// </summary>
public sealed partial class NameTests : IDisposable
{
    /// <summary>The fields of table rows that contain a picture's name.</summary>
    static readonly HashSet<string> pictures = ["Icon", "icon", "icon_name", "title_image", "map_image"];

    /// <summary>The fields that contain a text key.</summary>
    static readonly HashSet<string> texts = ["string_tag"];

    /// <summary>How names are built in code, each with all possible values for its placeholders.</summary>
    static readonly Dictionary<string, Func<IEnumerable<string>>> builtInCode = new()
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

    readonly TestClient client = new();
    readonly List<string> faults = [];

    /// <summary>The file with the name that is being looked up, and its line if it is in code.</summary>
    string place = "";

    public NameTests() => client.Logged += Note;

    public void Dispose() => client.Dispose();

    void Note(LogLevel level, string line)
    {
        if (level == LogLevel.Error || line.StartsWith("No ", StringComparison.Ordinal))
            faults.Add($"{place}: {line}");
    }

    static IEnumerable<string> Count(int first, int last, string format) =>
        Enumerable.Range(first, last - first + 1).Select(number => number.ToString(format));

    [Theory]
    [InlineData("U")]
    [InlineData("G")]
    public void Every_picture_sound_and_text_that_is_named_exists(string nation)
    {
        Enter(nation);
        var book = client.World.Interface.Pictures;
        void LookUp(IEnumerable<string> names)
        {
            foreach (var name in names.Distinct())
                _ = book[name];
        }
        foreach (var name in TableNames)
        {
            place = $"content/tables/{name}.txt";
            Read(qz_bundlemanager.GetCachedSpec(name) is { } text ? Json.Parse(text) : Json.NewObject());
        }
        place = "content/tables";
        LookUp(builtInCode.SelectMany(family => family.Value().Select(rest => family.Key + rest)));
        LookUp(
            SpecBuilding
                .GetAllSpecs()
                .Where(row => row.art.Length > 0)
                .SelectMany(row => PictureNames.Levels(PictureNames.Of(row)).Select(look => PictureNames.Portrait(row, look.Level)))
        );
        // A squad's button shows its weapon, and the battle shows and plays it
        foreach (var ammunition in SpecUnit.GetAllSpecs().Select(row => row.ammoId ?? "rifle").Distinct())
        {
            LookUp([ammunition]);
            client.World.Sounds.Find($"attack.{ammunition}");
            if (client.World.Templates.Find(WeaponModels.Of(ammunition)) is null)
                faults.Add($"The ammunition {ammunition} has no projectile");
        }
        foreach (var skill in SpecSkill.GetSpec().Where(skill => skill.showList))
        {
            client.World.Sounds.Find($"skill.{skill.id}");
            var look = FleetSkills.Of(skill);
            if (client.World.Templates.Find(look.Shot) is not { } shot || client.World.Templates.Find(look.Mark) is null)
                faults.Add($"The skill {skill.uniqueId} has no shot or no marker");
            else if (look.OwnShot is not null)
            {
                // The shot looks up the sound of its impact
                shot.Make().DestroyNow();
                if (!look.Shot.EndsWith($"_{skill.id:D2}", StringComparison.Ordinal))
                    faults.Add($"FleetSkills must give the shell of {skill.uniqueId} the number {skill.id}");
            }
        }
        ForEachInCode(PictureInCode(), name => _ = book[name]);
        ForEachInCode(TextInCode(), key => Lang.Get(key, ""));
        ForEachInCode(SoundInCode(), name => client.World.Sounds.Find(name));
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct().Order()));

        void Read(Json tree)
        {
            foreach (var key in tree.Keys)
                if (tree[key].Text is { Length: > 0 } name && pictures.Contains(key))
                    LookUp([name]);
                else if (tree[key].Text is { Length: > 0 } text && texts.Contains(key))
                    Lang.Get(text);
                else
                    Read(tree[key]);
            if (tree.Keys.Count() == 0)
                foreach (var one in tree)
                    Read(one);
        }
    }

    void ForEachInCode(Regex pattern, Action<string> lookUp)
    {
        foreach (var (match, at) in SourceCode.Find("src/Client", pattern))
        {
            place = at;
            lookUp(match.Groups[1].Value);
        }
    }

    /// <summary>When you build a new kind of name, add the possible values of its placeholders here.</summary>
    [Fact]
    public void The_possible_values_of_names_built_in_code_are_known() =>
        Assert.Equal(
            [],
            from built in SourceCode.Find("src/Client", MadeInCode())
            where !builtInCode.ContainsKey(built.Match.Groups[1].Value)
            select $"{built.Place}: {built.Match.Groups[1]}"
        );

    /// <summary>
    /// Finds sounds that exist but are never played. Names are either used in code as they are, or built from a first word: then
    /// the rest is a number, or a name from the tables or the templates.
    /// </summary>
    [Fact]
    public void Every_sound_is_played_somewhere()
    {
        Enter("U");
        // In other statements, the same word means something else
        var soundStatements =
            from file in SourceCode.Files("src/Client")
            from statement in file.Text.Split(';')
            where Path.GetFileName(Path.GetDirectoryName(file.Path)) == "sound" || SoundWord().IsMatch(statement)
            select statement;
        var wordsInCode = soundStatements
            .SelectMany(statement => WordInCode().Matches(statement))
            .Select(match => match.Groups[1].Value)
            .ToHashSet();
        HashSet<string?> known =
        [
            .. SpecBuilding.GetAllSpecs().SelectMany(row => (string?[])[row.ammoId, row.prefabId, row.ex_type.ToString()]),
            .. SpecUnit.GetAllSpecs().SelectMany(row => (string?[])[row.ammoId, row.prefabId, row.attribute]),
            "building",
            "ship",
        ];
        bool IsHeard(string name) =>
            wordsInCode.Contains(name)
            || name.Split('.') is [var what, var whose]
                && wordsInCode.Contains(what)
                && (known.Contains(whose) || int.TryParse(whose, out _) || client.World.Templates.FindByName(whose) is not null);
        string[][] Read(string list) =>
            [.. File.ReadLines(Path.Combine(TestServer.Content, "sounds", list)).Select(line => line.Split('\t'))];

        var names = Read("names.tsv");
        var unheard = names.Select(line => line[0]).Where(name => !IsHeard(name)).ToArray();
        Assert.True(unheard.Length == 0, $"names.tsv lists sounds that are never played: {string.Join(", ", unheard)}");
        wordsInCode.UnionWith(names.SelectMany(line => line.Skip(1)));
        var silent = Read("index.tsv")
            .Select(line => line[0].Split('_')[0])
            .Distinct()
            .Where(sound => !wordsInCode.Contains(sound))
            .ToArray();
        Assert.True(silent.Length == 0, $"These sounds are never played: {string.Join(", ", silent)}");
    }

    static IEnumerable<string> TableNames =>
        new TableShelf(Path.Combine(TestServer.Content, "tables"), TestServer.Link.DataPassphrase)
            .Files.Select(file => file.Name)
            .Distinct();

    [GeneratedRegex("""(?:\.Picture\(|\bPicture = |IconButton\(|Pictures\[)"([^"{]+)["]""")]
    private static partial Regex PictureInCode();

    [GeneratedRegex("""Lang\.Get\("((?:[^"{\\]|\{\d)+)["]""")]
    private static partial Regex TextInCode();

    [GeneratedRegex("""(?:Sounds\.Find|SoundMng\.Play)\("([^"{]+)["]""")]
    private static partial Regex SoundInCode();

    [GeneratedRegex(""""([A-Za-z/0-9_.-]+?)\.?(?="|\{)"""")]
    private static partial Regex WordInCode();

    [GeneratedRegex("Sound|Bgm")]
    private static partial Regex SoundWord();

    [GeneratedRegex("""\$"((?:[Ii]con|btn|ResIcon|equip_type|loading)[A-Za-z_-]*)\{""")]
    private static partial Regex MadeInCode();

    void Enter(string nation)
    {
        client.World.Interface.Pictures.Folders = [.. Directory.EnumerateDirectories(TestServer.Content)];
        client.World.Sprites = new(Path.Combine(TestServer.Content, "sprites"));
        client.World.Sounds.Open(Path.Combine(TestServer.Content, "sounds"));
        client.EnterVillage(nation);
        faults.Clear();
    }
}
