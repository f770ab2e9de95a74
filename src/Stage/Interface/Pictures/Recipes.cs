namespace Foothold.Stage;

/// <summary>The surfaces of windows and of whatever lies in them.</summary>
public static partial class Recipes
{
    /// <summary>How far the surfaces reach over their edges.</summary>
    public const float CaseReach = 102;
    public const float PlateReach = 30;
    public const float KeyReach = 24;
    public const float CardReach = 18;

    /// <summary>Height of the case above the page.</summary>
    public const float Band = 90;

    /// <summary>Width of the case beside and below the page.</summary>
    public const float Rim = 18;

    /// <summary>A window's steel case with the page in it. A strip leaves room for tabs above the page.</summary>
    public static Recipe Case(Coat coat, float strip = 0) =>
        Recipe.Of(
            (coat, strip),
            static (c, r, of) =>
            {
                var middle = r.Top + Band / 2 + 3;
                Look.Case(c, r, of.coat);
                Look.Screw(c, r.Left + 30, middle);
                Look.Screw(c, r.Right - 30, middle);
                Look.Sheet(c, new(r.Left + Rim, r.Top + Band + of.strip, r.Right - Rim, r.Bottom - Rim));
            },
            CaseReach
        );

    public static Recipe Grooves(Coat coat) =>
        Recipe.Of(
            coat,
            static (c, r, coat) =>
            {
                for (var i = -1; i <= 1; i++)
                {
                    c.Fill(new(r.Left, r.MidY + i * 15 - 3, r.Right, r.MidY + i * 15 + 3), 3, Look.Flat(coat.Deep.Fade(.75f)));
                    c.Fill(new(r.Left, r.MidY + i * 15 + 3, r.Right, r.MidY + i * 15 + 4.5f), 1, Look.Flat(Look.Cream.Fade(.28f)));
                }
            }
        );

    /// <summary>Brass round a dark field, for a window's title.</summary>
    public static Recipe NamePlate(Coat coat) =>
        Recipe.Of(
            coat,
            static (c, r, coat) =>
            {
                c.Fill(r.Inset(-3), 18, Look.Flat(Look.Ink));
                c.Fill(r, 15, Look.Down(r, Look.BrassHigh, Look.BrassLow));
                var inner = r.Inset(4.5f);
                c.Fill(inner, 11, Look.Down(inner, coat.Deep.Lighter(.05f), coat.Low));
                Look.Edge(c, inner, 11, 4, Look.Ink.Fade(.5f), 3);
                Look.Screw(c, r.Left + 27, r.MidY, 7.5f);
                Look.Screw(c, r.Right - 27, r.MidY, 7.5f);
            },
            3
        );

    /// <summary>The key of a tab; the chosen one goes over into the page below.</summary>
    public static Recipe Tab(Coat coat, bool on) =>
        Recipe.Of(
            (coat, on),
            static (c, r, of) =>
            {
                using var shape = Rounded(r, 15);
                using var outer = Rounded(new(r.Left - 3, r.Top - 3, r.Right + 3, r.Bottom), 18);
                using (var ink = Look.Flat(Look.Ink.Fade(.8f)))
                    c.DrawRoundRect(outer, ink);
                using (var paint = of.on ? Look.Flat(Look.Paper) : Look.Down(r, of.coat.Low.Lighter(.06f), of.coat.Deep.Lighter(.06f)))
                    c.DrawRoundRect(shape, paint);
                var joint = new SKRect(r.Left, r.Bottom, r.Right, r.Bottom + 15);
                if (of.on)
                    c.Fill(joint, 0, Look.Down(joint, Look.Paper, Look.Paper.Fade(0)));
                using var light = Look.Stroke(SKColors.White.Fade(of.on ? .9f : .22f), 3);
                c.DrawLine(r.Left + 12, r.Top + 1.5f, r.Right - 12, r.Top + 1.5f, light);
            },
            15
        );

    /// <summary>A page of its own, without a case.</summary>
    public static Recipe Sheet() => Recipe.Of(0, static (c, r, _) => Look.Sheet(c, r), 3);

    /// <summary>The only surface that lies straight on the field, besides keys.</summary>
    public static Recipe Plate(float radius = Look.RadiusKey, float alpha = .92f) =>
        Recipe.Of((radius, alpha), static (c, r, of) => Look.Plate(c, r, of.radius, of.alpha), PlateReach);

    /// <summary>A sunken place.</summary>
    public static Recipe Well(SKColor? colour = null, float radius = 12, float depth = 3) =>
        Recipe.Of(
            (Colour: colour ?? Look.PaperLow, radius, depth),
            static (c, r, of) => Look.Well(c, r, of.radius, of.Colour, of.depth),
            3
        );

    /// <summary>A field to type into.</summary>
    public static Recipe Entry(SKColor colour, bool focused) =>
        Recipe.Of(
            (colour, focused),
            static (c, r, of) =>
            {
                if (of.focused)
                    c.Fill(r.Inset(-6), Look.RadiusKey + 6, Look.Flat(Look.Brass));
                c.Fill(r.Inset(-3), Look.RadiusKey + 3, Look.Flat(of.focused ? Look.Ink : Look.InkFaint));
                Look.Well(c, r, Look.RadiusKey, of.colour, 5);
            },
            6
        );

    public static Recipe Card(float radius = 12) => Recipe.Of(radius, static (c, r, radius) => Look.Card(c, r, radius), CardReach);

    /// <summary>The player's own row among others.</summary>
    public static Recipe OwnRow() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                Look.Card(c, r, 12);
                c.Fill(r, 12, Look.Flat(Look.Amber.Top.Fade(.4f)));
                c.Fill(new(r.Left, r.Top + 12, r.Left + 6, r.Bottom - 12), 3, Look.Flat(Look.Amber.Bottom));
            },
            CardReach
        );

    /// <summary>
    /// A card that can be pressed: brass round the one under the finger, a brass frame round the chosen one, duller if it can't be had.
    /// </summary>
    public static Recipe Card(State state, bool selected, bool off) =>
        Recipe.Of(
            (state, selected, off),
            static (c, r, of) =>
            {
                if (of.selected)
                {
                    c.Fill(r.Inset(-9), 24, Look.Flat(Look.Ink));
                    c.Fill(r.Inset(-6), 21, Look.Flat(Look.Brass));
                }
                if (of.state == State.Hover)
                    Look.Shadow(c, r, Look.RadiusCard, 24);
                if (of.state is State.Hover or State.Pressed)
                    c.Fill(r.Inset(-4.5f), 19.5f, Look.Flat(Look.Brass));
                Look.Card(c, r);
                if (of.off)
                    c.Fill(r, Look.RadiusCard, Look.Flat(Look.PaperLow.Fade(.75f)));
            },
            60
        );

    /// <summary>An enamelled key.</summary>
    public static Recipe Key(Enamel enamel, State state = State.Normal, float radius = Look.RadiusKey, float lip = 9) =>
        Recipe.Of((enamel, state, radius, lip), static (c, r, of) => Look.Key(c, r, of.enamel, of.state, of.radius, of.lip), KeyReach);

    static SKRoundRect Rounded(SKRect r, float radius)
    {
        var shape = new SKRoundRect();
        shape.SetRectRadii(r, [new(radius, radius), new(radius, radius), new(0, 0), new(0, 0)]);
        return shape;
    }
}
