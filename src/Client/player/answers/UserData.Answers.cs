namespace Foothold.Client;

/// <summary>What the server says about the player, and how everything that displays it is notified.</summary>
public sealed partial class UserData
{
    /// <summary>Reported among the changes when the player receives a new piece of equipment.</summary>
    public const string NewEquipment = "new_equipment";

    /// <summary>
    /// Raised when the player's data has changed: once after each answer, and when the game itself has completed some work.
    /// Windows and signs follow it with <see cref="Shown"/>, so nobody has to refresh them by name. The changes are sections of
    /// the tree ("user", "building") and anything else in the answer ("gift_count").
    /// </summary>
    internal static event Action<IReadOnlySet<string>>? Merged
    {
        add => Session.Now.Of<SessionState>().Merged += value;
        remove => Session.Now.Of<SessionState>().Merged -= value;
    }

    internal readonly AnswerOrder answerOrder = new();

    /// <summary>The supplies gained by sales, with the numbers of the answers.</summary>
    internal readonly List<(int Answer, string Key, int Count)> sales = [];

    /// <summary>For changes that the game works out without an answer.</summary>
    internal static void RaiseMerged(params IEnumerable<string> changes) => RaiseMerged(changes.ToHashSet());

    static void RaiseMerged(IReadOnlySet<string> changes)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Session.Now.Of<SessionState>().Merged))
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
                Log.Error($"{listener.Method.DeclaringType?.Name} failed to handle an answer", e);
            }
        }
    }

    /// <param name="caller">The building that asked: a new record is assigned to it.</param>
    public bool ResponseHandler(Json answer, Building? caller = null)
    {
        Log.Debug("ResponseHandler");
        data ??= Json.NewObject();
        RaiseMerged(new AnswerMerge(this, answer, caller).Run());
        return true;
    }
}
