namespace Foothold.Stage;

/// <summary>Paints the surfaces of windows: frames, pages, plates, wells, cards and buttons.</summary>
public static partial class Theme
{
    /// <summary>The painted steel frame around every window.</summary>
    public static void Case(SKCanvas c, SKRect r, SideColours colours)
    {
        Shadow(c, r, RadiusWindow, 42, .55f);
        c.Fill(r.Inset(-Line), RadiusWindow + Line, Flat(Ink));
        Shade(c, r, RadiusWindow, colours.High, colours.Main, colours.Low);
        Texture(c, r, RadiusWindow, .5f);
        Edge(c, r, RadiusWindow, 3, Cream.Fade(.5f));
        Edge(c, r, RadiusWindow, -6, Ink.Fade(.35f));
    }

    /// <summary>The paper page inside a window's frame, for everything to read.</summary>
    public static void Sheet(SKCanvas c, SKRect r, float radius = RadiusSheet)
    {
        c.Fill(r.Inset(-Line), radius + Line, Flat(Ink.Fade(.8f)));
        Shade(c, r, radius, Paper, Paper, Paper.Mix(PaperLow, .35f));
        Texture(c, r, radius, .22f);
        Edge(c, r, radius, 6, Ink.Fade(.20f), 4);
    }

    /// <summary>A dark plate for anything that floats over the field.</summary>
    public static void Plate(SKCanvas c, SKRect r, float radius = RadiusButton, float alpha = .92f)
    {
        Shadow(c, r, radius, 12, .4f);
        c.Fill(r.Inset(-Line), radius + Line, Flat(SlateDeep.Fade(alpha)));
        c.Fill(r, radius, Down(r, SlateHigh.Mix(Slate, .4f).Fade(alpha), Slate.Fade(alpha), SlateLow.Fade(alpha)));
        Edge(c, r, radius, 3, SKColors.White.Fade(.22f));
    }

    /// <summary>A recess: for bars, fields and picture windows.</summary>
    public static void Well(SKCanvas c, SKRect r, float radius, SKColor color, float depth = 4)
    {
        c.Save();
        using (var outside = new SKRoundRect(r, radius))
            c.ClipRoundRect(outside, SKClipOperation.Difference, true);
        c.Fill(r.Shift(0, 3), radius, Flat(White.Fade(color.Red > 100 ? .8f : .12f)));
        c.Restore();
        c.Fill(r, radius, Flat(color));
        Edge(c, r, radius, -1.5f, Ink.Fade(.16f));
        Edge(c, r, radius, depth, Ink.Fade(.38f), depth * .6f);
    }

    /// <summary>A raised paper card or list row.</summary>
    public static void Card(SKCanvas c, SKRect r, float radius = RadiusCard)
    {
        Shadow(c, r, radius, 6, .28f);
        c.Fill(r.Inset(-1.5f), radius + 1.5f, Flat(PaperEdge));
        c.Fill(r, radius, Down(r, PaperHigh, PaperHigh.Mix(Paper, .8f)));
        Edge(c, r, radius, -3, PaperEdge.Fade(.45f));
    }

    /// <summary>An enamelled button. Returns the face, which sinks when pressed.</summary>
    public static SKRect Button(
        SKCanvas c,
        SKRect r,
        ButtonColours e,
        State state = State.Normal,
        float radius = RadiusButton,
        float lip = 9
    )
    {
        float sink = state == State.Pressed ? lip - 3 : 0;
        var face = new SKRect(r.Left, r.Top + sink, r.Right, r.Bottom - lip + sink);
        var body = new SKRect(r.Left, face.Top, r.Right, r.Bottom);
        if (state == State.Hover)
            c.Fill(body.Inset(-9), radius + 9, Flat(Cream.Fade(.9f)));
        else if (state != State.Pressed)
            Shadow(c, body, radius, 9, .4f);
        c.Fill(body.Inset(-Line), radius + Line, Flat(e == Dull ? InkFaint : Ink));
        c.Fill(body, radius, Flat(e.Lip));
        float lift = state == State.Hover ? .16f : 0;
        float dim = state == State.Pressed ? .16f : 0;
        var top = e.Top.Lighter(lift).Darker(dim);
        var low = e.Bottom.Lighter(lift).Darker(dim);
        c.Fill(face, radius, Down(face, top, top.Mix(low, .45f), low));
        Edge(c, face, radius, state == State.Pressed ? 6 : 3, state == State.Pressed ? Ink.Fade(.35f) : SKColors.White.Fade(.6f));
        Edge(c, face, radius, -3, e.Lip.Fade(.35f));
        return face;
    }

    public static void Screw(SKCanvas c, float x, float y, float size = 9)
    {
        using var hole = Flat(Ink.Fade(.55f));
        c.DrawCircle(x, y + 1.5f, size + 1.5f, hole);
        var r = Box(x - size, y - size, size * 2, size * 2);
        c.Fill(r, size, Down(r, Hex(0xF6E3A6), Hex(0xB08A3C)));
        c.Save();
        c.RotateDegrees(x * 7 % 90 + 20, x, y);
        c.Fill(Box(x - size * .65f, y - 1.5f, size * 1.3f, 3), 1, Flat(Hex(0x5F4716)));
        c.Restore();
    }
}
