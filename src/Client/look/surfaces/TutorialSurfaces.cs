using SkiaSharp;
using static Foothold.Stage.Recipes;

namespace Foothold.Client;

/// <summary>The surfaces of the tutorial: its speech bubbles, and the marks that point at things.</summary>
static class TutorialSurfaces
{
    /// <summary>A sheet in a narrow steel frame, for the adjutant speaking over the field.</summary>
    public static Recipe Speech(SideColours colours) =>
        Recipe.Of(
            colours,
            static (c, r, colours) =>
            {
                Theme.Case(c, r, colours);
                Theme.Sheet(c, r.Inset(12), 21);
            },
            WindowReach
        );

    /// <summary>Darkens what is behind a speaker: clear at the top, dark at the bottom.</summary>
    public static Recipe Dusk() =>
        Recipe.Of(0, static (c, r, _) => c.Fill(r, 0, Theme.Down(r, Theme.Ink.Fade(0), Theme.Ink.Fade(.34f), Theme.Ink.Fade(.6f))));

    /// <summary>The frame around the button to press: brass, with light spreading from it.</summary>
    public static Recipe Halo(bool round) =>
        Recipe.Of(
            round,
            static (c, r, round) =>
            {
                var radius = round ? r.Width / 2 : 21;
                using (var glow = Theme.Stroke(Theme.Cream.Fade(.9f), 18))
                {
                    glow.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 12);
                    c.DrawRoundRect(r, radius, radius, glow);
                }
                using (var ink = Theme.Stroke(Theme.Ink, 12))
                    c.DrawRoundRect(r, radius, radius, ink);
                using var brass = Theme.Stroke(Theme.Brass, 6);
                c.DrawRoundRect(r, radius, radius, brass);
            },
            48
        );
}
