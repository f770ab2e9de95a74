using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Foothold.Stage;

/// <summary>What there is once in each game: found by its kind, and gone with its owner.</summary>
public sealed partial class World
{
    static readonly ConcurrentDictionary<Type, int> kinds = [];
    static int lastKind;
    object?[] ones = new object?[512];

    /// <summary>What belongs to the player who sits before it. It is asked thousands of times in a step, so it has a place of its own.</summary>
    public object? Sitting;

    static class Kind<T>
    {
        public static readonly int Number = NumberOf(typeof(T));
    }

    static int NumberOf(Type type) => kinds.GetOrAdd(type, static _ => Interlocked.Increment(ref lastKind));

    /// <summary>The component of this kind that came last, until it is destroyed.</summary>
    public static T? The<T>()
        where T : Component =>
        current is { } world && Kind<T>.Number < world.ones.Length ? Unsafe.As<T?>(world.ones[Kind<T>.Number]) : null;

    /// <summary>The object of this kind. It is made when somebody first asks for it.</summary>
    public T Of<T>()
        where T : class, new() => Kind<T>.Number < ones.Length && ones[Kind<T>.Number] is { } one ? Unsafe.As<T>(one) : Keep(new T());

    T Keep<T>(T made)
        where T : class
    {
        Place(Kind<T>.Number) = made;
        return made;
    }

    ref object? Place(int kind)
    {
        if (kind >= ones.Length)
            Array.Resize(ref ones, 2 * kind);
        return ref ones[kind];
    }

    void Seat(Component component) => Place(NumberOf(component.GetType())) = component;

    void Unseat(Component component)
    {
        ref var place = ref Place(NumberOf(component.GetType()));
        if (place == component)
            place = null;
    }
}
