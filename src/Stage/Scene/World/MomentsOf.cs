using System.Collections.Concurrent;
using System.Reflection;

namespace Foothold.Stage;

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
