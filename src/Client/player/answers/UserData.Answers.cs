namespace Foothold.Client;

/// <summary>Merges the server's answers into the player's data, and notifies everything that displays it.</summary>
public sealed partial class UserData
{
    /// <summary>The name of the change when the player receives a new piece of equipment.</summary>
    public const string NewEquipment = "new_equipment";

    /// <summary>
    /// Raised when the player's data has changed: once after each answer, and when the game itself has completed some work. Windows
    /// and signs follow it with <see cref="Shown"/>, so the code that makes a change needn't know them. The changes are sections of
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

    /// <summary>How much gold, iron, gas, titanium and gems the last answer has brought.</summary>
    internal int[] gained = [];

    /// <summary>Reports changes that the game has made without an answer.</summary>
    internal static void RaiseMerged(params IEnumerable<string> changes) => RaiseMerged(changes.ToHashSet());

    static void RaiseMerged(IReadOnlySet<string> changes)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Session.Now.Of<SessionState>().Merged))
        {
            // The listener's window may have been closed in this very frame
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

    /// <param name="caller">The building whose order was answered: a new record is assigned to it.</param>
    public bool ResponseHandler(Json answer, Building? caller = null)
    {
        Log.Debug("ResponseHandler");
        data ??= Json.NewObject();
        var before = MyResource();
        RaiseMerged(new AnswerMerge(this, answer, caller).Run());
        gained = [.. MyResource().Zip(before, (now, then) => now - then)];
        return true;
    }
}
