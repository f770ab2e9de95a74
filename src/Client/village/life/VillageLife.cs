using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// Everything that moves in an undisturbed village. It only exists at home, is only for show, and never affects the game.
/// </summary>
static partial class VillageLife
{
    const float StepsPerSecond = 8;
    const float WheelsPerSecond = 12;

    /// <summary>
    /// The path and the soldiers of each patrol. The first three streets are in the area where the player builds.
    /// </summary>
    static readonly (string Way, string[] People)[] patrols =
    [
        ("street-0", ["rifleman", "rifleman", "machine-gunner"]),
        ("street-1", ["rifleman", "medic"]),
        ("street-2", ["grenadier", "rifleman", "rifleman"]),
        ("beach", ["rifleman", "rifleman"]),
        ("quay", ["rifleman", "grenadier"]),
    ];

    static readonly Vector3 north = Vector3.UnitX;
    static readonly Vector3 east = -Vector3.UnitZ;

    /// <summary>The engineer's round on the quay, from one heap of cargo to the next.</summary>
    static readonly Vector3[] errands =
    [
        new(13.6f, 0, -20.4f),
        new(21.2f, 0, -20.4f),
        new(21.2f, 0, -18.2f),
        new(25, 0, -18.2f),
        new(21.2f, 0, -18.2f),
        new(21.2f, 0, -20.4f),
    ];

    /// <summary>An engineer. Shown alone, it can be steered with the arrow keys.</summary>
    public static readonly Template Engineer = new("Scenery/Engineer", root => AddWorker(root))
    {
        Sample = root => root.Add<Bg_EngineerControl>(),
    };

    static SpriteBook Sprites => World.Current.Sprites;
    static string Side => FieldScene.Side.ToLowerInvariant();

    /// <summary>The pictures of everything that will be visible, so that they are loaded with the field.</summary>
    public static IEnumerable<string> Pictures =>
        patrols
            .SelectMany(patrol => patrol.People)
            .Append("engineer")
            .Distinct()
            .SelectMany(PicturesOf)
            .Concat(["engineer-fire-0", "engineer-fire-1", "engineer-fire-2"])
            .Append("truck")
            .Append("patrol-boat")
            .Append("balloon")
            .Append("colours")
            .Select(name => $"{Side}-{name}")
            .Concat([
                "soldier-shadow",
                "truck-shadow",
                "patrol-boat-shadow",
                "balloon-shadow",
                "yard-squad",
                "gull",
                "gull-shadow",
                "flagpole",
                "foam",
                "dust",
                "chimney",
                "hit-metal",
            ]);

    /// <summary>Returns a soldier's pictures: only walking and resting, because nobody shoots or dies here.</summary>
    static IEnumerable<string> PicturesOf(string who) =>
        Enumerable.Range(0, 6).Select(pace => $"{who}-walk-{pace}").Append($"{who}-idle-0");

    public static void Build(SceneObject map, Landscape land)
    {
        var life = new SceneObject("AmbienceObject", map) { Layer = Layers.Sprite };
        foreach (var (way, people) in patrols)
        {
            var squad = new SceneObject(way, life);
            foreach (var who in people)
                AddPerson(new(who, squad), who).Object.Add<Bg_Patrol>();
            squad.Add<StreetPatrol>(patrol => patrol.street = land.Route(way));
        }
        var engineer = Engineer.Make(life);
        engineer.Add<Bg_EngineerState>();
        engineer.Add<Errands>(work => work.places = errands);
        AddTruck(new("Truck", life), land.Route("truck"));
        BuildHarbour(life, map, land);
        BuildSky(life, land);
        AddBorder(new("Border", life));
    }

    static Figure AddPerson(SceneObject one, string who) =>
        AddFigure(one, Sprites.Steps($"{Side}-{who}-walk", StepsPerSecond), Sprites[$"{Side}-{who}-idle-0"], "soldier-shadow");

    static Figure AddFigure(SceneObject one, SpriteClip walk, SpriteSet rest, string shadow)
    {
        one.Add<SpriteView>(view =>
        {
            view.Picture = rest;
            view.Shadow = Sprites[shadow];
        });
        var player = one.Add<ClipPlayer>();
        player.Add(Figure.Walk, walk);
        player.Add(Figure.Rest, new(Figure.Rest, [rest], 1));
        return one.Add<Figure>();
    }

    /// <summary>Adds an engineer who can work in every direction. Each blow raises dust and sparks.</summary>
    public static ClipPlayer AddWorker(SceneObject one)
    {
        AddPerson(one, "engineer");
        var player = one.Require<ClipPlayer>();
        var view = one.Require<SpriteView>();
        var art = one.Add<ArtEffect>(art =>
        {
            art.punchEff = Puff(one, "Dust", "dust", 0.5f, 0);
            art.hotEff = Puff(one, "Sparks", "hit-metal", 0.45f, 0.45f);
        });
        AddWork("Ani_Engineer_Work00", north);
        AddWork("Ani_Engineer_Work01", east);
        AddWork("Ani_Engineer_Work02", -north);
        AddWork("Ani_Engineer_Work03", -east);
        return player;

        void AddWork(string name, Vector3 side) =>
            player
                .Add(name, Sprites.Steps($"{Side}-engineer-fire", 3))
                .Call(0, () => view.Heading = Headings.Of(side))
                .Call(1, art.heatOn)
                .Call(2, art.dustOn);
    }

    static Particles Puff(SceneObject one, string name, string clip, float size, float height) =>
        new SceneObject(name, one) { LocalPosition = new(0, height, 0) }.Add<Particles>(puff =>
        {
            puff.Clip = Sprites.Clip(clip);
            puff.Burst = 1;
            puff.Seconds = 0.1f;
            puff.Life = new(0.5f, 0.8f);
            puff.Size = size;
            puff.Radius = 0.25f;
            puff.Order = 10;
            puff.PlaysByItself = false;
        });

    static void AddTruck(SceneObject truck, Vector3[] way)
    {
        AddFigure(truck, Sprites.Steps($"{Side}-truck-move", WheelsPerSecond), Sprites[$"{Side}-truck-move-0"], "truck-shadow");
        truck.Add<Particles>(dust =>
        {
            dust.Clip = Sprites.Clip("dust");
            dust.RatePerUnit = 0.8f;
            dust.Loops = true;
            dust.Life = new(0.7f, 1.2f);
            dust.Size = new(0.7f, 1.1f);
            dust.Radius = 0.3f;
            dust.FadeIn = 0.2f;
            dust.FadeOut = 0.5f;
            dust.Colour = SKColors.White.Fade(0.55f);
            dust.Order = -60;
        });
        truck.Add<Traveller>(driver =>
        {
            driver.way = way;
            driver.speed = 3.2f;
            driver.stay = new(5, 20);
            driver.away = new(12, 25);
        });
    }

    /// <summary>Adds the border of the field, which is shown while the player is looking for a place to build.</summary>
    static void AddBorder(SceneObject one)
    {
        one.Position = new Vector3(TFGrid.mapWidth - 1, 0, TFGrid.mapHeight - 1) / 2;
        one.Add<GroundMark>(mark =>
        {
            mark.Shape = GroundMark.Box(TFGrid.mapWidth + 0.5f, TFGrid.mapHeight + 0.5f);
            mark.Line = new SKColor(0x2f, 0x4f, 0x22, 150);
            mark.Width = 0.5f;
        });
        one.Add<Bg_TreeBoundary>(border => border.boundaryObj = one);
    }
}
