using System.Globalization;

namespace Foothold;

/// <summary>The options of the command line.</summary>
public sealed record Options
{
    const int MinSize = 64;
    const int MaxSize = 8192;

    static readonly Option[] known =
    [
        new("--headless", "", "run without a window, as fast as the machine can", (options, _) => options with { Headless = true }),
        new(
            "--journey",
            "FILE",
            "play a journey without a window; if a step fails, name it and exit with code 1",
            (options, file) => options with { Journey = file }
        ),
        new(
            "--meanwhile",
            "STEPS",
            "with --journey: let this happen while windows are left open, such as \"skip 300 then neighbour asks\"",
            (options, steps) => options with { Meanwhile = steps }
        ),
        new(
            "--wander",
            "SEED",
            "let a random player loose, without a window; fails as a journey does. Another number is another player",
            (options, seed) => options with { Wander = ReadSeed("--wander", seed) }
        ),
        new(
            "--newcomer",
            "NUMBER",
            "play the tutorial while a request goes wrong, without a window; fails as a journey does",
            (options, number) => options with { Newcomer = ReadSeed("--newcomer", number) }
        ),
        new(
            "--haste",
            "SEED",
            "let a hasty player play on a quick and on a slow connection, without a window; fails if that makes a difference",
            (options, seed) => options with { Haste = ReadSeed("--haste", seed) }
        ),
        new(
            "--show",
            "NAME",
            "show a single template, model or picture, or all \"sounds\"",
            (options, name) => options with { Show = name }
        ),
        new(
            "--shots",
            "DIR",
            "the folder for screenshots; with --show, saves one without opening a window",
            (options, folder) => options with { Shots = folder }
        ),
        new("--size", "WxH", "width and height of the picture in pixels", (options, size) => options with { Size = ReadSize(size) }),
        new("--data", "DIR", "where the player's data is kept", (options, folder) => options with { Data = folder }),
        new("--content", "DIR", "where the game's content is", (options, folder) => options with { Content = folder }),
        new(
            "--numbers",
            "LANG",
            "without a window: format numbers for this language, such as de-DE",
            (options, name) => options with { Numbers = ReadNumbers(name) }
        ),
        new(
            "--language",
            "CODE",
            "without a window: the language of the player's machine, such as de",
            (options, code) => options with { Language = ReadLanguage(code) }
        ),
        new("--verbose", "", "log debug messages, too", (options, _) => options with { Verbose = true }),
        new("--help", "", "show this", (options, _) => options with { Help = true }),
    ];

    /// <summary>Whether the game plays itself.</summary>
    public bool IsJourney => Journey is not null || Wander is not null || Newcomer is not null || Haste is not null;

    /// <summary>Whether the game opens a window for a player.</summary>
    public bool HasWindow => !IsJourney && !Headless && (Show is null || Shots is null);
    public bool Headless { get; init; }
    public string? Journey { get; init; }
    public string? Meanwhile { get; init; }
    public int? Wander { get; init; }
    public int? Newcomer { get; init; }
    public int? Haste { get; init; }
    public string? Show { get; init; }
    public string? Shots { get; init; }
    public (int Width, int Height)? Size { get; init; }
    public string? Data { get; init; }
    public string Content { get; init; } = "";
    public CultureInfo? Numbers { get; init; }
    public string? Language { get; init; }
    public bool Verbose { get; init; }
    public bool Help { get; init; }

    public static string Usage =>
        string.Join(
            '\n',
            known
                .Select(option => $"  {option.Name + " " + option.Value, -20}{option.Help}")
                .Prepend("foothold [options]    opens the game in a window")
        );

    public static Options Read(IReadOnlyList<string> words)
    {
        var options = new Options();
        for (var i = 0; i < words.Count; i++)
        {
            var option =
                Array.Find(known, option => option.Name == words[i])
                ?? throw new StartupException($"There is no option {words[i]}; --help lists them all.");
            var value = option.Value.Length == 0 ? "" : words.ElementAtOrDefault(++i) ?? "";
            if (option.Value.Length > 0 && (value.Length == 0 || value.StartsWith("--", StringComparison.Ordinal)))
                throw new StartupException($"{option.Name} must be followed by {option.Value}.");
            options = option.Set(options, value);
        }
        if (options is { Journey: not null, Show: not null })
            throw new StartupException("--journey and --show can't be combined.");
        if (options is { Headless: true, Show: not null, Shots: null })
            throw new StartupException("Without a window, --show needs a folder for its picture: --shots DIR.");
        return options;
    }

    static (int, int) ReadSize(string text) =>
        text.Split('x') is [var wide, var high] && Number(wide) is { } width && Number(high) is { } height
            ? (width, height)
            : throw new StartupException($"--size is width and height from {MinSize} to {MaxSize}, as 1280x720, not {text}.");

    static CultureInfo ReadNumbers(string name)
    {
        try
        {
            return CultureInfo.GetCultureInfo(name, predefinedOnly: true);
        }
        catch (CultureNotFoundException)
        {
            throw new StartupException($"--numbers takes a language and a country, such as de-DE, not {name}.");
        }
    }

    static string ReadLanguage(string code) =>
        Client.Lang.s_gameLanguageCodes.Contains(code)
            ? code
            : throw new StartupException($"--language is one of {string.Join(", ", Client.Lang.s_gameLanguageCodes)}, not {code}.");

    static int ReadSeed(string option, string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var seed)
            ? seed
            : throw new StartupException($"{option} takes a number, such as 7, not {text}.");

    static int? Number(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number is >= MinSize and <= MaxSize
            ? number
            : null;

    sealed record Option(string Name, string Value, string Help, Func<Options, string, Options> Set);
}
