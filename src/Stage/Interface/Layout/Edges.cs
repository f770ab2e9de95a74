namespace Foothold.Stage;

/// <summary>Room along the four edges of something.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all)
        : this(all, all, all, all) { }

    public Edges(float across, float along)
        : this(across, along, across, along) { }

    public float Width => Left + Right;
    public float Height => Top + Bottom;
}
