namespace Foothold.Stage;

/// <summary>The surfaces of windows and their contents.</summary>
public static partial class Recipes
{
    /// <summary>How far the surfaces extend beyond their edges.</summary>
    public const float WindowReach = 102;
    public const float PlateReach = 30;
    public const float ButtonReach = 24;
    public const float CardReach = 18;

    /// <summary>The height of a window's frame above the page.</summary>
    public const float Band = 90;

    /// <summary>The width of a window's frame beside and below the page.</summary>
    public const float Rim = 18;

    /// <summary>A window's steel frame with the page. Strip is the space for tabs above the page.</summary>
    public static Recipe Window(SideColours colours, float strip = 0) =>
        Recipe.Of(
            (colours, strip),
            static (c, r, of) =>
            {
                var middle = r.Top + Band / 2 + 3;
                Theme.Case(c, r, of.colours);
                Theme.Screw(c, r.Left + 30, middle);
                Theme.Screw(c, r.Right - 30, middle);
                Theme.Sheet(c, new(r.Left + Rim, r.Top + Band + of.strip, r.Right - Rim, r.Bottom - Rim));
            },
            WindowReach
        );

    /// <summary>Three grooves across a window's frame. Where they would be shorter than this, there are none.</summary>
    public static Recipe Grooves(SideColours colours, float shortest) =>
        Recipe.Of(
            (colours, shortest),
            static (c, r, of) =>
            {
                if (r.Width < of.shortest)
                    return;
                for (var i = -1; i <= 1; i++)
                {
                    c.Fill(new(r.Left, r.MidY + i * 15 - 3, r.Right, r.MidY + i * 15 + 3), 3, Theme.Flat(of.colours.Deep.Fade(.75f)));
                    c.Fill(new(r.Left, r.MidY + i * 15 + 3, r.Right, r.MidY + i * 15 + 4.5f), 1, Theme.Flat(Theme.Cream.Fade(.28f)));
                }
            }
        );

    /// <summary>Brass round a dark field, for a window's title.</summary>
    public static Recipe NamePlate(SideColours colours) =>
        Recipe.Of(
            colours,
            static (c, r, colours) =>
            {
                c.Fill(r.Inset(-3), 18, Theme.Flat(Theme.Ink));
                c.Fill(r, 15, Theme.Down(r, Theme.BrassHigh, Theme.BrassLow));
                var inner = r.Inset(4.5f);
                c.Fill(inner, 11, Theme.Down(inner, colours.Deep.Lighter(.05f), colours.Low));
                Theme.Edge(c, inner, 11, 4, Theme.Ink.Fade(.5f), 3);
                Theme.Screw(c, r.Left + 27, r.MidY, 7.5f);
                Theme.Screw(c, r.Right - 27, r.MidY, 7.5f);
            },
            3
        );

    /// <summary>A tab; the selected one merges with the page below.</summary>
    public static Recipe Tab(SideColours colours, bool on) =>
        Recipe.Of(
            (colours, on),
            static (c, r, of) =>
            {
                using var shape = Rounded(r, 15);
                using var outer = Rounded(new(r.Left - 3, r.Top - 3, r.Right + 3, r.Bottom), 18);
                using (var ink = Theme.Flat(Theme.Ink.Fade(.8f)))
                    c.DrawRoundRect(outer, ink);
                using (
                    var paint = of.on ? Theme.Flat(Theme.Paper) : Theme.Down(r, of.colours.Low.Lighter(.06f), of.colours.Deep.Lighter(.06f))
                )
                    c.DrawRoundRect(shape, paint);
                var joint = new SKRect(r.Left, r.Bottom, r.Right, r.Bottom + 15);
                if (of.on)
                    c.Fill(joint, 0, Theme.Down(joint, Theme.Paper, Theme.Paper.Fade(0)));
                using var light = Theme.Stroke(SKColors.White.Fade(of.on ? .9f : .22f), 3);
                c.DrawLine(r.Left + 12, r.Top + 1.5f, r.Right - 12, r.Top + 1.5f, light);
            },
            15
        );

