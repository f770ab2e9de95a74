using Foothold.Workshop.Sound.Music;
using Xunit;

namespace Foothold.Tests;

public class ScoreTests
{
    static Score Read(string text) => new("piece", text.Split('\n'));

    static string Notes(string chords, string part) =>
        string.Join(
            ' ',
            Read($"form A\n[A]\nchords {chords}\n{part}")
                .Parts.Single()
                .Value.Select(note => FormattableString.Invariant($"{note.Key}@{note.Beat:0.##}+{note.Length:0.##}"))
        );

    [Theory]
    [InlineData("C", "flute c5 - e5 .", "72@0+2 76@2+1")]
    [InlineData("C", "flute f#5 bb5,a5", "78@0+2 82@2+1 81@3+1")]
    [InlineData("C | G", "flute c5 - | - d5", "72@0+6 74@6+2")]
    [InlineData("C | G", "cellos 0 - | -", "36@0+4 43@4+4")]
    [InlineData("C/E", "cellos 0 1 3 5", "40@0+1 36@1+1 40@2+1 43@3+1")]
    [InlineData("C | G", "snare x . x x", "0@0+1 0@2+1 0@3+1 0@4+1 0@6+1 0@7+1")]
    public void Notes_share_their_bar_and_follow_its_chord(string chords, string part, string notes) =>
        Assert.Equal(notes, Notes(chords, part));

    [Theory]
    [InlineData("temp 100", "piece:1: a piece has no \"temp 100\"")]
    [InlineData("form A\n[A]\nchords C | H", "piece: section A, chords, bar 2: there is no chord \"H\"")]
    [InlineData("form A\n[A]\nchords C\nflute c5 z5", "piece: section A, flute, bar 1: \"z\" isn't a note")]
    [InlineData("form A\n[A]\nchords C\nfluet c5", "piece: section A, fluet, bar 1: there is no instrument \"fluet\"")]
    [InlineData("form A B\n[A]\nchords C", "piece: there is no section B")]
    public void A_mistake_is_reported_with_its_place(string text, string fault) =>
        Assert.Equal(fault, Assert.Throws<FormatException>(() => Read(text)).Message);

    [Fact]
    public void Clashing_notes_are_found() =>
        Assert.Equal(
            "piece: bar 1, beat 3: flute e5 clashes with violins f5",
            Assert.Single(Read("form A\n[A]\nchords C\nflute . . e5 -\nviolins . . f5 -").Clashes())
        );
}
