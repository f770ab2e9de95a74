using System.Runtime.CompilerServices;

namespace Foothold.Client;

/// <summary>
/// One player's time in the game, from the launch scene to the next one. It owns what each part of the game knows about this player, so
/// the next one to sign in starts with a clean slate.
/// </summary>
sealed class Session : Belongings
{
    public static Session Now => Of(World.Current);

    /// <summary>The field on the screen.</summary>
    public Site Site = new();

    public static Session Of(World world) => Unsafe.As<Session>(world.Session ??= new Session());

    /// <summary>The services of the last session go with it.</summary>
    public static void Begin()
    {
        World.Current.Find("/Player")?.DestroyNow();
        World.Current.Session = null;
        var services = new SceneObject("Player");
        services.Persist();
        services.Add<ChatManager>();
        services.Add<qz_challengemanager>();
        services.Add<UserData>();
    }
}
