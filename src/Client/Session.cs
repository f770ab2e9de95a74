using System.Runtime.CompilerServices;

namespace Foothold.Client;

/// <summary>
/// One player's time in the game, from the launch scene to the next one. It owns everything that the parts of the game know about
/// this player, so that nothing of it is left when another player signs in.
/// </summary>
sealed class Session : Belongings
{
    public static Session Now => Of(World.Current);

    /// <summary>The field on the screen.</summary>
    public Site Site = new();

    // Only this class sets it, so there is no need to check the type on each of the many accesses
    public static Session Of(World world) => Unsafe.As<Session>(world.Session ??= new Session());

    /// <summary>Starts a new session with new services.</summary>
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
