using SkiaSharp;

namespace Foothold.Client;

/// <summary>Water, and what lives on it and above it.</summary>
static partial class VillageLife
{
    const int Gulls = 5;
    const float GullSpeed = 3.4f, GullHeight = 4.5f;

    static void BuildHarbour(SceneObject life, SceneObject map, Landscape land)
    {
        AddBoat(new("Patrol boat", life), life, land.Way("boat"));
        AddSurf(new("Surf", life), land.Way("shore-0"), 6);
        Vector3[] jetties = [.. map.Child("Plants")!.Children.Where(plant => plant.Name == "jetty").Select(jetty => jetty.Position)];
        AddSurf(new("Jetties", life), jetties, 2);
        if (land.Way("gulls") is { Length: > 1 } round)
            for (var i = 0; i < Gulls; i++) AddGull(new($"Gull {i + 1}", life), round, i);
        AddMurmur(life, "ambience.sea", new(-13, 0, 20), 0.7f);
        AddMurmur(life, "ambience.sea", new(28, 0, -28), 0.7f);
        AddMurmur(life, "ambience.gulls", new(34, 0, -26), 0.6f);
        AddMurmur(life, "ambience.land", new(40, 0, 40), 0.9f);
        AddMurmur(life, "ambience.wind", new(-20, 0, 45), 0.5f);
    }

    static void AddBoat(SceneObject boat, SceneObject life, Vector3[] way)
    {
        if (way.Length == 0) return;
        var still = Sprites[$"{Side}-patrol-boat"];
        AddFigure(boat, new(Figure.Walk, [still], 1), still, "patrol-boat-shadow");
        boat.Need<SpriteView>().Heading = Headings.Of(way[1] - way[0]);
        new SceneObject("Wake", boat).Add<Particles>(foam =>
            (foam.Clip, foam.RatePerUnit, foam.Loops, foam.Life, foam.Size, foam.Radius, foam.Growth, foam.FadeOut, foam.Varies, foam.Tier) = (Sprites.Clip("foam"), 2.2f, true, new(1.8f, 2.6f), new(0.5f, 0.8f), 0.25f, 1.6f, 0.5f, true, Tier.Ground));
        boat.Add<SoundSource>(source => source.IsPositional = true);
        boat.Add<SoundCtr>();
        var sounds = boat.Add<Bg_Ship>(ship => (ship.takeoffSnd, ship.readySnd) = (boat.World.Sounds.FindAny("ambience.boat"), boat.World.Sounds.FindAny("move.craft")));
        var moored = new SceneObject("Moored", boat);
        boat.Add<Traveller>(crew => (crew.way, crew.speed, crew.stay, crew.away, crew.atHome, crew.sounds) = (way, 2.6f, new(8, 20), new(15, 40), moored, sounds));
        // Buoys keep its place in the basin free for it
        var berth = new SceneObject("Berth", life) { Position = way[0] };
        berth.Add<GroundMark>(mark => (mark.Shape, mark.Fill, mark.Line, mark.Width) = (Buoys(0.95f, 2.3f), Look.BadOnDark, SKColors.White, 0.07f));
        berth.Add<Bg_Countdown>(keeper => (keeper.landingObj, keeper.boundObj) = (moored, berth));
    }

    static SKPath Buoys(float x, float z) => GroundMark.Draw(path =>
    {
        foreach (var (side, end) in ((float, float)[])[(-x, -z), (x, -z), (x, z), (-x, z)]) path.AddCircle(side, end, 0.15f);
    });

    static void AddSurf(SceneObject one, Vector3[] along, float perSecond)
    {
        one.Add<Particles>(foam => (foam.Clip, foam.Life, foam.Size, foam.FadeIn, foam.FadeOut, foam.Varies, foam.Tier, foam.Colour, foam.PlaysByItself) =
            (Sprites.Clip("foam"), new(2, 3.2f), new(0.6f, 1.1f), 0.3f, 0.4f, true, Tier.Ground, SKColors.White.Fade(0.75f), false));
        one.Add<Surf>(surf => (surf.line, surf.rate) = (along, perSecond));
    }

    /// <summary>All fly the same round, each at its own place beside it.</summary>
    static void AddGull(SceneObject leader, Vector3[] round, int number)
    {
        var (dice, height) = (leader.World.Effects, new Vector3(0, GullHeight + number * 0.5f, 0));
        Vector3 aside = new(dice.Between(-4f, 4f), 0, dice.Between(-4f, 4f));
        Vector3[] way = [.. round.Select(at => at + aside + height)];
        leader.Position = way[0];
        leader.Add<SpriteView>(view => (view.Shadow, view.Tier) = (Sprites["gull-shadow"], Tier.Flying));
        var player = leader.Add<ClipPlayer>();
        var beat = Sprites.Steps("gull-fly", dice.Between(7f, 9f));
        player.Add(Figure.Walk, beat);
        player.Add(Figure.Rest, beat);
        leader.Add<Figure>();
        var length = Enumerable.Range(1, way.Length - 1).Sum(i => Vector3.Distance(way[i - 1], way[i]));
        leader.World.Tweens.Along(leader, way.AsSpan(1), length / GullSpeed, Ease.Linear).After(number * 4).Repeat(Loop.Restart);
    }

    static void AddMurmur(SceneObject life, string name, Vector3 place, float volume)
    {
        if (life.World.Sounds.FindAny(name) is not { } sound) return;
        var from = new SceneObject(name, life) { Position = place };
        from.Add<SoundSource>(source => source.IsPositional = true);
        from.Add<SoundCtr>(murmur => (murmur.sound, murmur.volume) = (sound, volume));
    }
}
