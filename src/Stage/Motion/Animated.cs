using System.Runtime.CompilerServices;

namespace Foothold.Stage;

/// <summary>A value that can change over time. Internally it is represented by up to four floats, whatever its type.</summary>
public abstract class Animated
{
    /// <summary>Values that share the same storage have the same Whole.</summary>
    internal virtual Animated Whole => this;

    /// <summary>The index of the float that this value animates, or -1 for all of them.</summary>
    internal virtual int Axis => -1;

    internal bool Shares(Animated other) => Whole == other.Whole && (Axis < 0 || other.Axis < 0 || Axis == other.Axis);

    internal abstract Vector4 Read(Thing owner);
    internal abstract void Write(Thing owner, Vector4 value);

    /// <summary>Converts a value from the callers' form to the stored one.</summary>
    internal virtual Vector4 ToStored(Vector4 value) => value;

    internal virtual Vector4 Change(Vector4 from, Vector4 to) => to - from;

    internal virtual Vector4 Add(Vector4 value, Vector4 change) => value + change;

    internal static Vector4 Pack<T>(T value)
        where T : unmanaged
    {
        Vector4 floats = default;
        Unsafe.As<Vector4, T>(ref floats) = value;
        return floats;
    }

    internal static T Unpack<T>(Vector4 floats)
        where T : unmanaged => Unsafe.As<Vector4, T>(ref floats);
}

/// <summary>
/// An animatable value of one type of thing: a float, a vector of two or three, or a colour (SKColorF). Declare it once and expose it as a method:
/// <code>
/// static readonly Animated&lt;Bar, float> part = new(bar => bar.Part, (bar, value) => bar.Part = value);
/// public static Motion&lt;float> Part(this Tweens tweens, Bar bar) => tweens.Of(bar, part);
/// </code>
/// </summary>
/// <param name="sameAs">Another value with the same storage: the two can take over from each other.</param>
public sealed class Animated<TOwner, T>(Func<TOwner, T> read, Action<TOwner, T> write, Animated? sameAs = null) : Animated
    where TOwner : Thing
    where T : unmanaged
{
    static Animated()
    {
        if (typeof(T) != typeof(float) && typeof(T) != typeof(Vector2) && typeof(T) != typeof(Vector3) && typeof(T) != typeof(SKColorF))
            throw new NotSupportedException($"{typeof(T).Name} isn't made of floats.");
    }

    internal override Animated Whole => sameAs ?? this;

    internal override Vector4 Read(Thing owner) => Pack(read((TOwner)owner));

    internal override void Write(Thing owner, Vector4 value) => write((TOwner)owner, Unpack<T>(value));
}
