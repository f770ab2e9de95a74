using SkiaSharp;
using static Foothold.Stage.Recipes;

namespace Foothold.Client;

/// <summary>What the tour says, and how it points.</summary>
static class TourSurfaces
{
    /// <summary>A sheet in a narrow steel frame, for somebody who speaks over the field.</summary>
    public static Recipe Speech(Coat coat) =>
        Recipe.Of(
            coat,
            static (c, r, coat) =>
            {
                Look.Case(c, r, coat);
                Look.Sheet(c, r.Inset(12), 21);
            },
            CaseReach
        );

    /// <summary>Calms what lies behind a speaker: nothing at its top, dark at its foot.</summary>
    public static Recipe Dusk() =>
        Recipe.Of(0, static (c, r, _) => c.Fill(r, 0, Look.Down(r, Look.Ink.Fade(0), Look.Ink.Fade(.34f), Look.Ink.Fade(.6f))));

    /// <summary>Round the key that is to be pressed: brass, and light that goes out from it.</summary>
    public static Recipe Halo(bool round) =>
        Recipe.Of(
            round,
            static (c, r, round) =>
            {
                var radius = round ? r.Width / 2 : 21;
                using (var glow = Look.Stroke(Look.Cream.Fade(.9f), 18))
                {
                    glow.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 12);
                    c.DrawRoundRect(r, radius, radius, glow);
                }
                using (var ink = Look.Stroke(Look.Ink, 12))
                    c.DrawRoundRect(r, radius, radius, ink);
                using var brass = Look.Stroke(Look.Brass, 6);
                c.DrawRoundRect(r, radius, radius, brass);
            },
            48
        );
}
