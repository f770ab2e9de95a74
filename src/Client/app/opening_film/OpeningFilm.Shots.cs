namespace Foothold.Client;

/// <summary>The shots and sounds of the opening film. The subtitles' times are in content/texts/all/film.txt.</summary>
sealed partial class OpeningFilm
{
    static ForegroundMove FloatOnWaves(float time, float height = 0.006f) =>
        new(0, height * MathF.Sin(time * 1.7f), 0, 0.7f * MathF.Sin(time * 1.2f + 1));

    /// <summary>Moves a boat that floats for four seconds, then sinks.</summary>
    static ForegroundMove Sink(float time)
    {
        var afloat = FloatOnWaves(time, 0.004f);
        var sunk = Math.Clamp((time - 4) / 1.4f, 0, 1);
        return afloat with { Y = afloat.Y + 0.05f * sunk, Turn = afloat.Turn - 9 * sunk };
    }

    /// <summary>Smoke from a chimney. The time depends on the place, so that the chimneys don't smoke in step.</summary>
    static FilmEffect Smoke(float x, float y) => new(-9 * x, "chimney", x, y, 22);

    /// <summary>A shot from each heavy gun on the ships.</summary>
    static FilmEffect[] Salvo(float time) =>
        [
            new(time, "muzzle-cannon", 0.595f, 0.655f, 52, IsNear: true),
            new(time + 0.08f, "muzzle-cannon", 0.655f, 0.665f, 46, IsNear: true),
            new(time + 0.15f, "muzzle-cannon", 0.93f, 0.6f, 40),
        ];

    /// <summary>A hit on land, where the fire keeps burning.</summary>
    static FilmEffect[] Hit(float time, float x, float y, float size) =>
        [
            new(time + 0.35f, "smoke-column", x, y, size * 0.7f),
            new(time + 0.3f, "fire", x, y + 0.005f, size * 0.7f),
            new(time, "blast-large", x, y, size),
        ];

    /// <summary>Loads the battle's effects while the screen is still dark, because that takes one long frame.</summary>
    static FilmEffect[] Preload(params string[] clips) => [.. clips.Select(clip => new FilmEffect(Length, clip, 0.5f, 0.5f, 0))];

