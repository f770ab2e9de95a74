namespace Foothold.Stage;

/// <summary>Arranges children side by side. Each has its preferred height, unless Stretches is on.</summary>
public sealed class Row() : LinearLayout(stretches: false)
{
    public override float PreferredWidth
    {
        get
        {
            var width = -Spacing;
            foreach (var box in Boxes)
                width += box.PreferredWidth + Spacing;
            return Math.Max(0, width) + Padding.Width;
        }
    }

    public override float HeightFor(float width)
    {
        Measure(width - Padding.Width);
        var height = 0f;
        foreach (var box in Boxes)
            height = Math.Max(height, box.HeightFor(box.Length));
        return height + Padding.Height;
    }

    protected internal override void Arrange(Vector2 size)
    {
        float width = size.X - Padding.Width;
        float height = size.Y - Padding.Height;
        Measure(width, height);
        var x = Padding.Left + Begin(width);
        foreach (var box in Boxes)
        {
            var own = Stretches ? height : Math.Min(height, box.HeightFor(box.Length));
            box.Put(new(x, size.Y - Padding.Top - Offset(Across, height, own) - own), new(box.Length, own));
            x += box.Length + Spacing;
        }
    }

    /// <summary>
    /// Measures the children. A picture that has to be lower than preferred also becomes narrower, which leaves more room for
    /// text.
    /// </summary>
    void Measure(float width, float height = float.PositiveInfinity)
    {
        foreach (var box in Boxes)
        {
            box.Length = box.PreferredWidth;
            if (box.Size.Y > height && box is { FitsHeight: false, Grow: 0 } && box.Get<Image>() is { CoversBox: false })
                box.Length *= height / box.Size.Y;
        }
        Share(width);
    }

    private protected override bool IsSoft(Box box) => box.FitsWidth;
}
