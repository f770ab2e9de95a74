namespace Foothold.Stage;

/// <summary>A surface for the game's picture: a window, or a picture in memory.</summary>
public abstract class Screen : IDisposable
{
    /// <summary>Makes Skia use everything that this processor can do, which it doesn't on its own.</summary>
    static Screen() => SKGraphics.Init();

    public abstract int Width { get; }
    public abstract int Height { get; }

    public abstract void Draw(Action<SKCanvas> paint);

    /// <summary>Draws a world's next frame.</summary>
    public virtual void Draw(World world) => Draw(world.Draw);

    /// <summary>
    /// A large picture that can still be painted on later, stored where this screen can draw it fastest; null if ordinary
    /// memory will do.
    /// </summary>
    public virtual SKSurface? Sheet(int width, int height) => null;

    /// <summary>The last frame, as a player saw it.</summary>
    public abstract SKImage Picture();

    public abstract void Dispose();
}
