using SkiaSharp;

namespace Foothold.Client;

/// <summary>The game as a whole: create a world, then start it here.</summary>
public static partial class Game
{
    sealed class GameState
    {
        public string Content = "";
        public string? News;
    }

    public const string Name = "Foothold";
    public const string Version = "1.0";

    /// <summary>The folder with everything that the workshop has made.</summary>
    public static ref string Content => ref World.Current.Of<GameState>().Content;

    /// <summary>The folders with the interface's pictures, apart from those drawn in code.</summary>
    public static string[] PictureFolders =>
        [.. ((string[])["icons", "paintings", "campaigns"]).Select(folder => Path.Combine(Content, folder))];

    /// <summary>A message that the player has to read before signing in, as a key of the first texts.</summary>
    internal static ref string? News => ref World.Current.Of<GameState>().News;

    /// <param name="link">The settings of a game server started for this run; without one, those in the file.</param>
    /// <param name="news">A message from the server's start for the player, as a key of the first texts.</param>
    public static void Begin(World world, LinkSettings? link = null, string? news = null)
    {
        News = news;
        Register(world);
        link ??= LinkSettings.Read(Path.Combine(Content, "settings", "link.json"));
        new SceneObject("Servers").Add<Talvo.ServerConfigure>(servers => servers.Take(link)).Object.Persist();
        var services = new SceneObject("Services");
        services.Persist();
        services.Add<WWWHelper>();
        services.Add<GameExit>();
        services.Add<qz_socialhandler>();
        services.Add<pell.SignInApple>();
        var sound = new SceneObject("AudioManager");
        sound.Persist();
        sound.Add<SoundMng>(sounds => sounds.Enabled = false);
        sound.Add<OptionMng>();
        world.Scenes.Failed += _ =>
            WWWHelper.instance.OrNull()?.ShowUntilConfirmed(Lang.GetSystem("sys_files_missing"), WWWHelper.SendToLoginScene);
        world.Scenes.Load("Intro");
    }

    /// <summary>Gives a world what a window needs to be shown on its own: texts, tables and a player.</summary>
    /// <param name="player">The server's answer to a login.</param>
    public static void Furnish(World world, TableShelf shelf, Json player)
    {
        qz_bundlemanager.ReadAll(shelf);
        var services = new SceneObject("Services");
        var user = services.Add<UserData>();
        user.SetData(player);
        user.SetmaxCapacity();
        services.Add<Res>().SetRes(user.MyResource());
        services.Add<ChatManager>();
        services.Add<qz_challengemanager>();
        VillageScene.Dress(world);
    }

    /// <summary>Paints the emblem as the window's icon.</summary>
    public static SKImage Icon(int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        Recipes.Emblem(Nations.Ulmira).Paint(surface.Canvas, SKRect.Create(size, size).Inset(size * 0.04f));
        return surface.Snapshot();
    }

    /// <summary>Registers all templates and scenes, so that each can be found by name.</summary>
    public static void Register(World world)
    {
        world.Interface.Pictures.Drawn = GameIcons.Find;
        world.Interface.SideColours = Nations.Ulmira;
        // The game also runs in the background while it waits for the server or a battle is timed, because the server doesn't
        // wait
        world.RunsInBackground = () =>
            WWWHelper.IsWaiting
            || UI_VillageMenu.instance.OrNull() is { IsTimeRunning: true }
            || World.The<GameExit>() is { IsLeaving: true };
        world.Scenes.Add("Intro", GameIntro.Build);
        world.Scenes.Add("Login", LoginMng.Build);
        world.Scenes.Add("NoneScene", () => { });
        FieldScene.Register(world);
        foreach (var template in Templates)
            world.Templates.Add(template);
    }

    /// <summary>
    /// The templates of all windows and of everything on a field. Each area has its own list of windows, so a new one is
    /// registered next to its file.
    /// </summary>
    static IEnumerable<Template> Templates =>
        [
            .. CommonScreens.Templates,
            .. AppScreens.Templates,
            .. VillageUiScreens.Templates,
            .. ProductionScreens.Templates,
            .. EquipmentScreens.Templates,
            .. BattleFlowScreens.Templates,
            .. SocialScreens.Templates,
            .. GoodsScreens.Templates,
            .. TutorialScreens.Templates,
            .. DeveloperScreens.Templates,
            // Things on a field. Buildings, units and ships are created from their tables
            SelectBottom.Rect,
            SelectBottom.Arrows,
            SelectBottom.Range,
            BuildingEditMode.Grid,
            BattleMarks.Selected,
            ParadeYard.Template,
            VillageLife.Engineer,
            .. Scaffolds.Templates,
            ResourceBox.Template,
            ResImage.Template,
            .. FieldEffects.Templates,
            .. WeaponModels.Templates,
            .. FleetModels.Templates,
        ];
}
