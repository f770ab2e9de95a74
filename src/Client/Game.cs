using SkiaSharp;

namespace Foothold.Client;

/// <summary>The game as a whole: create a world, then start it here.</summary>
public static partial class Game
{
    sealed class GameState
    {
        public string? News;
    }

    public const string Name = "Foothold";
    public const string Version = "1.0";

    /// <summary>The folder with everything the workshop made.</summary>
    public static string Content { get; set; } = "";

    /// <summary>Where the interface's pictures are, apart from those drawn in code.</summary>
    public static string[] PictureFolders =>
        [.. ((string[])["icons", "paintings", "campaigns"]).Select(folder => Path.Combine(Content, folder))];

    /// <summary>Something the player has to know before signing in, as a key of the first texts.</summary>
    internal static ref string? News => ref World.Current.Of<GameState>().News;

    /// <param name="server">A game server started for this run; without one, the settings decide.</param>
    /// <param name="news">What its start-up has to tell the player, as a key of the first texts.</param>
    public static void Begin(World world, Uri? server = null, string? news = null)
    {
        News = news;
        Register(world);
        var link = LinkSettings.Read(Path.Combine(Content, "settings", "link.json"));
        if (server is not null)
            link = link.At(server);
        new SceneObject("Servers").Add<Talvo.ServerConfigure>(servers => servers.Take(link)).Object.Persist();
        var services = new SceneObject("Services");
        services.Persist();
        services.Add<WWWHelper>();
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
    /// <param name="player">What the server tells at a login.</param>
    public static void Furnish(World world, TableShelf shelf, Json player)
    {
        qz_bundlemanager.Take(shelf);
        var services = new SceneObject("Services");
        var user = services.Add<UserData>();
        user.SetData(player);
        user.SetmaxCapacity();
        services.Add<Res>().SetRes(user.MyResource());
        services.Add<ChatManager>();
        services.Add<qz_challengemanager>();
        VillageScene.Dress(world);
    }

    /// <summary>The emblem as the window's icon.</summary>
    public static SKImage Icon(int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        Recipes.Emblem(Nations.Ulmira).Paint(surface.Canvas, SKRect.Create(size, size).Inset(size * 0.04f));
        return surface.Snapshot();
    }

    /// <summary>All templates and scenes, so that each can be found by name.</summary>
    public static void Register(World world)
    {
        world.Interface.Pictures.Drawn = GameIcons.Find;
        world.Interface.SideColours = Nations.Ulmira;
        // The server waits neither in a battle nor for the report at its end
        world.RunsInBackground = () => WWWHelper.IsWaiting || UI_VillageMenu.instance.OrNull() is { IsTimeRunning: true };
        world.Scenes.Add("Intro", GameIntro.Build);
        world.Scenes.Add("Login", LoginMng.Build);
        world.Scenes.Add("NoneScene", () => { });
        FieldScene.Register(world);
        foreach (var template in Templates)
            world.Templates.Add(template);
    }

    /// <summary>Each area has its own list of windows, so a new one is registered next to its file.</summary>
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
            // What stands, moves and burns on a field. Buildings, units and ships are made from their tables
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
