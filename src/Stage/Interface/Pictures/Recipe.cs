using System.Runtime.CompilerServices;

namespace Foothold.Stage;

/// <summary>
/// How to paint a surface that takes too long to paint every frame, because of blur, gradients or grain. Equal recipes share
/// their pictures, so only create a new one when something changes.
/// </summary>
public abstract class Recipe
{
    /// <summary>The picture requested last; usually it will be the next one, too.</summary>
    internal CachedSurface? Last;

    /// <summary>How far the surface extends beyond its area: shadows, outlines.</summary>
    public float Reach { get; protected init; }

    /// <summary>
    /// Whether painting needs files or a lot of time. If a player is watching, the picture then appears when it is ready.
    /// </summary>
    public bool MayBeLate { get; protected init; }

    /// <summary>Paints the surface. Any thread may call this.</summary>
    public abstract void Paint(SKCanvas canvas, SKRect area);

    /// <summary>A recipe with its parameters. Pass a static function, because it identifies the kind of surface.</summary>
    public static Recipe Of<T>(T with, Action<SKCanvas, SKRect, T> how, float reach = 0, bool mayBeLate = false)
        where T : IEquatable<T> => new Mix<T>(with, how, reach) { MayBeLate = mayBeLate };

    sealed class Mix<T> : Recipe
        where T : IEquatable<T>
    {
        readonly T with;
        readonly Action<SKCanvas, SKRect, T> how;
        readonly int hash;

        public Mix(T with, Action<SKCanvas, SKRect, T> how, float reach)
        {
            this.with = with;
            this.how = how;
            Reach = reach;
            hash = HashCode.Combine(with, RuntimeHelpers.GetHashCode(how));
        }

        public override void Paint(SKCanvas canvas, SKRect area) => how(canvas, area, with);

        public override bool Equals(object? other) => other is Mix<T> mix && ReferenceEquals(how, mix.how) && with.Equals(mix.with);

        public override int GetHashCode() => hash;
    }
}
