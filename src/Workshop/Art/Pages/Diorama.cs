using Foothold.Workshop.Art.Effects;
using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;
using SkiaSharp;

namespace Foothold.Workshop.Art.Pages;

/// A sprite in its place on the picture.
public sealed record Thing(Sprite Sprite, Vector2 At, float Depth, bool Flipped = false)
{
    public Vector2 Socket(string name)
    {
        var at = Sprite.Sockets[name];
        return At + (Flipped ? new(-at.X, at.Y) : at);
    }
}

/// Puts a picture together in the game's own order: ground, marks on it, all shadows in one layer, bodies and effects by
/// depth, what flies, the glow of all effects, and signs for the player.
public sealed class Diorama(Ground ground, int width, int height)
{
    public const float Scale = 48;
    static readonly float Rise = MathF.Cos(GameCamera.PitchDegrees * MathF.PI / 180), Flat = MathF.Sin(GameCamera.PitchDegrees * MathF.PI / 180);

    readonly List<(Sprite Sprite, Vector2 At)> shadows = [];
    readonly List<(float Depth, Action<Page> Draw)> upright = [];
    readonly List<Action<Page>> marks = [], above = [], glows = [], signs = [];
    readonly List<Vector2> places = [];
    readonly List<(Vector2 At, float Clear)> yards = [];
    readonly Dictionary<string, Sprite> drawn = [];
    readonly Dictionary<string, Flipbook> books = [];

    public Vector2 ToScreen(float x, float y, float z = 0) => ground.ToScreen(x, y) - new Vector2(0, z * Scale * Rise);

    public Thing Building(string name, float x, float y, float sizeX, float sizeY, Action<Modeler> make)
    {
        yards.Add((ground.ToScreen(x, y), MathF.Max(sizeX, sizeY) * 0.75f + 0.5f));
        ground.Yard(x, y, sizeX + 0.3f, sizeY + 0.3f);
        return Still(name, x, y, make);
    }

    public Thing Still(string name, float x, float y, Action<Modeler> make)
    {
        var thing = new Thing(Once(name, () => Page.Draw(make, Scale, LightRig.Village)), ground.ToScreen(x, y), x - y);
        shadows.Add((thing.Sprite, thing.At));
        return Stand(thing);
    }

    /// Headings beyond 8 are the mirrored picture of the other side; shadows are never mirrored.
    public Thing Unit(string name, float x, float y, int heading, Action<Modeler> make, float pitch = GameCamera.PitchDegrees, Action<Modeler>? shadow = null)
    {
        shadows.Add((Once($"{name} shadow {heading}", () => Page.Draw(shadow ?? make, Scale, LightRig.Village, GameCamera.YawOfHeading(heading))), ground.ToScreen(x, y)));
        return Stand(new(Side(name, heading, make, pitch), ground.ToScreen(x, y), x - y, heading > 8));
    }

    /// A turret on its hull, a gun on its ship.
    public Thing On(Thing carrier, string socket, string name, int heading, Action<Modeler> make, float depth = 0.5f) =>
        Stand(new(Side(name, heading, make, GameCamera.PitchDegrees), carrier.Socket(socket), carrier.Depth + depth, heading > 8));

    public Thing Vehicle(Vehicle vehicle, float x, float y, int heading, int aim, Nation nation, int step = 0, float recoil = 0)
    {
        var hull = Unit($"{nation.Name} {vehicle.Name} {step}", x, y, heading, m => vehicle.Hull(m, nation, step), shadow: m => vehicle.Whole(m, nation, step));
        return vehicle.Weapon is { } weapon ? On(hull, "turret", $"{nation.Name} {vehicle.Name} weapon {recoil}", aim, m => weapon(m, nation, recoil)) : hull;
    }

    public Thing Soldier(Role role, float x, float y, int heading, Nation nation, Stance stance = default) =>
        Unit($"{nation.Name} {role.Name} {stance}", x, y, heading, m => Models.Soldier.Build(m, nation, role, stance), GameCamera.PeoplePitch);

