using Topten.RichTextKit;

namespace Foothold.Stage;

/// <summary>Wrapped text in any script and direction.</summary>
public static class Lettering
{
    public static TextBlock Set(string text, float size, float width, SKColor colour)
    {
        var block = new TextBlock { MaxWidth = width, BaseDirection = TextDirection.Auto };
        block.AddText(text, new Style { FontFamily = "Inter", FontSize = size, TextColor = colour });
        return block;
    }

    /// <summary>Characters for which no installed font has a picture.</summary>
    public static int Missing(TextBlock block) =>
        block.FontRuns.Sum(run => run.Glyphs.AsSpan().Count((ushort)0));
}
