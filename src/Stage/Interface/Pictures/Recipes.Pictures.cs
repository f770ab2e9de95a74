namespace Foothold.Stage;

/// <summary>Pictures and their frames.</summary>
public static partial class Recipes
{
    // csharpier-ignore
    static readonly SKColorFilter paleFilter = SKColorFilter.CreateColorMatrix([
        .3f, .35f, .1f, 0, .12f,
        .3f, .35f, .1f, 0, .13f,
        .3f, .35f, .1f, 0, .13f,
        0, 0, 0, 1, 0,
    ]);

    public static Recipe Picture(Picture picture, bool grey = false) =>
        Recipe.Of((picture, grey), static (c, r, of) => Greyed(c, of.grey, () => of.picture.Paint(c, r)), picture is DrawnPicture ? 12 : 0);

    /// <summary>Something from the field, seen through a window with sky and grass.</summary>
    public static Recipe Scene(Picture? picture, bool grey = false, float zoom = 1) =>
        Recipe.Of(
            (Picture: picture ?? Nothing, grey, zoom),
            static (c, r, of) => InWindow(c, r, of.grey, () => PaintView(c, r, of.Picture, of.zoom)),
            3
        );

    /// <summary>Frames something like the view through a window.</summary>
    public static void InWindow(SKCanvas c, SKRect r, bool grey, Action paint)
    {
        c.Fill(r.Inset(-3), Theme.RadiusCard, Theme.Flat(Theme.Ink.Fade(.75f)));
        c.Save();
        using (var clip = new SKRoundRect(r, 12))
            c.ClipRoundRect(clip, antialias: true);
        Greyed(c, grey, paint);
        c.Restore();
        Theme.Edge(c, r, 12, 5, Theme.Ink.Fade(.3f), 4);
    }

    static void PaintView(SKCanvas c, SKRect r, Picture picture, float zoom)
    {
        c.Fill(r, 0, Theme.Down(r, Theme.SkyHigh, Theme.SkyLow));
        var horizon = r.Bottom - r.Height * .5f;
        var hill = new SKRect(r.Left - r.Width * .3f, horizon, r.Right + r.Width * .3f, r.Bottom + r.Height * .9f);
        using (var grass = Theme.Down(new(0, horizon, 0, r.Bottom), Theme.GrassHigh, Theme.GrassLow))
            c.DrawOval(hill, grass);
        var room = r.Inset(r.Width * .06f, r.Height * .06f);
        room = room.Inset(room.Width * (1 - zoom) / 2, room.Height * (1 - zoom) / 2);
        picture.Paint(c, room.AspectFit(picture.Size));
    }

    /// <summary>A head or a vehicle in a coloured frame; the colour shows the side or the rank.</summary>
    public static Recipe Face(Picture picture, SKColor frame) =>
        Recipe.Of(
            (picture, frame),
            static (c, r, of) =>
            {
                c.Fill(r.Inset(-6), 15, Theme.Flat(Theme.Ink));
                c.Fill(r.Inset(-3), 12, Theme.Flat(of.frame));
                c.Fill(r, 9, Theme.Down(r, Theme.FaceHigh, Theme.FaceLow));
                c.Save();
                using (var clip = new SKRoundRect(r, 9))
                    c.ClipRoundRect(clip, antialias: true);
                // Heads are aligned to the bottom edge, everything else is centred
                var (part, sunk) = of.picture switch
                {
                    DrawnPicture { IsHead: true } => (.94f, .06f),
                    DrawnPicture => (.8f, 0),
                    _ => (1f, 0f),
                };
                var (width, height) = (r.Width * part, r.Height * part);
                var area = SKRect.Create(r.MidX - width / 2, r.MidY - height / 2 + r.Height * sunk, width, height);
                of.picture.Paint(c, area.AspectFit(of.picture.Size));
                c.Restore();
                Theme.Edge(c, r, 9, 4, Theme.Ink.Fade(.25f), 3);
            },
            6
        );

    public static Recipe Emblem(SideColours side) =>
        Recipe.Of(
            side,
            static (c, r, side) =>
            {
                Icon.Draw(
                    c,
                    [
                        new(Shapes.Svg("M8 6h80v44c0 22-16 36-40 44c-24-8-40-22-40-44z"), Theme.Brass),
                        new(Shapes.Svg("M16 14h64v36c0 17-12 28-32 35c-20-7-32-18-32-35z"), side.Flag),
                        new(Shapes.Svg("M48 14h32v36c0 17-12 28-32 35z"), side.FlagSide, false),
                    ],
                    r.MidX,
                    r.MidY,
                    r.Height
                );
                Icon.Draw(c, side.Sign, r.MidX, r.MidY - r.Height * .02f, r.Height * .46f);
            },
            15
        );

    public static readonly Picture Nothing = new DrawnPicture([]);

    public static void Greyed(SKCanvas c, bool grey, Action paint)
    {
        using var pale = new SKPaint { ColorFilter = paleFilter };
        if (grey)
            c.SaveLayer(pale);
        paint();
        if (grey)
            c.Restore();
    }
}
