using Foothold.Client;
using Foothold.Client.Talvo;
using Foothold.Stage;

namespace Foothold.Tests;

/// <summary>The client's link and the real server, with one clock between them and nobody at the window.</summary>
sealed class Table : IDisposable
{
    readonly GameClock clock = new(new(2026, 3, 1, 12, 0, 0, TimeSpan.Zero));
    readonly HeadlessLoop loop;

    public Table()
    {
        Town = new(clock);
        World = new World(new Clock(clock));
        loop = new(World, clock);
        Game.Content = Town.Content;
        UserData.ResetQueue();
        (UserData.account_idx, UserData.user_idx, UserData.shard_no, UserData.shard_no_log) = (0, 0, 0, 0);
        _ = new SceneObject("Servers").Add<ServerConfigure>(one => one.Take(Town.Link));
        ServerConfigure.GAME_SERVER_HOST = Town.Server.Address.AbsoluteUri.TrimEnd('/');
        new SceneObject("Net").Add<WWWHelper>();
        User = new SceneObject("User").Add<UserData>();
        Bundles = new SceneObject("Bundle Manager").Add<qz_bundlemanager>();
        Installer = new SceneObject("Installer").Add<SpecDataInstaller>(one => one.m_zipFiles = ["tables.zip"]);
    }

    public Town Town { get; }
    public World World { get; }
    public UserData User { get; }
    public qz_bundlemanager Bundles { get; }
    public SpecDataInstaller Installer { get; }

    /// <summary>Plays until something is true, a minute of game time at most.</summary>
    public void Until(Func<bool> condition, string what, double seconds = 60)
    {
        for (var step = 0; step < seconds / Clock.Step; step++)
        {
            if (condition()) return;
            loop.Step();
        }
        throw new TimeoutException($"It never happened: {what}");
    }

    public void Play(double seconds)
    {
        for (var step = 0; step < seconds / Clock.Step; step++) loop.Step();
    }

    /// <summary>From nothing to a village, by the road that every login takes.</summary>
    public void Login(string nation = "U")
    {
        var there = false;
        Installer.DoInstall(null, () =>
            WWWHelper.Post2GameServer("/PatchInfo", [], answer =>
                Bundles.VerifyDownloadContents(answer.data["patchInfo"], null, null, _ =>
                    Bundles.LoadDefaultBundles(null, _ => { }, _ =>
                        WWWHelper.Post2GameServer("/User/Login", new()
                        {
                            ["platform_type"] = "AN", ["platform_user_id"] = World.Settings.DeviceId, ["game_nation"] = nation, ["nick"] = World.Settings.DeviceId[..8],
                        }, login => User.SetData(login.data, () => there = true), null, true, null, 0))), null, true, null, 0), null);
        Until(() => there, "the login");
    }

    public void Dispose()
    {
        World.Dispose();
        Town.Dispose();
    }
}
