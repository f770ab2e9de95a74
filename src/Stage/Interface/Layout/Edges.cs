namespace Foothold.Stage;

/// <summary>Margins on all four sides.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all)
        : this(all, all, all, all) { }

    public Edges(float across, float along)
        : this(across, along, across, along) { }

    public float Width => Left + Right;
    public float Height => Top + Bottom;
}
