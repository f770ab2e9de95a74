using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Foothold.Stage;

/// <summary>
/// One object of each type, made when it is first asked for and gone with its owner. Lookups happen thousands of times per step, so
/// every type has a fixed place.
/// </summary>
public class Belongings
{
    static readonly ConcurrentDictionary<Type, int> places = [];
    static int lastPlace;
    object?[] items = new object?[512];

    static class PlaceOf<T>
    {
        public static readonly int Number = NumberOf(typeof(T));
    }

    static int NumberOf(Type type) => places.GetOrAdd(type, static _ => Interlocked.Increment(ref lastPlace));

    public T Of<T>()
        where T : class, new() => Find<T>() ?? Add(new T());

    internal T? Find<T>()
        where T : class => PlaceOf<T>.Number < items.Length ? Unsafe.As<T?>(items[PlaceOf<T>.Number]) : null;

    T Add<T>(T item)
        where T : class
    {
        this[typeof(T)] = item;
        return item;
    }

    internal ref object? this[Type type]
    {
        get
        {
            var place = NumberOf(type);
            if (place >= items.Length)
                Array.Resize(ref items, 2 * place);
            return ref items[place];
        }
    }
}
