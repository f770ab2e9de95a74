using System.Numerics;
using Foothold.GameServer;
using Foothold.Rules;
using Foothold.Stage;
using SkiaSharp;
using Game = Foothold.Client.Game;

namespace Foothold;

/// <summary>Shows one thing on its own: a template with sample data, everything a model does, a picture, or all sounds.</summary>
static class Preview
{
    const float CaptionHeight = 36;

    /// <summary>The part of its cell that the largest picture fills.</summary>
    const float FilledPart = 0.8f;
    const float PictureSize = 512;

    /// <summary>How long a new window's moving parts need to come to rest.</summary>
    static readonly TimeSpan settleTime = TimeSpan.FromSeconds(1);

    /// <summary>Saves a picture of the thing to a folder, and prints its path.</summary>
    public static void Shoot(Options options, string name, string folder)
    {
        // The language of a picture mustn't become the player's own
        var temporary = options.Data is null ? Directory.CreateTempSubdirectory("foothold-show-") : null;
        try
        {
            using var game = new HeadlessGame(options, Folders.Data(temporary?.FullName ?? options.Data));
            Open(game.World, name);
            while (game.Clock.Passed < settleTime)
                game.Frame();
            Console.WriteLine(game.Save(Path.Combine(folder, $"{name.Replace('/', '-')}.png")));
        }
        finally
        {
            temporary?.Delete(recursive: true);
        }
    }

    public static void Open(World world, string name)
    {
        Prepare(world);
        var canvas = new SceneObject("Exhibition").Add<Canvas>().Object;
        canvas.Tint(Theme.GrassLow);
        if (name == "sounds")
            SoundBoard.Lay(canvas);
        else if ((world.Templates.Find(name) ?? world.Templates.FindByName(name)) is { } template)
            Show(template, canvas);
        else if (Find(world.Sprites, name) is { Length: > 0 } clips)
            Show(clips, canvas);
        else if (Names(name).Where(HasPicture).ToArray() is { Length: > 0 } pictures)
            Show(pictures, canvas);
        else
            throw new StartupException(
                $"There is no template, model or picture called {name}. New templates have to be listed in their area's Screens.cs, such as VillageUiScreens.cs."
            );
    }

    /// <summary>Loads the game's data with a new player, so that windows have something to show.</summary>
    public static void Prepare(World world)
    {
        Game.Register(world);
        var settings = Path.Combine(Game.Content, "settings", "link.json");
        if (!File.Exists(settings))
            return;
        var link = LinkSettings.Read(settings);
        var shelf = new TableShelf(Path.Combine(Game.Content, "tables"), link.DataPassphrase);
        using var store = new PlayerStore(":memory:");
        var player = new Answer();
        Action<string, Exception?> report = static (what, cause) => Log.Error(what, cause);
        Player
            .Create(new(link, shelf, store, new(world.Data.Path, report), TimeProvider.System, 1, report), 1, "Harper", "U")
            .AddEverything(player);
        Game.Furnish(world, shelf, player.Data);
    }

    static void Show(Template template, SceneObject canvas)
    {
        var made = template.Make(canvas);
        if (made.Get<Box>() is null)
        {
            // The template is for an object on the ground, not for the interface
            canvas.DestroyNow();
            made = template.Make();
            new SceneObject("Camera")
            {
                LocalAngles = Camera.DefaultAngles,
                Position = Vector3.Transform(new(0, 0, -100), Angles.Turn(Camera.DefaultAngles)),
            }.Add<Camera>(camera => camera.Size = 5);
        }
        template.Sample?.Invoke(made);
    }

    static void Show(string[] pictures, SceneObject canvas)
    {
        var cell = Canvas.Design.X / pictures.Length;
        foreach (var (i, name) in pictures.Index())
        {
            canvas
                .Picture(name, PictureSize)
                .At(cell * i + (cell - PictureSize) / 2, (Canvas.Design.Y - PictureSize) / 2, PictureSize, PictureSize);
            canvas.Text(name, Theme.OnField(Theme.Tiny), Align.Center).At(cell * i, Canvas.Design.Y - CaptionHeight, cell, CaptionHeight);
        }
    }

    static void Show(SpriteClip[] clips, SceneObject canvas)
    {
        var columns = (int)MathF.Ceiling(MathF.Sqrt(clips.Length));
        var cell = Canvas.Design / new Vector2(columns, MathF.Ceiling(clips.Length / (float)columns));
        var reaches = clips.Select(clip => clip.Frames.SelectMany(Sides).Aggregate(SKRect.Union)).ToArray();
        var unit = FilledPart * reaches.Min(reach => MathF.Min(cell.X / reach.Width, (cell.Y - CaptionHeight) / reach.Height));
        for (var i = 0; i < clips.Length; i++)
        {
            var plinth = canvas.Group(clips[i].Name).At(cell.X * (i % columns), cell.Y * (i / columns), cell.X, cell.Y);
            plinth.Text(clips[i].Name, Theme.OnField(Theme.Tiny), Align.Center).At(0, cell.Y - CaptionHeight, cell.X, CaptionHeight);
            // The pictures are attached to the place where the thing stands
            var thing = plinth.Group("Picture").At(-reaches[i].MidX * unit, -reaches[i].MidY * unit, cell.X, cell.Y - CaptionHeight).Object;
            thing.Add<SpriteView>();
            thing.Add<ClipPlayer>().Play(clips[i]);
            thing.Add<Showcase>(showcase => showcase.UnitSize = unit);
            if (clips[i].Frames[0].Turns)
                thing.Add<Turntable>();
        }
    }

    /// <summary>Returns the area that a picture covers in each direction.</summary>
    static IEnumerable<SKRect> Sides(SpriteSet look)
    {
        for (var heading = 0; heading < (look.Turns ? 16 : 1); heading++)
            if ((look.At(heading, out var mirrored) ?? look.Glow?.At(heading, out mirrored))?.Reach is { } reach)
                yield return mirrored ? new(-reach.Right, reach.Top, -reach.Left, reach.Bottom) : reach;
    }

    /// <summary>
    /// Returns the possible names of a thing. In a nation's colours it exists once for each: "rifleman" is "u-rifleman" and
    /// "g-rifleman".
    /// </summary>
    static string[] Names(string name) => [name, $"u-{name}", $"g-{name}"];

    static bool HasPicture(string name) => Game.PictureFolders.Any(folder => File.Exists(Path.Combine(folder, $"{name}.png")));

    /// <summary>Finds the sprite or effect with this name, or all animations of a model with this name.</summary>
    static SpriteClip[] Find(SpriteBook sprites, string name)
    {
        var still = sprites
            .Sets.Where(look =>
                !look.Name.EndsWith("-shadow", StringComparison.Ordinal) && !look.Name.EndsWith("-glow", StringComparison.Ordinal)
            )
            .Select(look => new SpriteClip(look.Name, [look], 1));
        return
        [
            .. sprites
                .Clips.Concat(still)
                .Where(clip => Names(name).Any(one => clip.Name == one || clip.Name.StartsWith($"{one}-", StringComparison.Ordinal)))
                .OrderBy(clip => clip.Name, StringComparer.Ordinal),
        ];
    }

    sealed class Turntable : Component
    {
        const float HeadingsPerSecond = 4;
        const float First = 2;

        protected override void OnFrame() => Object.Require<SpriteView>().Heading = (int)(First + Clock.Time * HeadingsPerSecond) & 15;
    }
}
