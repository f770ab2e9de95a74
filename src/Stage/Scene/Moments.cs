using System.Collections.Concurrent;
using System.Reflection;

namespace Foothold.Stage;

/// <summary>The moments of a component's life.</summary>
[Flags]
enum Moments
{
    Created = 1,
    Enabled = 2,
    Started = 4,
    PhysicsStep = 8,
    Frame = 16,
    LateFrame = 32,
    Disabled = 64,
    Destroyed = 128,
    Paused = 256,
    Resumed = 512,
}

static class MomentsOf
{
    static readonly ConcurrentDictionary<Type, Moments> known = [];

    /// <summary>The moments that a kind of component has something to do in, looked up once for each kind.</summary>
    public static Moments Kind(Type type) =>
        known.GetOrAdd(
            type,
            static type =>
                Enum.GetValues<Moments>()
                    .Where(moment => Overrides(type, $"On{moment}"))
                    .Aggregate((Moments)0, (all, moment) => all | moment)
        );

    static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!.DeclaringType
        != typeof(Component);
}

/// <summary>All live components that want one moment, in the order in which they came to life.</summary>
sealed class Round(World world, Moments moment)
{
    readonly List<Component> members = [];

    public void Add(Component component)
    {
        if ((component.Listed & moment) != 0)
            return;
        component.Listed |= moment;
        members.Add(component);
    }

    /// <summary>Who joins during the round is called from the next one on; who has left is struck off on the way.</summary>
    public void Call()
    {
        int kept = 0;
        int count = members.Count;
        int at = 0;
        for (; at < count; at++)
        {
            var member = members[at];
            if (!member.IsLive)
            {
                member.Listed &= ~moment;
                continue;
            }
            members[kept++] = member;
            if (member.WasStarted)
                world.Call(member, moment);
        }
        if (kept == at)
            return;
        for (; at < members.Count; at++)
            members[kept++] = members[at];
        members.RemoveRange(kept, members.Count - kept);
    }
}
