namespace Foothold.Stage;

/// <summary>What the game draws on. Whoever draws doesn't know which kind it is.</summary>
public abstract class Screen : IDisposable
{
    public abstract int Width { get; }
    public abstract int Height { get; }

    public abstract void Draw(Action<SKCanvas> paint);

    /// <summary>Draws a world's next frame.</summary>
    public virtual void Draw(World world) => Draw(world.Draw);

    /// <summary>
    /// Puts a picture where this screen draws it fastest. Do it once for whatever is drawn again; the given one is gone afterwards.
    /// </summary>
    public abstract SKImage Keep(SKImage picture);

    /// <summary>
    /// A large picture that can still be painted on later, where this screen draws it fastest; none if any memory will do.
    /// </summary>
    public virtual SKSurface? Sheet(int width, int height) => null;

    /// <summary>The last frame, as a player saw it.</summary>
    public abstract SKImage Picture();

    public abstract void Dispose();
}
