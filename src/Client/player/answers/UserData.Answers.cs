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
