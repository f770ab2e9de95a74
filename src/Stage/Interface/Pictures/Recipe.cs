using System.Runtime.CompilerServices;

namespace Foothold.Stage;

/// <summary>
/// How to paint a surface that has blur, gradients or grain and takes too long to be painted in each frame. Equal recipes share
/// their pictures, so make them anew only when something changes.
/// </summary>
public abstract class Recipe
{
    /// <summary>The picture that was asked for last; usually it is the next one, too.</summary>
    internal Print? Last;

    /// <summary>How far it goes beyond its place: shadows, outlines.</summary>
    public float Reach { get; protected init; }

    /// <summary>
    /// It needs files or much time. Where somebody watches, the game goes on meanwhile, and the picture comes in when it is there.
    /// </summary>
    public bool MayBeLate { get; protected init; }

    /// <summary>Any thread may call this.</summary>
    public abstract void Paint(SKCanvas canvas, SKRect place);

    /// <summary>A recipe with what goes into it. Give a static function: it tells one kind of surface from another.</summary>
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

        public override void Paint(SKCanvas canvas, SKRect place) => how(canvas, place, with);

        public override bool Equals(object? other) => other is Mix<T> mix && ReferenceEquals(how, mix.how) && with.Equals(mix.with);

        public override int GetHashCode() => hash;
    }
}