    /// Foam spreads from the bow along both sides and stays behind the stern, older and thinner.
    public Thing Ship(string name, float x, float y, int heading, float half, Action<Modeler> make)
    {
        var (sin, cos) = MathF.SinCos(GameCamera.YawOfHeading(heading) * MathF.PI / 180);
        Vector2 ahead = new(cos, sin), aside = new(-sin, cos);
        var wide = MathF.Min(0.75f, half * 0.45f);
        var look = 0;
        for (var back = half * 3.2f; back > 0; back -= 0.4f)
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                var at = new Vector2(x, y) + ahead * (half - back) + aside * side * wide * MathF.Min(1.5f, 0.25f + back * 0.45f);
                Mark("foam", back / half / 3.3f, at.X, at.Y, 0.55f + 0.2f * wide + 0.08f * (look % 3), look: look++ * 7 / 3);
            }
        return Unit(name, x, y, heading, make);
    }

    public void Plane(string name, Vector2 at, int heading, Action<Modeler> make, Vector2 toShadow, float size = 58)
    {
        var body = Once($"{name} {heading}", () => Page.Draw(make, size, LightRig.Mirrored, GameCamera.YawOfHeading(heading), shadow: false));
        var shadow = Once($"{name} shadow {heading}", () => Page.Draw(m => make(m.At(0, 0, 0.3f)), size * 0.86f, LightRig.Village, GameCamera.YawOfHeading(heading), flying: true));
        above.Insert(0, page => page.PutShadow(shadow, at.X + toShadow.X, at.Y + toShadow.Y));
        above.Add(page => page.PutBody(body, at.X, at.Y));
    }

    /// An effect stands at its place like any sprite; nearer moves it in front of what it would be hidden by.
    public void Effect(string name, float part, Vector2 at, float depth, float scale = 1, float turn = 0, float strength = 1)
    {
        var frame = Book(name).At(part);
        var size = scale * Scale / Book(name).PixelsPerUnit;
        upright.Add((depth, page => page.PutLayer(frame.Body, at.X, at.Y, size, turn, SKBlendMode.SrcOver, strength)));
        glows.Add(page => page.PutLayer(frame.Glow, at.X, at.Y, size, turn, SKBlendMode.Plus, strength));
    }

    public void Effect(string name, float part, float x, float y, float z = 0, float scale = 1, float nearer = 0.6f) =>
        Effect(name, part, ToScreen(x, y, z), x - y + nearer, scale);

    /// Marks on the ground may be turned over in both directions, so that neighbours differ.
    public void Mark(string name, float part, float x, float y, float scale = 1, float strength = 1, int look = 0)
    {
        var frame = Book(name).At(part);
        var (at, size) = (ground.ToScreen(x, y), scale * Scale / Book(name).PixelsPerUnit);
        marks.Add(page =>
        {
            page.Canvas.Save();
            page.Canvas.Translate(at.X, at.Y);
            page.Canvas.Scale((look & 1) == 0 ? 1 : -1, (look & 2) == 0 ? 1 : -1);
            page.PutLayer(frame.Body, 0, 0, size, 0, SKBlendMode.SrcOver, strength);
            page.Canvas.Restore();
        });
        glows.Add(page => page.PutLayer(frame.Glow, at.X, at.Y, size, 0, SKBlendMode.Plus, strength));
    }

    public void Sign(Action<Page> draw) => signs.Add(draw);

    /// The angle on the picture of something that heads one of 16 ways over the ground.
    public static float Angle(int heading)
    {
        var (sin, cos) = MathF.SinCos(heading * MathF.PI / 8);
        return MathF.Atan2(-cos * Flat, sin);
    }

    public void Tree(string kind, int look, float x, float y) => Still($"{kind}{look}", x, y, kind switch
    {
        "fir" => m => Nature.FirTree(m.At(0, 0, 0, look * 40, scale: 0.95f + look * 0.12f), look),
        "oak" => m => Nature.OakTree(m.At(0, 0, 0, look * 120, scale: 0.9f + look * 0.12f), look * 9),
        "poplar" => m => Nature.Poplar(m.At(0, 0, 0, scale: 0.9f + look * 0.1f), look),
        "palm" => m => Nature.Palm(m.At(0, 0, 0, look * 110), look + 4),
        "bush" => m => Nature.Bush(m, look),
        _ => m => Nature.Rocks(m.At(0, 0, 0, look * 70), look * 7 + 1),
    });

    public bool Near(float x, float y, float distance)
    {
        var at = ground.ToScreen(x, y);
        return places.Any(p => Vector2.Distance(p, at) < distance * Scale) || yards.Any(b => Vector2.Distance(b.At, at) < b.Clear * Scale);
    }

    public void Paint(string path, Action<SKCanvas>? onWater = null)
    {
        using var page = new Page(width, height, "#000000");
        ground.Paint(page.Picture);
        ground.Tufts(page.Canvas);
        onWater?.Invoke(page.Canvas);
        foreach (var draw in marks)
            draw(page);
        var cast = new ShadowLayer(width, height);
        foreach (var (sprite, at) in shadows)
            cast.Add(sprite, at.X, at.Y);
        cast.LayOn(page.Canvas);
        foreach (var (_, draw) in upright.OrderBy(u => u.Depth))
            draw(page);
        foreach (var draw in (List<Action<Page>>)[.. above, .. glows, .. signs])
            draw(page);
        page.Save(path);
    }

    Thing Stand(Thing thing)
    {
        places.Add(thing.At);
        upright.Add((thing.Depth, page => page.PutBody(thing.Sprite, thing.At.X, thing.At.Y, 1, thing.Flipped)));
        return thing;
    }

    Sprite Side(string name, int heading, Action<Modeler> make, float pitch)
    {
        var from = heading > 8 ? 16 - heading : heading;
        return Once($"{name} body {from}", () => Page.Draw(make, Scale, LightRig.Mirrored, GameCamera.YawOfHeading(from), shadow: false, pitch: pitch));
    }

    Sprite Once(string key, Func<Sprite> draw) => drawn.TryGetValue(key, out var sprite) ? sprite : drawn[key] = draw();

    Flipbook Book(string name) => books.TryGetValue(name, out var book) ? book : books[name] = Library.Make(name);
}