    static readonly FilmShot[] shots =
    [
        // The harbour town of Saltmere in the morning
        new("port-morning", 0, new(0, 0.4f, 0.5f, 0.92f), new(6.6f, 0.5f, 0.47f, 0.72f))
        {
            FadeFromBlack = 1.4f,
            MoveForeground = time => FloatOnWaves(time),
            Glitter = new(0, 0.76f, 1, 0.98f),
            Gulls = 6,
            Effects =
            [
                Smoke(0.205f, 0.474f),
                Smoke(0.382f, 0.437f),
                Smoke(0.466f, 0.359f),
                Smoke(0.663f, 0.517f),
                Smoke(0.312f, 0.517f),
                Smoke(0.561f, 0.291f),
            ],
        },
        // The strait between the two nations
        new("strait", 6.6f, new(6.6f, 0.5f, 0.55f, 0.98f), new(13.2f, 0.5f, 0.52f, 0.86f))
        {
            Dissolve = 0.7f,
            Glitter = new(0.25f, 0.5f, 0.75f, 0.95f),
            Gulls = 4,
        },
        // The same strait at night, while the lights on the other side go out
        new("strait-night", 12.1f, new(12.1f, 0.54f, 0.54f, 0.96f), new(18.3f, 0.45f, 0.56f, 0.8f))
        {
            Dissolve = 1,
            MoveForeground = time => new(0, 0.002f * MathF.Sin(time)),
            Later = "strait-dark",
            LaterTime = (15, 17.3f),
            Light = new(120, 130, 160),
            LightTime = (16.8f, 18.1f),
            Glitter = new(0, 0.7f, 1, 0.95f),
        },
        // Landing boats in the mist at dawn
        new("landing", 18.1f, new(18.1f, 0.4f, 0.55f, 0.88f), new(21.2f, 0.5f, 0.53f, 0.96f))
        {
            FadeFromBlack = 0.8f,
            MoveForeground = time => new(0.006f * time, 0.003f * MathF.Sin(time * 1.7f)),
            Mist = (0.62f, 0.5f),
            Glitter = new(0, 0.66f, 1, 0.98f),
            Effects = Preload("blast-large", "fire", "smoke-column", "muzzle-cannon", "splash"),
        },
        new("faces-boat", 20.9f, new(20.9f, 0.47f, 0.56f, 0.86f), new(24.2f, 0.5f, 0.6f, 0.7f))
        {
            Dissolve = 0.5f,
            MoveForeground = time => FloatOnWaves(time, 0.01f),
            Mist = (0.42f, 0.4f),
            Glitter = new(0, 0.45f, 1, 0.95f),
        },
        new("faces-beach", 24.1f, new(24.1f, 0.42f, 0.55f, 0.74f), new(26.6f, 0.55f, 0.55f, 0.74f)) { Mist = (0.4f, 0.25f) },
        // The bombardment: the first shot falls short, then all guns fire
        new("barrage", 26.4f, new(26.4f, 0.5f, 0.5f, 0.96f), new(31.9f, 0.54f, 0.47f, 0.84f))
        {
            MoveForeground = time => new(0.004f * time, 0.002f * MathF.Sin(time)),
            Glitter = new(0, 0.72f, 1, 0.98f),
            Shocks = [29.2f, 30, 30.9f],
            Effects =
            [
                new(27.5f, "muzzle-cannon", 0.59f, 0.66f, 34, IsNear: true),
                new(28.1f, "splash", 0.76f, 0.82f, 36),
                .. Salvo(29.2f),
                .. Salvo(30),
                .. Salvo(30.8f),
                .. Hit(29.4f, 0.62f, 0.47f, 44),
                .. Hit(29.65f, 0.37f, 0.49f, 34),
                .. Hit(29.95f, 0.81f, 0.47f, 46),
                .. Hit(30.25f, 0.14f, 0.47f, 38),
                .. Hit(30.5f, 0.5f, 0.5f, 36),
                .. Hit(30.8f, 0.7f, 0.45f, 56),
                .. Hit(31.1f, 0.27f, 0.48f, 44),
                .. Hit(31.3f, 0.9f, 0.48f, 40),
                new(29.8f, "splash", 0.74f, 0.86f, 44),
                new(30.2f, "splash", 0.22f, 0.9f, 52, IsNear: true),
                new(30.6f, "splash", 0.86f, 0.8f, 36),
                new(30.95f, "splash", 0.66f, 0.92f, 50, IsNear: true),
                new(31.2f, "splash", 0.4f, 0.93f, 52, IsNear: true),
            ],
        },
        // The old commander flies away at noon. In the evening, everyone who was asked to take over is still standing there
        new("aerodrome", 31.8f, new(31.8f, 0.42f, 0.46f, 0.98f), new(37.6f, 0.3f, 0.6f, 0.72f))
        {
            FadeFromBlack = 0.5f,
            MoveForeground = time => new(-0.02f * time - 0.035f * time * time, -0.015f * time * time, 0.11f * time * time),
            Light = new(200, 172, 186),
            LightTime = (34.2f, 35.6f),
        },
        new("faces-waiting", 37.5f, new(37.5f, 0.5f, 0.58f, 0.94f), new(39.9f, 0.5f, 0.6f, 0.82f)),
        // What the player has left: a headquarters, two mines, and a boat that sinks
        new(
            "islet",
            39.8f,
            new(39.8f, 0.33f, 0.68f, 0.56f),
            new(41.3f, 0.35f, 0.68f, 0.54f),
            new(42.2f, 0.62f, 0.68f, 0.5f),
            new(42.9f, 0.64f, 0.68f, 0.5f),
            new(43.4f, 0.75f, 0.79f, 0.5f),
            new(45.6f, 0.76f, 0.79f, 0.48f)
        )
        {
            Glitter = new(0, 0.4f, 1, 0.52f),
            Waterline = 0.985f,
            Nearness = 1,
            MoveForeground = Sink,
            Effects = [new(44, "splash", 0.73f, 0.95f, 16), new(44.5f, "splash", 0.88f, 0.95f, 14), new(45, "splash", 0.8f, 0.96f, 18)],
        },
        // What the player can achieve: a strong base, an army, and the way home
        new("stronghold", 45.5f, new(45.5f, 0.56f, 0.62f, 0.8f), new(47.3f, 0.6f, 0.45f, 0.76f))
        {
            MoveForeground = time => new(0.01f * time, 0.002f * MathF.Sin(time * 2)),
            Glitter = new(0, 0.86f, 1, 0.99f),
            Gulls = 3,
        },
        new("column", 47.1f, new(47.1f, 0.38f, 0.6f, 0.74f), new(48.7f, 0.42f, 0.6f, 0.66f))
        {
            MoveForeground = time => new(0.004f * time, 0.006f * time, 0.02f * time),
        },
        new("port-evening", 48.5f, new(48.5f, 0.36f, 0.58f, 0.84f), new(51.8f, 0.42f, 0.55f, 0.74f))
        {
            Dissolve = 0.5f,
            MoveForeground = time => new(0.008f * time, -0.004f * time + 0.002f * MathF.Sin(time * 2), -0.01f * time),
            Glitter = new(0, 0.76f, 1, 0.98f),
            Gulls = 4,
        },
        // Back to the player's small island
        new("islet", 51.7f, new(51.7f, 0.48f, 0.72f, 0.62f), new(55.4f, 0.5f, 0.57f, 1), new(61, 0.5f, 0.57f, 0.97f))
        {
            Dissolve = 0.8f,
            MoveForeground = time => FloatOnWaves(time, 0.003f),
            Waterline = 0.985f,
            Nearness = 1,
            Glitter = new(0, 0.4f, 1, 0.52f),
            Gulls = 3,
        },
    ];

