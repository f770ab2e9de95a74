using System.Collections.Concurrent;
using Foothold.Workshop.Making;
using Foothold.Workshop.Sound.Effects;
using Foothold.Workshop.Sound.Finish;
using Foothold.Workshop.Sound.Music;
using Foothold.Workshop.Sound.Synth;

namespace Foothold.Workshop.Sound;

/// <summary>All effects, jingles and music, and the names that the game uses for them.</summary>
/// <param name="scores">The folder with the music.</param>
/// <param name="names">The file with the names.</param>
public sealed class SoundMaker(string scores, string names) : IMaker, IReferring
{
    static readonly string[] sharedSources = ["Sound/Synth/", "Sound/Finish/", "Sound/Effects/Kind.cs"];
    static readonly ConcurrentDictionary<string, string> studios = [];

    public string Folder => "sounds";

    /// <summary>The longest pieces come first, so that all cores stay busy to the end.</summary>
    public IEnumerable<Job> Jobs() =>
        [
            .. Directory
                .GetFiles(scores, "*.txt")
                .OrderByDescending(file => new FileInfo(file).Length)
                .Select(file => new Job(
                    $"score-{Path.GetFileNameWithoutExtension(file)}",
                    () => Key("Music/", File.ReadAllText(file)),
                    () => MakeMusic(file)
                )
                {
                    IsBig = true,
                    Seconds = 5,
                }),
            .. Effect.All.SelectMany(effect => Enumerable.Range(1, effect.Variants).Select(seed => MakeEffect(effect, seed))),
            new("names", () => Key("SoundNames.cs", File.ReadAllText(names)), MakeNameList),
        ];

    public IEnumerable<Reference> References() => new SoundNames(names).References;

    /// <summary>
    /// Everything that influences a sound: the tools shared by all studios, its own studio, and its own parameters.
    /// </summary>
    static string Key(string studio, params object[] own)
    {
        using var fingerprint = new Fingerprint().Add(
            studios.GetOrAdd(
                studio,
                static studio =>
                {
                    using var sources = new Fingerprint().AddSources([.. sharedSources, $"Sound/{studio}"]);
                    return sources.ToString();
                }
            )
        );
        return fingerprint.Add(string.Join('\t', own)).ToString();
    }

    static Job MakeEffect(Effect effect, int seed)
    {
        var name = effect.Variants == 1 ? effect.Name : $"{effect.Name}_{seed}";
        return new(
            name,
            () => Key($"Effects/{effect.Studio}.cs", effect.Name, seed),
            () => Finish(name, effect.Kind, effect.Loops, effect.Make(seed))
        )
        {
            Seconds = 0.1,
        };
    }

    static Product MakeMusic(string file)
    {
        var score = new Score(file, File.ReadLines(file));
        if (score.Clashes().FirstOrDefault() is { } clash)
            throw new FormatException(clash);
        var kind = score.PlaysOnce ? Kind.Jingle : Kind.Music;
        return Finish($"{kind}-{Path.GetFileNameWithoutExtension(file)}".ToLowerInvariant(), kind, !score.PlaysOnce, Performance.Of(score));
    }

    static Product Finish(string name, Kind kind, bool loops, Stereo sound)
    {
        sound = sound.NormalizeTo(kind);
        if (!loops)
            sound = sound.Trim();
        var file = Packer.Pack(sound);
        Inspection.Check(file, kind, loops);
        var product = new Product { Files = { ($"{name}.wav", file) } };
        product.Add(
            "index.tsv",
            name,
            $"{kind}".ToLowerInvariant(),
            Math.Round((double)sound.Length / Wave.Rate, 3),
            loops ? "loop" : "once"
        );
        return product;
    }

    Product MakeNameList()
    {
        var product = new Product();
        foreach (var (name, sounds) in new SoundNames(names).All)
            product.Add("names.tsv", [name, .. sounds]);
        return product;
    }
}
