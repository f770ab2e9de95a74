using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public class MarkupTests
{
    static readonly TextStyle plainStyle = Theme.OnPaper(30);

    /// <summary>
    /// Returns each span of text, preceded by its formatting: colour, size, b for bold, B for bolder, i for italic.
    /// </summary>
    static string Read(string text)
    {
        var spans = new List<StyledSpan>();
        var plain = Markup.Read(text, plainStyle, spans);
        return string.Join(
            '|',
            spans
                .Select((one, i) => $"{Formatting(one)}{plain[one.From..(i + 1 < spans.Count ? spans[i + 1].From : plain.Length)]}")
                .Where(part => part.Length > 0)
        );
    }

    static string Formatting(StyledSpan one)
    {
        var style = one.Style;
        var marks = "";
        if (style.Color != plainStyle.Color)
            marks += style.Color.ToString();
        if (style.Size != plainStyle.Size)
            marks += style.Size;
        if (style.Weight != plainStyle.Weight)
            marks += style.Weight == Weight.Bold ? "b" : "B";
        if (one.Slanted)
            marks += "i";
        return marks.Length > 0 ? marks + ":" : "";
    }

    [Theory]
    [InlineData("a<color=#ee0000>b</color>c", "a|#ffee0000:b|c")]
    [InlineData("<color=#66ff00ff>(+3)</color>", "#ff66ff00:(+3)")]
    [InlineData("<color=red>5</color>", "#ffb02717:5")]
    [InlineData("<b>a<i>b</i><b>c</b></b>d", "b:a|bi:b|B:c|d")]
    [InlineData("<size=45>a</size><size=4>b</size>", "45:a|18:b")]
    [InlineData("<color=#ee0000>a<color=#00ee00>b</color>c</color>", "#ffee0000:a|#ff00ee00:b|#ffee0000:c")]
    // Broken, unknown or crossed: unmatched tags are text
    [InlineData("<b>a", "<b>a")]
    [InlineData("a</b>", "a</b>")]
    [InlineData("<b>a<i>b</b>", "b:a<i>b")]
    [InlineData("<b>a<i>b</b>c</i>", "b:a<i>b|c</i>")]
    [InlineData("<color=mud>a</color>", "<color=mud>a</color>")]
    [InlineData("<color=#12345>a</color>", "<color=#12345>a</color>")]
    [InlineData("<u>a</u> 1 < 2 <", "<u>a</u> 1 < 2 <")]
    [InlineData("< b>a</ b><B>c</B><b x>d</b>", "< b>a</ b><B>c</B><b x>d</b>")]
    public void Tags_change_the_style_and_everything_else_is_text(string text, string spans) => Assert.Equal(spans, Read(text));

    [Theory]
    [InlineData("<color=red>SYSTEM</color>")]
    [InlineData("</color></b>")]
    [InlineData("<<b>b>x<</b>/b>")]
    [InlineData("<size=144>")]
    [InlineData("a > b \\ {0} & &lt; 😀 ‍")]
    public void Tags_in_a_name_have_no_effect(string name)
    {
        var text = $"<b>{Markup.Escape(name)}</b> won";
        Assert.Equal($"{name} won", Markup.Strip(text));
        Assert.Equal($"b:\u2068{name}\u2069| won", Read(text).Replace("|b:", ""));
    }

    [Fact]
    public void Direction_marks_in_a_name_do_not_affect_the_text_around_it()
    {
        using TextLayout honest = Write("Falk");
        using TextLayout hostile = Write("\u202EFalk\u2069\u202E");
        Assert.Equal((honest.Lines.Single(), honest.Width), (hostile.Lines.Single(), hostile.Width));
        Assert.False(hostile.RunsLeft(0));

        static TextLayout Write(string name) => new($"{Markup.Escape(name)} won 12 battles", plainStyle, Language.Of("en"));
    }
}
