namespace Foothold.Stage;

/// <summary>A line through points in the world: a tracer, a tow rope, the path of a shell.</summary>
public sealed class LineView : Visual
{
    readonly SKPathBuilder path = new();
    Vector3[] places = [];

    public SKColor Colour { get; set; } = SKColors.White;

    /// <summary>The width of the line, in units.</summary>
    public float Width { get; set; } = 0.1f;

    public void Set(params ReadOnlySpan<Vector3> through)
    {
        if (places.Length != through.Length)
            places = new Vector3[through.Length];
        through.CopyTo(places);
    }

    internal override void Show(Painting painting)
    {
        if (places.Length < 2)
            return;
        Vector3 low = places[0];
        Vector3 high = low;
        foreach (var position in places)
            (low, high) = (Vector3.Min(low, position), Vector3.Max(high, position));
        var middle = (low + high) / 2;
        if (painting.Sees(middle, Vector3.Distance(low, high) / 2 + Width))
            painting.Add(this, middle);
    }

    internal override void Paint(SKCanvas canvas, Painting painting)
    {
        for (var i = 0; i < places.Length; i++)
        {
            var at = painting.Projection.ToPixels(places[i]);
            if (i == 0)
                path.MoveTo(at.X, at.Y);
            else
                path.LineTo(at.X, at.Y);
        }
        using var line = path.Detach();
        canvas.DrawPath(line, painting.Pen(Colour, Width * painting.Projection.Scale(painting.Projection.Depth(places[0]))));
    }

    protected override void OnDestroyed() => path.Dispose();
}
