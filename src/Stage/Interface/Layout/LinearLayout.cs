namespace Foothold.Stage;

/// <summary>Arranges children one after another.</summary>
public abstract class LinearLayout(bool stretches) : Layout
{
    public float Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>How the children are aligned along the line if there is space left.</summary>
    public Align Along
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>How each child is aligned across the line.</summary>
    public Align Across
    {
        get;
        set => Set(ref field, value);
    } = Align.Center;

    /// <summary>Stretches each child across the whole line.</summary>
    public bool Stretches
    {
        get;
        set => Set(ref field, value);
    } = stretches;

    /// <summary>
    /// Decides the length of each child. Growing ones share the remaining space; if there isn't enough, texts and other things
    /// that fit their content shrink.
    /// </summary>
    private protected void Share(float room)
    {
        float taken = -Spacing;
        float shares = 0;
        float soft = 0;
        foreach (var box in Boxes)
        {
            taken += Spacing;
            if (box.Grow > 0)
                shares += box.Grow;
            else
            {
                taken += box.Length;
                if (IsSoft(box))
                    soft += box.Length;
            }
        }
        var left = room - taken;
        foreach (var box in Boxes)
            if (box.Grow > 0)
                box.Length = Math.Max(0, left) * box.Grow / shares;
            else if (left < 0 && IsSoft(box))
                box.Length *= Math.Max(0, 1 + left / soft);
    }

    /// <summary>The position of the first child.</summary>
    private protected float Begin(float room)
    {
        var taken = -Spacing;
        foreach (var box in Boxes)
            taken += box.Length + Spacing;
        return Offset(Along, room, taken);
    }

    private protected abstract bool IsSoft(Box box);

    private protected static float Offset(Align align, float room, float length) =>
        align switch
        {
            Align.Start => 0,
            Align.Center => (room - length) / 2,
            _ => room - length,
        };
}
