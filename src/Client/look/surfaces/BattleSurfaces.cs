using SkiaSharp;
using static Foothold.Stage.Recipes;

namespace Foothold.Client;

/// <summary>Surfaces over a battle.</summary>
static class BattleSurfaces
{
    /// <summary>A squad's card: a key while it waits, flat when it is ashore, a hollow when nobody is left.</summary>
    public static Recipe Squad(Duty duty, State state) =>
        Recipe.Of(
            (duty, state),
            static (c, r, of) =>
            {
                if (of.duty is Duty.Ready or Duty.Called)
                    Look.Key(c, r, of.duty == Duty.Called ? Look.Amber : Look.Field, of.state, 12);
                else if (of.duty is Duty.Lost or Duty.Empty)
                    Look.Well(c, r, 12, Look.SlateDeep.Fade(.75f));
                else
                {
                    c.Fill(r.Inset(-3), 15, Look.Flat(Look.Ink));
                    if (of.duty == Duty.Chosen)
                        c.Fill(r.Inset(-3), 15, Look.Flat(Look.Brass));
                    c.Fill(r.Inset(of.duty == Duty.Chosen ? 3 : 0), 11, Look.Down(r, Look.SlateHigh, Look.Slate));
                }
                if (of.duty is Duty.Lost or Duty.Empty)
                    return;
                var window = Look.Box(r.Left + 6, r.Top + 6, r.Width - 12, r.Width - 12);
                var (high, low) = of.duty == Duty.Landing ? (Look.FillXp, Look.Level) : (Look.FaceHigh, Look.FaceLow);
                c.Fill(window, 9, Look.Down(window, high, low));
                Look.Edge(c, window, 9, 4, Look.Ink.Fade(.25f), 3);
            },
            KeyReach
        );

