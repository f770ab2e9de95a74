namespace Foothold.Client;

/// <summary>What the server says about the player, and how everybody hears of it who shows something of him.</summary>
public sealed partial class UserData
{
    /// <summary>Among the changes when a piece of equipment has come that the player didn't have before.</summary>
    public const string NewEquipment = "new_equipment";

    /// <summary>
    /// Something about the player is different: told once after each answer, and when the game has ended some work by itself. Windows
    /// and signs listen to it and show what is true now, so that nobody has to refresh them by name. The changes are sections of
    /// the tree ("user", "building"), and what else the answer had in it ("gift_count").
    /// </summary>
    public static event Action<IReadOnlySet<string>>? Merged
    {
        add => Session.Now.merged += value;
        remove => Session.Now.merged -= value;
    }

    /// <summary>Seconds. What seems to be older than that isn't late: somebody has set the server's clock back.</summary>
    internal const double LongestDelay = 60;

    /// <summary>When the server last told each section, or a record of it, by its own clock.</summary>
    internal readonly Dictionary<string, double> toldAt = [];

    /// <summary>Supplies that sales have brought, and when.</summary>
    internal readonly List<(double At, string Key, int Count)> sold = [];

    /// <summary>What a record is called in <see cref="toldAt"/>.</summary>
    internal static string NameOf(string section, params Json[] identity) =>
        $"{section} {string.Join(' ', identity.Select(key => key.Text))}";

    /// <summary>For what the game has worked out without an answer.</summary>
    internal static void Tell(params IEnumerable<string> changes) => Tell(changes.ToHashSet());

    static void Tell(IReadOnlySet<string> changes)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Session.Now.merged))
        {
            // A window that was closed in this very frame
            if (listener.Target is Component { IsDestroyed: true })
                continue;
            try
            {
                listener(changes);
            }
            catch (Exception e)
            {
                Log.Error($"{listener.Method.DeclaringType?.Name} could not follow an answer", e);
            }
        }
    }

    /// <param name="caller">The building whose action this is: a new record becomes its own.</param>
    public bool ResponseHandler(Json answer, Building? caller = null)
    {
        Log.Debug("ResponseHandler");
        data ??= Json.NewObject();
        Tell(new AnswerMerge(this, answer, caller).Run());
        return true;
    }
}
