using SkiaSharp;

namespace Foothold.Client;

/// <summary>The harbour: a patrol boat, surf, gulls and the sounds of the sea.</summary>
static partial class VillageLife
{
    const int Gulls = 5;
    const float GullSpeed = 3.4f;
    const float GullHeight = 4.5f;

    // Between these two x, the water's edge is under the stones of the quay
    const float QuayStart = 8;
    const float QuayEnd = 50;

    static void BuildHarbour(SceneObject life, SceneObject map, Landscape land)
    {
        AddBoat(new("Patrol boat", life), life, land.Route("boat"));
        var shore = land.Route("shore-0");
        AddSurf(new("Surf", life), [.. shore.TakeWhile(at => at.X < QuayStart)], 3);
        AddSurf(new("Surf beyond the quay", life), [.. shore.SkipWhile(at => at.X < QuayEnd)], 3);
        Vector3[] jetties = [.. map.Child("Plants")!.Children.Where(plant => plant.Name == "jetty").Select(jetty => jetty.Position)];
        AddSurf(new("Jetties", life), jetties, 2);
        if (land.Route("gulls") is { Length: > 1 } round)
            for (var i = 0; i < Gulls; i++)
                AddGull(new($"Gull {i + 1}", life), round, i);
        AddAmbientSound(life, "ambience.sea", new(-13, 0, 20), 0.7f);
        AddAmbientSound(life, "ambience.sea", new(28, 0, -28), 0.7f);
        AddAmbientSound(life, "ambience.gulls", new(34, 0, -26), 0.6f);
        AddAmbientSound(life, "ambience.land", new(40, 0, 40), 0.9f);
        AddAmbientSound(life, "ambience.wind", new(-20, 0, 45), 0.5f);
    }

    static void AddBoat(SceneObject boat, SceneObject life, Vector3[] way)
    {
        if (way.Length == 0)
            return;
        var still = Sprites[$"{Side}-patrol-boat"];
        AddFigure(boat, new(Figure.Walk, [still], 1), still, "patrol-boat-shadow");
        boat.Require<SpriteView>().Heading = Headings.Of(way[1] - way[0]);
        AddWake(boat);
        boat.Add<SoundSource>(source => source.IsPositional = true);
        boat.Add<SoundCtr>();
        var sounds = boat.Add<Bg_Ship>(ship =>
        {
            ship.takeoffSnd = boat.World.Sounds.FindAny("ambience.boat");
            ship.readySnd = boat.World.Sounds.FindAny("move.craft");
        });
        var moored = new SceneObject("Moored", boat);
        boat.Add<Traveller>(traveller =>
        {
            traveller.way = way;
            traveller.speed = 2.6f;
            traveller.stay = new(8, 20);
            traveller.away = new(15, 40);
            traveller.atHome = moored;
            traveller.sounds = sounds;
        });
        AddBerth(new("Berth", life) { Position = way[0] }, moored);
    }

    static void AddWake(SceneObject boat) =>
        new SceneObject("Wake", boat).Add<Particles>(foam =>
        {
            foam.Clip = Sprites.Clip("foam");
            foam.RatePerUnit = 2.2f;
            foam.Loops = true;
            foam.Life = new(1.8f, 2.6f);
            foam.Size = new(0.5f, 0.8f);
            foam.Radius = 0.25f;
            foam.Growth = 1.6f;
            foam.FadeOut = 0.5f;
            foam.Varies = true;
            foam.Tier = Tier.Ground;
        });

    /// <summary>Adds buoys that keep the boat's place in the basin free while it is away.</summary>
    /// <param name="moored">Active while the boat is there.</param>
    static void AddBerth(SceneObject berth, SceneObject moored)
    {
        berth.Add<GroundMark>(mark =>
        {
            mark.Shape = Buoys(0.95f, 2.3f);
            mark.Fill = Theme.BadOnDark;
            mark.Line = SKColors.White;
            mark.Width = 0.07f;
        });
        berth.Add<Bg_Countdown>(countdown =>
        {
            countdown.landingObj = moored;
            countdown.boundObj = berth;
        });
    }

    static SKPath Buoys(float x, float z) =>
        Shapes.Build(path =>
        {
            foreach (var (side, end) in ((float, float)[])[(-x, -z), (x, -z), (x, z), (-x, z)])
                path.AddCircle(side, end, 0.15f);
        });

    static void AddSurf(SceneObject one, Vector3[] along, float perSecond)
    {
        one.Add<Particles>(foam =>
        {
            foam.Clip = Sprites.Clip("foam");
            foam.Life = new(2, 3.2f);
            foam.Size = new(0.6f, 1.1f);
            foam.FadeIn = 0.3f;
            foam.FadeOut = 0.4f;
            foam.Varies = true;
            foam.Tier = Tier.Ground;
            foam.Colour = SKColors.White.Fade(0.75f);
            foam.PlaysByItself = false;
        });
        one.Add<Surf>(surf =>
        {
            surf.line = along;
            surf.rate = perSecond;
        });
    }

    /// <summary>Adds a gull. All gulls fly the same round, each with its own offset.</summary>
    static void AddGull(SceneObject gull, Vector3[] round, int number)
    {
        var dice = gull.World.CosmeticDice;
        var height = new Vector3(0, GullHeight + number * 0.5f, 0);
        Vector3 aside = new(dice.Between(-4f, 4f), 0, dice.Between(-4f, 4f));
        Vector3[] way = [.. round.Select(at => at + aside + height)];
        gull.Position = way[0];
        gull.Add<SpriteView>(view =>
        {
            view.Shadow = Sprites["gull-shadow"];
            view.Tier = Tier.Flying;
        });
        var player = gull.Add<ClipPlayer>();
        var beat = Sprites.Steps("gull-fly", dice.Between(7f, 9f));
        player.Add(Figure.Walk, beat);
        player.Add(Figure.Rest, beat);
        gull.Add<Figure>();
        var seconds = Traveller.LengthOf(way) / GullSpeed;
        gull.World.Tweens.Along(gull, way.AsSpan(1), seconds, Ease.Linear).After(number * 4).Repeat(Loop.Restart);
    }

    static void AddAmbientSound(SceneObject life, string name, Vector3 position, float volume)
    {
        if (life.World.Sounds.FindAny(name) is not { } sound)
            return;
        var from = new SceneObject(name, life) { Position = position };
        from.Add<SoundSource>(source => source.IsPositional = true);
        from.Add<SoundCtr>(ambience =>
        {
            ambience.sound = sound;
            ambience.volume = volume;
        });
    }
}
