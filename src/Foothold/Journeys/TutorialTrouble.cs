using Foothold.GameServer;
using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>
/// A connection on which one request of the tutorial goes wrong, or every second one to each path: it is refused, its answer is
/// lost, or it comes late.
/// </summary>
/// <param name="request">The number of that request, counted from 1; 0 for every second one.</param>
sealed class TutorialTrouble(Faults faults, TutorialTrouble.Kind kind, int request)
{
    public enum Kind
    {
        Refused,
        Lost,
        Late,
    }

    /// <summary>A little less than the time after which an answer counts as lost.</summary>
    static readonly TimeSpan lateness = TimeSpan.FromSeconds(4.8);

    readonly Dictionary<string, int> sent = [];
    readonly List<string> victims = [];
    int count;

    public void Begin() => faults.Arriving = Disturb;

    public void End() => faults.Clear();

    public override string ToString() => $"{kind}: {(victims.Count > 0 ? string.Join(", ", victims) : "nothing")}, of {count} requests.";

    void Disturb(string path)
    {
        count++;
        sent[path] = sent.GetValueOrDefault(path) + 1;
        var isHit = request == 0 ? sent[path] % 2 == 1 : count == request;
        if (isHit)
            victims.Add(path);
        faults.Refuse(path, isHit && kind == Kind.Refused ? (int)ResultCode.ERR_NOT_YET : 0);
        faults.Delay(path, isHit && kind == Kind.Late ? lateness : TimeSpan.Zero);
        if (isHit && kind == Kind.Lost)
            faults.Lose(path, 1);
    }
}
