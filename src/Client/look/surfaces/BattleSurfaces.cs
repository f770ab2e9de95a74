using SkiaSharp;
using static Foothold.Stage.Recipes;

namespace Foothold.Client;

/// <summary>Surfaces for the battle interface.</summary>
static class BattleSurfaces
{
    /// <summary>
    /// A squad's card: raised like a button while it waits, flat when it is ashore, hollow when nobody is left.
    /// </summary>
    public static Recipe Squad(SquadState squadState, State state) =>
        Recipe.Of(
            (squadState, state),
            static (c, r, of) =>
            {
                if (of.squadState is SquadState.Ready or SquadState.Selected)
                    Theme.Button(c, r, of.squadState == SquadState.Selected ? Theme.Amber : Theme.Field, of.state, 12);
                else if (of.squadState is SquadState.Lost or SquadState.Empty)
                    Theme.Well(c, r, 12, Theme.SlateDeep.Fade(.75f));
                else
                {
                    c.Fill(r.Inset(-3), 15, Theme.Flat(Theme.Ink));
                    if (of.squadState == SquadState.Commanded)
                        c.Fill(r.Inset(-3), 15, Theme.Flat(Theme.Brass));
                    c.Fill(r.Inset(of.squadState == SquadState.Commanded ? 3 : 0), 11, Theme.Down(r, Theme.SlateHigh, Theme.Slate));
                }
                if (of.squadState is SquadState.Lost or SquadState.Empty)
                    return;
                var window = Theme.Box(r.Left + 6, r.Top + 6, r.Width - 12, r.Width - 12);
                var (high, low) = of.squadState == SquadState.Landing ? (Theme.FillXp, Theme.Level) : (Theme.FaceHigh, Theme.FaceLow);
                c.Fill(window, 9, Theme.Down(window, high, low));
                Theme.Edge(c, window, 9, 4, Theme.Ink.Fade(.25f), 3);
            },
            ButtonReach
        );

