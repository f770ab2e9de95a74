namespace Foothold.Stage;

/// <summary>
/// Something that stands in people's way while it is on: it blocks the cells whose middle it covers. A soft one blocks
/// nothing and is walked around, as somebody who stands and fires is. The size follows neither scale nor rotation.
/// </summary>
public sealed class Obstacle : Component
{
    int moves = -1;
    Patch? blocked;

    public Vector3 Centre
    {
        get;
        set
        {
            field = value;
            moves = -1;
        }
    }
    public Vector3 Size
    {
        get;
        set
        {
            field = value;
            moves = -1;
        }
    } = Vector3.One;
    public bool IsSoft
    {
        get;
        set
        {
            field = value;
            moves = -1;
        }
    }

    Vector3 Middle => Object.Position + Centre;

    internal Crowd.Body Stand() =>
        new(Middle.X + Terrain.ShiftX, Middle.Z + Terrain.ShiftZ, 0, 0, MathF.Min(Size.X, Size.Z) / 2, true, true);

    /// <summary>Blocks the cells under it, if they are others than before.</summary>
    internal void Settle(Terrain terrain)
    {
        if (moves == Object.Moves)
            return;
        moves = Object.Moves;
        var covered = IsSoft ? (Patch?)null : Cover();
        if (covered == blocked)
            return;
        if (covered is { } next)
            terrain.Block(next);
        if (blocked is { } last)
            terrain.Open(last);
        blocked = covered;
    }

    internal void Leave(Terrain terrain)
    {
        if (blocked is { } last)
            terrain.Open(last);
        blocked = null;
        moves = -1;
    }

    Patch Cover()
    {
        var (x, wide) = Across(Middle.X + Terrain.ShiftX, Size.X);
        var (z, deep) = Across(Middle.Z + Terrain.ShiftZ, Size.Z);
        return new(x, z, wide, deep);

        static (int First, int Count) Across(float middle, float size)
        {
            var first = (int)MathF.Ceiling(middle - size / 2 - 0.5f);
            return (first, (int)MathF.Floor(middle + size / 2 - 0.5f) - first + 1);
        }
    }

    protected override void OnEnabled() => World.Walkers.Add(this);

    protected override void OnDisabled() => World.Walkers.Remove(this);
}
