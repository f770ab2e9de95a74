namespace Foothold.Stage;

/// <summary>Arranges children one below another. They are as wide as the column, unless Stretches is off.</summary>
public sealed class Column() : LinearLayout(stretches: true)
{
    public override float PreferredWidth
    {
        get
        {
            var width = 0f;
            foreach (var box in Boxes)
                width = Math.Max(width, box.PreferredWidth);
            return width + Padding.Width;
        }
    }

    public override float HeightFor(float width)
    {
        var height = -Spacing;
        foreach (var box in Boxes)
            height += box.HeightFor(WidthOf(box, width - Padding.Width)) + Spacing;
        return Math.Max(0, height) + Padding.Height;
    }

    protected internal override void Arrange(Vector2 size)
    {
        float width = size.X - Padding.Width;
        float height = size.Y - Padding.Height;
        foreach (var box in Boxes)
            box.Length = box.HeightFor(WidthOf(box, width));
        Share(height);
        var top = size.Y - Padding.Top - Begin(height);
        foreach (var box in Boxes)
        {
            var own = WidthOf(box, width);
            box.Put(new(Padding.Left + Offset(Across, width, own), top - box.Length), new(own, box.Length));
            top -= box.Length + Spacing;
        }
    }

    float WidthOf(Box box, float width) => Stretches ? width : Math.Min(width, box.PreferredWidth);

    private protected override bool IsSoft(Box box) => box.FitsHeight;
}
