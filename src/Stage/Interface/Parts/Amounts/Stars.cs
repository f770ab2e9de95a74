namespace Foothold.Stage;

/// <summary>Stars: earned ones in gold, the others dark.</summary>
public sealed class Stars : Graphic
{
    static readonly Recipe gold = Recipes.Picture(new DrawnPicture(Icons.Find("star")!));
    static readonly Recipe dark = Recipes.Picture(new DrawnPicture(Icons.Find("dark star")!));

    public int Earned { get; set; }
    public int Of { get; set; } = 3;
    public float Gap { get; set; } = 3;

    protected internal override void Paint(Painter painter, SKRect area)
    {
        for (var i = 0; i < Of; i++)
            painter.Paint(i < Earned ? gold : dark, SKRect.Create(area.Left + i * (area.Height + Gap), area.Top, area.Height, area.Height));
    }
}
