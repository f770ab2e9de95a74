using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>
/// Lines that mix two directions. Unicode's own examples were tested as well; these are the ones that are easily broken.
/// </summary>
public class DirectionTests
{
    /// <param name="text">H is a Hebrew letter, A an Arabic one, ^ an accent on the letter before.</param>
    /// <param name="basis">1 if the line as a whole runs from right to left.</param>
    /// <param name="levels">The expected level of each letter: odd ones run from right to left.</param>
    [Theory]
    [InlineData("ab HH", 0, "00011")]
    [InlineData("ab HH", 1, "22111")]
    [InlineData("HH (ab) HH", 1, "1111221111")]
    [InlineData("ab(H)ab", 1, "2211122")]
    [InlineData("a(b)^", 1, "22222")]
    [InlineData("H(H)^", 0, "11111")]
    [InlineData("H 12.50", 1, "1122222")]
    [InlineData("A 3%", 1, "1121")]
    // A minus is to the left of its number, and a stage is called 1-2 in every language
    [InlineData("H -5", 1, "1122")]
    [InlineData("A 1-2", 1, "11222")]
    public void Every_letter_gets_its_direction(string text, byte basis, string levels)
    {
        var letters = text.Replace('H', 'ש').Replace('A', 'ج').Replace('^', '\u0331');
        var found = new byte[letters.Length];
        Bidi.Level(letters, basis, found);
        Assert.Equal(levels, string.Concat(found));
    }
}
