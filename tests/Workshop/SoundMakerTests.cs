using Foothold.Stage;
using Foothold.Workshop.Sound;
using Foothold.Workshop.Sound.Effects;
using Foothold.Workshop.Sound.Finish;
using Foothold.Workshop.Sound.Synth;
using Xunit;

namespace Foothold.Tests;

public sealed class SoundMakerTests : IDisposable
{
    const string Waltz = "beats 3\nform A\n[A]\nchords C | G\nflute e5 - g5 | d5 - -\n";

    readonly string folder = Directory.CreateTempSubdirectory("sounds").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    string Write(string name, string text)
    {
        var path = Path.Combine(folder, name);
        File.WriteAllText(path, text);
        return path;
    }

    [Fact]
    public void Only_an_edited_score_or_list_is_made_again()
    {
        var maker = new SoundMaker(folder, Write("names", "btnOk tap\n"));
        Dictionary<string, string> Keys() => maker.Jobs().ToDictionary(job => job.Name, job => job.Key());
        Write("waltz.txt", Waltz);
        Write("march.txt", Waltz.Replace("beats 3\n", ""));
        var before = Keys();
        Write("waltz.txt", Waltz.Replace("e5", "c5"));
        Write("names", "btnOk tab\n");
        Assert.Equal(["names", "score-waltz"], Keys().Except(before).Select(job => job.Key).Order());
    }

    [Theory]
    [InlineData("btnOk\n", "1: btnOk has no sound")]
    [InlineData("btnOk tap\nbtnOk tab\n", "2: btnOk is listed twice")]
    public void A_mistake_in_the_list_is_reported_with_its_row(string text, string fault)
    {
        var names = Write("names", text);
        Assert.Equal($"{names}:{fault}", Assert.Throws<FormatException>(() => new SoundMaker(folder, names).References()).Message);
    }

    static Wave Tone(double hz, double seconds = 1) => Tones.Sine(Wave.LoopSeconds(seconds), hz);

    [Fact]
    public void A_loop_that_clicks_is_rejected()
    {
        var length = Wave.LoopSeconds(1);
        var whole = Tone(Math.Round(440 * length) / length);
        var cut = Tone(Math.Floor(440 * length) / length + 0.25);
        Assert.Null(Fault(whole));
        Assert.Equal("it clicks at the loop point", Fault(cut));
        Assert.Equal("it clicks at the loop point", Fault(new(whole, cut)));

        static string? Fault(Stereo loop) =>
            Record.Exception(() => Inspection.Check(Packer.Pack(loop.NormalizeTo(Kind.Loop)), Kind.Loop, loops: true))?.Message;
    }

    [Fact]
    public void Clipping_or_overloud_sounds_are_rejected()
    {
        Assert.Equal(
            "it clips",
            Assert.Throws<InvalidDataException>(() => Inspection.Check(Packer.Pack(Tone(440) * 1.2), Kind.Blast, loops: false)).Message
        );
        Assert.Contains(
            "off the loudness",
            Assert.Throws<InvalidDataException>(() => Inspection.Check(Packer.Pack(Tone(440) * 0.5), Kind.Touch, loops: false)).Message
        );
    }

    [Fact]
    public void A_packed_sound_unpacks_to_almost_the_same()
    {
        var sound = new Stereo(Tone(300) * 0.5, Tone(450) * 0.3);
        var file = Packer.Pack(sound);
        var recording = new Recording(file);
        Assert.True(file.Length < sound.Length * 1.1);
        Assert.Equal(sound.Length, recording.Length);
        var pairs = new float[2 * Packing.Block];
        for (var block = 0; recording.Unpack(block, pairs) is > 0 and var count; block++)
        for (var i = 0; i < count; i++)
        {
            Assert.Equal(sound.Left.Samples[block * Packing.Block + i], pairs[2 * i], 0.02);
            Assert.Equal(sound.Right.Samples[block * Packing.Block + i], pairs[2 * i + 1], 0.02);
        }
    }
}