    /// <summary>A page without a window's frame.</summary>
    public static Recipe Sheet() => Recipe.Of(0, static (c, r, _) => Theme.Sheet(c, r), 3);

    /// <summary>The only surface shown directly on the field, besides buttons.</summary>
    public static Recipe Plate(float radius = Theme.RadiusButton, float alpha = .92f) =>
        Recipe.Of((radius, alpha), static (c, r, of) => Theme.Plate(c, r, of.radius, of.alpha), PlateReach);

    /// <summary>A recessed area.</summary>
    public static Recipe Well(SKColor? colour = null, float radius = 12, float depth = 3) =>
        Recipe.Of(
            (Colour: colour ?? Theme.PaperLow, radius, depth),
            static (c, r, of) => Theme.Well(c, r, of.radius, of.Colour, of.depth),
            3
        );

    /// <summary>A text field.</summary>
    public static Recipe Entry(SKColor colour, bool focused) =>
        Recipe.Of(
            (colour, focused),
            static (c, r, of) =>
            {
                if (of.focused)
                    c.Fill(r.Inset(-6), Theme.RadiusButton + 6, Theme.Flat(Theme.Brass));
                c.Fill(r.Inset(-3), Theme.RadiusButton + 3, Theme.Flat(of.focused ? Theme.Ink : Theme.InkFaint));
                Theme.Well(c, r, Theme.RadiusButton, of.colour, 5);
            },
            6
        );

    public static Recipe Card(float radius = 12) => Recipe.Of(radius, static (c, r, radius) => Theme.Card(c, r, radius), CardReach);

    /// <summary>The player's own row among others.</summary>
    public static Recipe OwnRow() =>
        Recipe.Of(
            0,
            static (c, r, _) =>
            {
                Theme.Card(c, r, 12);
                c.Fill(r, 12, Theme.Flat(Theme.Amber.Top.Fade(.4f)));
                c.Fill(new(r.Left, r.Top + 12, r.Left + 6, r.Bottom - 12), 3, Theme.Flat(Theme.Amber.Bottom));
            },
            CardReach
        );

    /// <summary>
    /// A card that can be pressed: a brass edge when the pointer is over it, a brass frame when it is selected, duller when it
    /// is unavailable.
    /// </summary>
    public static Recipe Card(State state, bool selected, bool off) =>
        Recipe.Of(
            (state, selected, off),
            static (c, r, of) =>
            {
                if (of.selected)
                {
                    c.Fill(r.Inset(-9), 24, Theme.Flat(Theme.Ink));
                    c.Fill(r.Inset(-6), 21, Theme.Flat(Theme.Brass));
                }
                if (of.state == State.Hover)
                    Theme.Shadow(c, r, Theme.RadiusCard, 24);
                if (of.state is State.Hover or State.Pressed)
                    c.Fill(r.Inset(-4.5f), 19.5f, Theme.Flat(Theme.Brass));
                Theme.Card(c, r);
                if (of.off)
                    c.Fill(r, Theme.RadiusCard, Theme.Flat(Theme.PaperLow.Fade(.75f)));
            },
            60
        );

    /// <summary>An enamelled button.</summary>
    public static Recipe Button(ButtonColours colours, State state = State.Normal, float radius = Theme.RadiusButton, float lip = 9) =>
        Recipe.Of(
            (colours, state, radius, lip),
            static (c, r, of) => Theme.Button(c, r, of.colours, of.state, of.radius, of.lip),
            ButtonReach
        );

    static SKRoundRect Rounded(SKRect r, float radius)
    {
        var shape = new SKRoundRect();
        shape.SetRectRadii(r, [new(radius, radius), new(radius, radius), new(0, 0), new(0, 0)]);
        return shape;
    }
}