    /// <summary>Light from the edges of the screen: time runs out.</summary>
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
                        [Look.FillBad.Fade(0), Look.FillBad.Fade(0), Look.FillBad.Fade(.5f)],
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
                Look.Shadow(c, r, radius, 42, .6f);
                c.Fill(r.Inset(-3), radius + 3, Look.Flat(Look.Ink));
                c.Fill(r, radius, Look.Down(r, Look.SlateHigh.Lighter(.25f), Look.Slate));
                Look.Edge(c, r, radius, 4, SKColors.White.Fade(.45f));
                for (var i = 0; i < 8; i++)
                    Look.Screw(
                        c,
                        r.MidX + MathF.Cos(i * MathF.PI / 4 + .39f) * (radius - 15),
                        r.MidY + MathF.Sin(i * MathF.PI / 4 + .39f) * (radius - 15)
                    );
                var glass = r.Inset(30);
                c.Fill(glass.Inset(-3), radius, Look.Flat(Look.Ink));
                c.Fill(glass, radius, Look.Down(glass, Look.Hex(0x1F4A3A), Look.Hex(0x123026)));
                using var line = Look.Stroke(Look.GoodOnDark.Fade(.3f), 3);
                for (var i = 1; i <= 3; i++)
                    c.DrawCircle(r.MidX, r.MidY, glass.Width / 2 * i / 3.2f, line);
                c.DrawLine(glass.Left + 12, r.MidY, glass.Right - 12, r.MidY, line);
                c.DrawLine(r.MidX, glass.Top + 12, r.MidX, glass.Bottom - 12, line);
                Look.Edge(c, glass, glass.Width / 2, 12, Look.Ink.Fade(.5f), 9);
            },
            CaseReach
        );

    /// <summary>The beam, which turns about the middle and fades behind it.</summary>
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
                        [Look.GoodOnDark.Fade(0), Look.GoodOnDark.Fade(0), Look.GoodOnDark.Fade(.65f)],
                        [0, .72f, 1]
                    ),
                };
                c.Save();
                c.RotateDegrees(-48, r.MidX, r.MidY);
                c.DrawCircle(r.MidX, r.MidY, r.Width / 2 - 3, beam);
                using var edge = Look.Stroke(Look.GoodOnDark, 4.5f);
                c.DrawLine(r.MidX, r.MidY, r.Right - 6, r.MidY, edge);
                c.Restore();
            }
        );

    /// <summary>Somebody is there.</summary>
    public static Recipe Blip() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                using var glow = new SKPaint
                {
                    IsAntialias = true,
                    Shader = SKShader.CreateRadialGradient(
                        new(r.MidX, r.MidY),
                        r.Width,
                        [Look.FillEnergy, Look.FillEnergy.Fade(0)],
                        SKShaderTileMode.Clamp
                    ),
                };
                c.DrawCircle(r.MidX, r.MidY, r.Width, glow);
                using var dot = Look.Flat(Look.White);
                c.DrawCircle(r.MidX, r.MidY, r.Width * .22f, dot);
            },
            54
        );

    /// <summary>
    /// A painting behind glass: it fills its frame, whatever its shape. Shade makes its lower part dark enough for words.
    /// </summary>
    public static Recipe Painting(Picture picture, bool grey = false, float shade = 0) =>
        Recipe.Of(
            (picture, grey, shade),
            static (c, r, of) =>
            {
                c.Fill(r.Inset(-3), Look.RadiusCard, Look.Flat(Look.Ink));
                c.Save();
                using (var clip = new SKRoundRect(r, 12))
                    c.ClipRoundRect(clip, antialias: true);
                Greyed(c, of.grey, () => of.picture.Paint(c, r.AspectFill(of.picture.Size)));
                if (of.shade > 0)
                {
                    var dark = new SKRect(r.Left, r.MidY, r.Right, r.Bottom);
                    c.Fill(dark, 0, Look.Down(dark, Look.SlateDeep.Fade(0), Look.SlateDeep.Fade(of.shade)));
                }
                c.Restore();
                Look.Edge(c, r, 12, 5, Look.Ink.Fade(.4f), 4);
            },
            3,
            mayBeLate: true
        );

    /// <summary>One step on the way from battle to battle.</summary>
    public static Recipe Step(bool isTaken) =>
        Recipe.Of(
            isTaken,
            static (c, r, isTaken) =>
            {
                c.Fill(r, r.Width / 2, Look.Flat(Look.Ink.Fade(.8f)));
                c.Fill(r.Inset(3), r.Width / 2, Look.Flat(isTaken ? Look.Amber.Top : Look.Cream.Fade(.75f)));
            }
        );

    /// <summary>
    /// A brass-rimmed button on the map: green where the player has won, red where the next battle waits, slate where it is locked.
    /// </summary>
    public static Recipe StageFlag(int stars, bool isChosen) =>
        Recipe.Of(
            (stars, isChosen),
            static (c, r, of) =>
            {
                var enamel = of.stars switch
                {
                    >= 0 => Look.Green,
                    -1 => Look.Red,
                    _ => Look.Steel,
                };
                if (of.isChosen)
                {
                    using var glow = new SKPaint
                    {
                        IsAntialias = true,
                        Shader = SKShader.CreateRadialGradient(
                            new(r.MidX, r.MidY),
                            r.Width,
                            [Look.Cream, Look.Cream.Fade(0)],
                            [.55f, 1],
                            SKShaderTileMode.Clamp
                        ),
                    };
                    c.DrawCircle(r.MidX, r.MidY, r.Width, glow);
                }
                Look.Shadow(c, r, r.Width / 2, 12);
                c.Fill(r.Inset(-3), r.Width, Look.Flat(Look.Ink));
                c.Fill(r, r.Width / 2, Look.Down(r, Look.BrassHigh, Look.BrassLow));
                var face = r.Inset(of.isChosen ? 9 : 6);
                c.Fill(face.Inset(-1.5f), r.Width, Look.Flat(Look.Ink.Fade(.7f)));
                c.Fill(face, r.Width / 2, Look.Down(face, enamel.Top, enamel.Bottom));
                Look.Edge(c, face, face.Width / 2, 3, SKColors.White.Fade(.5f));
            },
            78
        );

    /// <summary>The start of a report: green for a battle that went well, a darker red than that of keys for another.</summary>
    public static Recipe Result(bool isGood) =>
        Recipe.Of(
            isGood,
            static (c, r, isGood) =>
            {
                var (high, low) = isGood
                    ? (Look.Green.Bottom.Lighter(.12f), Look.Green.Bottom)
                    : (Look.Red.Lip.Lighter(.18f), Look.Red.Lip);
                using var shape = new SKRoundRect();
                shape.SetRectRadii(r, [new(12, 12), new(0, 0), new(0, 0), new(12, 12)]);
                using var paint = Look.Down(r, high, low);
                c.DrawRoundRect(shape, paint);
                c.Fill(new(r.Right - 3, r.Top, r.Right, r.Bottom), 0, Look.Flat(low.Darker(.3f)));
            }
        );
}
