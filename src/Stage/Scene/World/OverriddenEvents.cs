using System.Collections.Concurrent;
using System.Reflection;

namespace Foothold.Stage;

/// <summary>Which events a component handles, so that it is only called for those.</summary>
static class OverriddenEvents
{
    static readonly ConcurrentDictionary<Type, LifecycleEvents> known = [];

    /// <summary>The events that a type of component overrides, looked up once per type.</summary>
    public static LifecycleEvents Of(Type type) =>
        known.GetOrAdd(
            type,
            static type =>
                Enum.GetValues<LifecycleEvents>()
                    .Where(moment => Overrides(type, $"On{moment}"))
                    .Aggregate((LifecycleEvents)0, (all, moment) => all | moment)
        );

    static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!.DeclaringType
        != typeof(Component);
}
