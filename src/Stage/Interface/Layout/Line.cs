namespace Foothold.Stage;

/// <summary>Children one after the other.</summary>
public abstract class Line(bool stretches) : Layout
{
    public float Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Where they stand if they leave some room.</summary>
    public Align Along
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Where each of them stands between the two long edges.</summary>
    public Align Across
    {
        get;
        set => Set(ref field, value);
    } = Align.Center;

    /// <summary>Each of them reaches from one long edge to the other.</summary>
    public bool Stretches
    {
        get;
        set => Set(ref field, value);
    } = stretches;

    /// <summary>
    /// Settles how long each child becomes. Growing ones share what the others leave; if there is too little room, texts and
    /// other things that fit their content give way.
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

    /// <summary>Where the first one begins.</summary>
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
