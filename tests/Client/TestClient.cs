using System.Numerics;
using Foothold.Client;
using Foothold.Client.Talvo;
using Foothold.Rules;
using Foothold.Stage;

// With more games at once, they would only wait for memory
[assembly: Xunit.v3.Parallelization(MaxThreads = 4)]

namespace Foothold.Tests;

/// <summary>The client without a window, connected to the real server. Both use the same clock.</summary>
sealed class TestClient : IDisposable
{
    readonly ManualClock clock = new(new(2026, 3, 1, 12, 0, 0, TimeSpan.Zero));
    readonly HeadlessLoop loop;

    /// <param name="tables">The folder with the server's tables, if not the usual one.</param>
    public TestClient(string? tables = null)
    {
        Log.Output = new TestLog();
        Server = new(clock, tables);
        World = new World(new Clock(clock)) { Sprites = new(Path.Combine(TestServer.Content, "sprites")) };
        Game.Content = TestServer.Content;
        World.Sounds.Open(Path.Combine(TestServer.Content, "sounds"));
        World.Interface.Pictures.Folders = Game.PictureFolders;
        loop = new(World, clock, connection => Server.Host.Chat.IsInSync(connection.Id, connection.Count.Sent, connection.Count.Received));
        Game.Register(World);
        FirstTexts.Read();
        Serve<ServerConfigure>(one => one.Take(TestServer.Link));
        Connect();
        Serve<WWWHelper>();
        Serve<ChatManager>();
        User = Serve<UserData>();
        Bundles = Serve<qz_bundlemanager>();
        Installer = Serve<SpecDataInstaller>(one => one.m_zipFiles = ["tables.zip"]);
        Log.Written += OnWritten;
    }

    /// <summary>Raised for each line that this game logs, not for those of other tests that are running at the same time.</summary>
    public event Action<LogLevel, string>? Logged;

    void OnWritten(LogLevel level, string line)
    {
        if (World.Here == World)
            Logged?.Invoke(level, line);
    }

    /// <summary>Adds a service that outlives all scenes, as in the game.</summary>
    static T Serve<T>(Action<T>? set = null)
        where T : Component, new()
    {
        var service = new SceneObject(typeof(T).Name).Add(set);
        service.Object.Persist();
        return service;
    }

    public TestServer Server { get; }
    public World World { get; }
    public UserData User { get; }
    public qz_bundlemanager Bundles { get; }
    public SpecDataInstaller Installer { get; }

    /// <summary>Sets the server's address. Call this again after the server has restarted at another port.</summary>
    public void Connect()
    {
        var address = Server.Host.Address.AbsoluteUri.TrimEnd('/');
        ServerConfigure.ServerInfo = ServerConfigure.ServerInfo with { m_gameServerHost = address, m_chatServerHost = address };
    }

    /// <summary>Plays until the condition is true, for a minute of game time at most.</summary>
    public void Until(Func<bool> condition, string what, double seconds = 60)
    {
        for (var step = 0; step < seconds / Clock.Step; step++)
        {
            if (condition())
                return;
            loop.Step();
        }
        throw new TimeoutException($"It never happened: {what}");
    }

    public void Play(double seconds)
    {
        for (var step = 0; step < seconds / Clock.Step; step++)
            loop.Step();
    }

    /// <summary>Goes through the whole login, from nothing to a village.</summary>
    /// <param name="isNew">Whether this is a new player, with the tutorial still to come.</param>
    public void Login(string nation = "U", bool isNew = false)
    {
        var there = false;
        BeginLogin(nation, () => there = true, isNew);
        Until(() => there, "the login");
    }

    /// <summary>Logs in, and continues until the player can act in the village.</summary>
    public void EnterVillage(string nation = "U", bool isNew = false)
    {
        Login(nation, isNew);
        World.Scenes.Load("Default");
        Until(() => VillageMain.isReadyToPlay, "the village");
    }

    /// <summary>Whether the middle of a building is on the screen, and not behind the interface.</summary>
    public bool IsInView(Building building)
    {
        var view = VillageCamera.instance!;
        var at = view.villViewCamera.ToScreen(building.Object.Position + building.Middle);
        return at == Vector2.Clamp(at, Vector2.Zero, World.ScreenSize) && !view.IsPointerOverUIObject(at);
    }

    /// <summary>The server's data about the player.</summary>
    public GameServer.Player Player => Server.Host.Game.Players.Find(UserData.account_idx)!;

    public void BeginLogin(string nation, UserData.SettingComplete there, bool isNew = false)
    {
        Installer.DoInstall(
            null,
            () =>
                WWWHelper.Post2GameServer(
                    "/PatchInfo",
                    new(),
                    answer =>
                        Bundles.VerifyDownloadContents(
                            answer.data["patchInfo"],
                            null,
                            null,
                            _ =>
                                Bundles.LoadDefaultBundles(
                                    null,
                                    _ => { },
                                    _ =>
                                        WWWHelper.Post2GameServer(
                                            "/User/Login",
                                            new()
                                            {
                                                ["platform_type"] = "AN",
                                                ["platform_user_id"] = World.Settings.DeviceId,
                                                ["game_nation"] = nation,
                                                Nick = World.Settings.DeviceId[..8],
                                            },
                                            login => User.SetData(login.data, isNew ? there : () => SkipTutorial(there))
                                        )
                                )
                        )
                ),
            null
        );
    }

    /// <summary>Marks the tutorial as skipped: in most tests the player already knows the game.</summary>
    static void SkipTutorial(UserData.SettingComplete then) =>
        WWWHelper.Post2GameServer("/User/Tutorial", new() { ["tutorial"] = "END_skip" }, _ => then());

    public void Dispose()
    {
        Log.Written -= OnWritten;
        World.Dispose();
        Server.Dispose();
    }
}