    /// <summary>The red glow from the edges of the screen when time is running out.</summary>
    public static Recipe Alarm() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                using var red = new SKPaint
                {
                    Shader = SKShader.CreateRadialGradient(
                        new(0, 0),
                        1,
                        [Theme.FillBad.Fade(0), Theme.FillBad.Fade(0), Theme.FillBad.Fade(.5f)],
                        [0, .72f, 1],
                        SKShaderTileMode.Clamp,
                        SKMatrix.CreateScale(r.Width * .62f, r.Height * .68f).PostConcat(SKMatrix.CreateTranslation(r.MidX, r.MidY))
                    ),
                };
                c.DrawRect(r, red);
            }
        );

    /// <summary>The screen of the radar: rings and a cross on green glass, in a steel rim.</summary>
    public static Recipe Radar() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                var radius = r.Width / 2;
                Theme.Shadow(c, r, radius, 42, .6f);
                c.Fill(r.Inset(-3), radius + 3, Theme.Flat(Theme.Ink));
                c.Fill(r, radius, Theme.Down(r, Theme.SlateHigh.Lighter(.25f), Theme.Slate));
                Theme.Edge(c, r, radius, 4, SKColors.White.Fade(.45f));
                for (var i = 0; i < 8; i++)
                    Theme.Screw(
                        c,
                        r.MidX + MathF.Cos(i * MathF.PI / 4 + .39f) * (radius - 15),
                        r.MidY + MathF.Sin(i * MathF.PI / 4 + .39f) * (radius - 15)
                    );
                var glass = r.Inset(30);
                c.Fill(glass.Inset(-3), radius, Theme.Flat(Theme.Ink));
                c.Fill(glass, radius, Theme.Down(glass, Theme.Hex(0x1F4A3A), Theme.Hex(0x123026)));
                using var line = Theme.Stroke(Theme.GoodOnDark.Fade(.3f), 3);
                for (var i = 1; i <= 3; i++)
                    c.DrawCircle(r.MidX, r.MidY, glass.Width / 2 * i / 3.2f, line);
                c.DrawLine(glass.Left + 12, r.MidY, glass.Right - 12, r.MidY, line);
                c.DrawLine(r.MidX, glass.Top + 12, r.MidX, glass.Bottom - 12, line);
                Theme.Edge(c, glass, glass.Width / 2, 12, Theme.Ink.Fade(.5f), 9);
            },
            WindowReach
        );

    /// <summary>The radar's beam, which turns about the middle and fades behind it.</summary>
    public static Recipe Sweep() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                using var beam = new SKPaint
                {
                    IsAntialias = true,
                    Shader = SKShader.CreateSweepGradient(
                        new(r.MidX, r.MidY),
                        [Theme.GoodOnDark.Fade(0), Theme.GoodOnDark.Fade(0), Theme.GoodOnDark.Fade(.65f)],
                        [0, .72f, 1]
                    ),
                };
                c.Save();
                c.RotateDegrees(-48, r.MidX, r.MidY);
                c.DrawCircle(r.MidX, r.MidY, r.Width / 2 - 3, beam);
                using var edge = Theme.Stroke(Theme.GoodOnDark, 4.5f);
                c.DrawLine(r.MidX, r.MidY, r.Right - 6, r.MidY, edge);
                c.Restore();
            }
        );

    /// <summary>The radar's blip for an opponent that has been found.</summary>
    public static Recipe Blip() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                DrawGlow(c, r, Theme.FillEnergy, 0);
                using var dot = Theme.Flat(Theme.White);
                c.DrawCircle(r.MidX, r.MidY, r.Width * .22f, dot);
            },
            54
        );

    /// <summary>
    /// A painting behind glass: it fills its frame, whatever its shape. Shade darkens the lower part so that text is readable
    /// on it.
    /// </summary>
    public static Recipe Painting(Picture picture, bool grey = false, float shade = 0) =>
        Recipe.Of(
            (picture, grey, shade),
            static (c, r, of) =>
            {
                c.Fill(r.Inset(-3), Theme.RadiusCard, Theme.Flat(Theme.Ink));
                c.Save();
                using (var clip = new SKRoundRect(r, 12))
                    c.ClipRoundRect(clip, antialias: true);
                Greyed(c, of.grey, () => of.picture.Paint(c, r.AspectFill(of.picture.Size)));
                if (of.shade > 0)
                {
                    var dark = new SKRect(r.Left, r.MidY, r.Right, r.Bottom);
                    c.Fill(dark, 0, Theme.Down(dark, Theme.SlateDeep.Fade(0), Theme.SlateDeep.Fade(of.shade)));
                }
                c.Restore();
                Theme.Edge(c, r, 12, 5, Theme.Ink.Fade(.4f), 4);
            },
            3,
            mayBeLate: true
        );

    /// <summary>One footprint on the path from battle to battle on the map.</summary>
    public static Recipe Footprint(bool isTaken) =>
        Recipe.Of(
            isTaken,
            static (c, r, isTaken) =>
            {
                c.Fill(r, r.Width / 2, Theme.Flat(Theme.Ink.Fade(.8f)));
                c.Fill(r.Inset(3), r.Width / 2, Theme.Flat(isTaken ? Theme.Amber.Top : Theme.Cream.Fade(.75f)));
            }
        );

    /// <summary>
    /// A brass-rimmed button on the map: green if the player has won, red for the next battle, slate if it is locked.
    /// </summary>
    public static Recipe StageFlag(int stars, bool isChosen) =>
        Recipe.Of(
            (stars, isChosen),
            static (c, r, of) =>
            {
                var colours = of.stars switch
                {
                    >= 0 => Theme.Green,
                    -1 => Theme.Red,
                    _ => Theme.Steel,
                };
                if (of.isChosen)
                    DrawGlow(c, r, Theme.Cream, .55f);
                Theme.Shadow(c, r, r.Width / 2, 12);
                c.Fill(r.Inset(-3), r.Width, Theme.Flat(Theme.Ink));
                c.Fill(r, r.Width / 2, Theme.Down(r, Theme.BrassHigh, Theme.BrassLow));
                var face = r.Inset(of.isChosen ? 9 : 6);
                c.Fill(face.Inset(-1.5f), r.Width, Theme.Flat(Theme.Ink.Fade(.7f)));
                c.Fill(face, r.Width / 2, Theme.Down(face, colours.Top, colours.Bottom));
                Theme.Edge(c, face, face.Width / 2, 3, SKColors.White.Fade(.5f));
            },
            78
        );

    /// <summary>The left end of a report: green for a good result, and for a bad one a darker red than that of buttons.</summary>
    public static Recipe Result(bool isGood) =>
        Recipe.Of(
            isGood,
            static (c, r, isGood) =>
            {
                var (high, low) = isGood
                    ? (Theme.Green.Bottom.Lighter(.12f), Theme.Green.Bottom)
                    : (Theme.Red.Lip.Lighter(.18f), Theme.Red.Lip);
                using var shape = new SKRoundRect();
                shape.SetRectRadii(r, [new(12, 12), new(0, 0), new(0, 0), new(12, 12)]);
                using var paint = Theme.Down(r, high, low);
                c.DrawRoundRect(shape, paint);
                c.Fill(new(r.Right - 3, r.Top, r.Right, r.Bottom), 0, Theme.Flat(low.Darker(.3f)));
            }
        );

    /// <summary>Draws a round glow twice as wide as its object.</summary>
    /// <param name="start">The fraction of the radius from which the glow fades.</param>
    static void DrawGlow(SKCanvas c, SKRect r, SKColor colour, float start)
    {
        using var glow = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(
                new(r.MidX, r.MidY),
                r.Width,
                [colour, colour.Fade(0)],
                [start, 1],
                SKShaderTileMode.Clamp
            ),
        };
        c.DrawCircle(r.MidX, r.MidY, r.Width, glow);
    }
}
