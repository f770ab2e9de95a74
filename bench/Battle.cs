using Foothold.Stage;

namespace Foothold.Bench;

/// <summary>
/// A full battle of real scene objects: 80 buildings, 100 trees, 150 walking units, 30 fires, health bars and the interface.
/// </summary>
sealed class Battle : IDisposable
{
    static readonly string[] buildings =
    [
        "u-barracks-yard",
        "u-academy",
        "u-watchtower",
        "gold-mine",
        "iron-works",
        "gold-vault-5",
        "iron-yard-5",
        "u-barracks-yard-hurt",
        "gun-pit",
    ];
    static readonly string[] people = ["rifleman", "medic", "machine-gunner", "rocket-soldier"];
    static readonly string[] cars = ["light-tank", "heavy-tank", "scout-car", "half-track"];

    readonly World world = new();
    readonly Screen screen;
    readonly Camera camera;
    readonly Action<SKCanvas> draw;
    readonly Dice dice = new(5);
    SceneObject hud = null!;

    public Battle(string sprites, Screen screen)
    {
        this.screen = screen;
        draw = world.Draw;
        world.ScreenSize = new(screen.Width, screen.Height);
        world.Sprites = new(sprites, screen);
        world.Scenes.Add(
            "battle",
            Build,
            _ =>
                world.Sprites.Prepare([
                    .. buildings,
                    .. people.Select(p => $"g-{p}"),
                    .. cars.Select(c => $"u-{c}"),
                    .. people.Concat(cars).Select(p => $"{p}-shadow"),
                    "oak-0",
                    "oak-1",
                    "oak-2",
                    "fir-0",
                    "fir-1",
                    "fir-2",
                    "fire",
                    "smoke-column",
                ])
        );
        world.Scenes.Load("battle");
        var eye = new SceneObject("eye") { LocalAngles = Camera.DefaultAngles, LocalPosition = new(26, 0, 26) };
        eye.LocalPosition -= eye.Forward * 70;
        camera = eye.Add<Camera>();
    }

    public void Frame(float size)
    {
        camera.Size = size;
        world.Advance(1 / 30.0);
        screen.Draw(draw);
    }

    /// <summary>Adds a building whose picture hasn't been loaded.</summary>
    public void AddUnpreparedBuilding() => Stand("u-command-centre-4", 26, 26);

    void Build()
    {
        hud = new SceneObject("hud").Add<Canvas>().Object;
        new SceneObject("ground") { LocalPosition = new(26, 0, 26) }.Add<Ground>(ground => ground.Picture = new(Meadow()));
        for (var i = 0; i < 80; i++)
            ShowHealth(Stand(buildings[i % buildings.Length], 2 + i % 9 * 5.6f, 2 + i / 9 * 5.6f), 2.5f);
        for (var i = 0; i < 100; i++)
            Stand($"{(i % 2 == 0 ? "oak" : "fir")}-{i % 3}", dice.Between(-6f, 58f), dice.Between(-6f, 58f));
        for (var i = 0; i < 150; i++)
            Recruit(i);
        for (var i = 0; i < 30; i++)
        {
            var fire = new SceneObject("fire") { LocalPosition = new(5 + i % 6 * 8, 1, 5 + i / 6 * 8) };
            fire.Add<SpriteView>(view => view.Order = 200);
            fire.Add<ClipPlayer>().Play(world.Sprites.Clip(i % 2 == 0 ? "smoke-column" : "fire"));
        }
        var plates = new SceneObject("plates", hud);
        plates.Add<Box>().Fill();
        plates.Add<Plates>(p => p.Picture = Paint(screen.Width, screen.Height, Panels));
    }

    SceneObject Stand(string name, float x, float z)
    {
        var one = new SceneObject(name) { LocalPosition = new(x, 0, z) };
        one.Add<SpriteView>(view => view.Picture = world.Sprites[name]);
        return one;
    }

    void ShowHealth(SceneObject of, float height) =>
        hud.Health(0.7f)
            .Object.Add<Marker>(marker =>
            {
                marker.To = of;
                marker.Offset = new(0, height, 0);
            });

    void Recruit(int i)
    {
        var car = i % 4 == 0;
        var name = car ? cars[i / 4 % 4] : people[i % 4];
        var unit = new SceneObject(name) { LocalPosition = new(dice.Between(0f, 52f), 0, dice.Between(0f, 52f)) };
        var body = unit.Add<SpriteView>(view =>
        {
            view.Shadow = world.Sprites[$"{name}-shadow"];
            view.Heading = dice.Between(0, 16);
        });
        unit.Add<ClipPlayer>().Play(world.Sprites.Steps(car ? $"u-{name}-move" : $"g-{name}-walk", 10));
        ShowHealth(unit, 1.2f);
        unit.Add<Walker>();
        if (!car)
            return;
        var gun = new SceneObject("gun", unit);
        gun.Add<SpriteView>(view =>
        {
            view.Picture = world.Sprites[$"u-{name}-weapon-0"];
            view.Heading = body.Heading;
            view.Order = 1;
        });
        gun.Add<SocketAttachment>(attachment =>
        {
            attachment.To = body;
            attachment.Socket = "turret";
        });
    }

    sealed class Walker : Component
    {
        protected override void OnFrame()
        {
            var view = Get<SpriteView>()!;
            Object.LocalPosition += Headings.Direction(view.Heading) * World.Clock.FrameTime;
            var at = Object.LocalPosition;
            if (at.X is < 0 or > 52 || at.Z is < 0 or > 52)
                view.Heading = (view.Heading + 8) % 16;
        }
    }

    sealed class Plates : Graphic
    {
        public SKImage? Picture { get; set; }

        protected override void Paint(Painter painter, SKRect area) =>
            painter.Canvas.DrawImage(Picture, area, new SKSamplingOptions(SKFilterMode.Linear));
    }

    static SKImage Paint(int width, int height, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        paint(surface.Canvas);
        return surface.Snapshot();
    }

    static GroundPicture Meadow()
    {
        var picture = new SKBitmap(new SKImageInfo(4000, 2800));
        using var canvas = new SKCanvas(picture);
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(0.01f, 0.02f, 4, 3);
        using var grain = new SKPaint { Shader = noise };
        canvas.Clear(new SKColor(0x6b, 0x91, 0x42));
        canvas.DrawPaint(grain);
        canvas.DrawColor(new SKColor(0x86, 0xa9, 0x4e, 200));
        return new(picture, 32);
    }

    static void Panels(SKCanvas canvas)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 8);
        using var under = new SKPaint { Color = new SKColor(0, 0, 0, 120), MaskFilter = soft };
        using var face = new SKPaint { Color = new SKColor(0x2c, 0x3a, 0x46, 235), IsAntialias = true };
        foreach (
            var plate in (SKRect[])
                [
                    SKRect.Create(16, 16, 280, 70),
                    SKRect.Create(1024, 16, 240, 90),
                    SKRect.Create(236, 600, 584, 104),
                    SKRect.Create(340, 160, 600, 400),
                ]
        )
        {
            canvas.DrawRoundRect(plate, 10, 10, under);
            canvas.DrawRoundRect(plate, 10, 10, face);
        }
    }

    public void Dispose() => world.Dispose();
}