    /// <summary>The film's sounds, in chronological order. A sound with an end time repeats until then.</summary>
    static readonly (float Time, string Sound, float Volume, float End)[] cues =
    [
        (0, "waves", 40, 26.4f),
        (1.2f, "gulls", 60, 0),
        (4.2f, "gulls", 45, 0),
        (6.3f, "ship-bell", 70, 0),
        (8.6f, "gulls", 50, 0),
        (12.4f, "wind", 35, 18.4f),
        (18.4f, "boat-engine", 40, 24),
        (27.5f, "cannon-heavy", 55, 0),
        (28.1f, "splash", 70, 0),
        (29.2f, "cannon-heavy", 100, 0),
        (29.45f, "explosion-large", 100, 0),
        (29.7f, "explosion-medium", 80, 0),
        (30, "explosion-large", 90, 0),
        (30.1f, "cannon-heavy", 90, 0),
        (30.35f, "explosion-medium", 80, 0),
        (30.9f, "explosion-huge", 90, 0),
        (31.1f, "explosion-far", 90, 0),
        (31.9f, "plane-pass", 90, 0),
        (34.6f, "wind", 35, 37.5f),
        (37.7f, "boots", 80, 0),
        (39.8f, "waves", 45, 45.5f),
        (44, "splash", 80, 0),
        (44.5f, "splash", 60, 0),
        (45, "splash", 70, 0),
        (45.5f, "gulls", 50, 0),
        (47.1f, "tank", 55, 48.5f),
        (48.6f, "waves", 45, 61),
        (49.2f, "ship-bell", 80, 0),
        (50.4f, "gulls", 50, 0),
        (53, "gulls", 45, 0),
        (57, "gulls", 40, 0),
    ];
}
