using System.Globalization;

namespace Foothold;

/// <summary>What the program was asked for on its command line.</summary>
public sealed record Options
{
    const int MinSize = 64;
    const int MaxSize = 8192;

    static readonly Option[] known =
    [
        new("--headless", "", "run without a window, as fast as the machine can", (asked, _) => asked with { Headless = true }),
        new(
            "--journey",
            "FILE",
            "play a journey without a window; if a step fails, name it and exit with code 1",
            (asked, file) => asked with { Journey = file }
        ),
        new(
            "--wander",
            "SEED",
            "let a random player loose, without a window; fails as a journey does. Another number is another player",
            (asked, seed) => asked with { Wander = ReadSeed(seed) }
        ),
        new("--show", "NAME", "show a single template, model or picture, or all \"sounds\"", (asked, name) => asked with { Show = name }),
        new(
            "--shots",
            "DIR",
            "the folder for screenshots; with --show, saves one without opening a window",
            (asked, folder) => asked with { Shots = folder }
        ),
        new("--size", "WxH", "width and height of the picture in pixels", (asked, size) => asked with { Size = ReadSize(size) }),
        new("--data", "DIR", "where the player's data is kept", (asked, folder) => asked with { Data = folder }),
        new("--content", "DIR", "where the game's content is", (asked, folder) => asked with { Content = folder }),
        new(
            "--numbers",
            "LANG",
            "without a window: format numbers for this language, such as de-DE",
            (asked, name) => asked with { Numbers = ReadNumbers(name) }
        ),
        new(
            "--language",
            "CODE",
            "without a window: the language of the player's machine, such as de",
            (asked, code) => asked with { Language = ReadLanguage(code) }
        ),
        new("--verbose", "", "log debug messages, too", (asked, _) => asked with { Verbose = true }),
        new("--help", "", "show this", (asked, _) => asked with { Help = true }),
        // Used internally: a journey that quits the game tells the next process where to continue
        new("--resume", "LINE@SECONDS", "", (asked, place) => asked with { Resume = ReadPlace(place) }),
    ];

    public bool Headless { get; init; }
    public string? Journey { get; init; }
    public int? Wander { get; init; }
    public string? Show { get; init; }
    public string? Shots { get; init; }
    public (int Width, int Height)? Size { get; init; }
    public string? Data { get; init; }
    public string Content { get; init; } = "";
    public CultureInfo? Numbers { get; init; }
    public string? Language { get; init; }
    public bool Verbose { get; init; }
    public bool Help { get; init; }
    public (int Line, double Seconds)? Resume { get; init; }

    public static string Usage =>
        string.Join(
            '\n',
            known
                .Where(option => option.Help.Length > 0)
                .Select(option => $"  {option.Name + " " + option.Value, -16}{option.Help}")
                .Prepend("foothold [options]      opens the game in a window")
        );

    public static Options Read(IReadOnlyList<string> words)
    {
        var asked = new Options();
        for (var i = 0; i < words.Count; i++)
        {
            var option =
                Array.Find(known, option => option.Name == words[i])
                ?? throw new StartupException($"There is no option {words[i]}; --help lists them all.");
            var value = option.Value.Length == 0 ? "" : words.ElementAtOrDefault(++i) ?? "";
            if (option.Value.Length > 0 && (value.Length == 0 || value.StartsWith("--", StringComparison.Ordinal)))
                throw new StartupException($"{option.Name} must be followed by {option.Value}.");
            asked = option.Set(asked, value);
        }
        if (asked is { Journey: not null, Show: not null })
            throw new StartupException("--journey and --show can't be combined.");
        return asked;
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

    static int ReadSeed(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var seed)
            ? seed
            : throw new StartupException($"--wander takes a number, such as 7, not {text}.");

    static int? Number(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number is >= MinSize and <= MaxSize
            ? number
            : null;

    static (int, double) ReadPlace(string text) =>
        text.Split('@') is [var line, var seconds]
        && int.TryParse(line, CultureInfo.InvariantCulture, out var at)
        && double.TryParse(seconds, CultureInfo.InvariantCulture, out var time)
            ? (at, time)
            : throw new StartupException($"--resume is a line and a time, not {text}.");

    sealed record Option(string Name, string Value, string Help, Func<Options, string, Options> Set);
}
