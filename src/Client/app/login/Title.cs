using SkiaSharp;

namespace Foothold.Client;

/// <summary>The game's name under its emblem, with the sun behind.</summary>
static class Title
{
    const float EmblemSize = 246;
    const float SunSize = 1240;
    const float LetterSize = 126;
    const float Outline = 21;
    const float Drop = 9;

    /// <summary>The letters are the same in every language, so they are painted once.</summary>
    static readonly Recipe letters = Recipe.Of(
        Game.Name.ToUpperInvariant(),
        static (canvas, area, name) =>
        {
            using var shape = Shape(name);
            using var ink = Theme.Stroke(Theme.Ink, Outline);
            using var face = Theme.Down(shape.Bounds, Theme.Cream, Theme.Cream, Theme.Brass);
            canvas.Translate(area.MidX - shape.Bounds.MidX, area.MidY - shape.Bounds.MidY);
            canvas.DrawPath(shape, ink);
            canvas.Translate(0, Drop);
            canvas.DrawPath(shape, ink);
            canvas.Translate(0, -Drop);
            canvas.DrawPath(shape, face);
        },
        Outline + Drop
    );

    /// <summary>Adds the title to a screen, with the emblem touching the top edge.</summary>
    /// <param name="rays">False if the painting already has a sun.</param>
    public static Box Put(SceneObject parent, bool rays = true)
    {
        var title = parent.Group("Title");
        // A press on the name goes through to what is behind it
        title.Object.Add<Layer>(layer => layer.Touchable = false);
        if (rays)
            title.Surface(Recipes.Burst()).AnchorAt(0.5f, 1, SunSize, SunSize, y: SunSize / 2 - 164);
        title.Surface(Recipes.Emblem(Nations.Ulmira)).AnchorAt(0.5f, 1, EmblemSize, EmblemSize).IsUpright = true;
        title.Surface(letters, Game.Name).AnchorAt(0.5f, 1, 900, LetterSize, y: -231).IsUpright = true;
        return title;
    }

    static SKPath Shape(string name)
    {
        var face = FontFiles.Open("Inter", SKFontStyleWeight.ExtraBold);
        using var font = new SKFont(face, LetterSize) { Hinting = SKFontHinting.None };
        var widths = font.GetGlyphWidths(name);
        return Shapes.Build(whole =>
        {
            var x = 0f;
            for (var i = 0; i < name.Length; i++)
            {
                using var letter = font.GetTextPath(name[i].ToString(), new SKPoint(x, 0));
                whole.AddPath(letter);
                // Outlined letters need slightly wider spacing, or their outlines merge
                x += widths[i] + LetterSize * 0.022f;
            }
        });
    }
}
