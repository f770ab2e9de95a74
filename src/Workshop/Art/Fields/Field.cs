namespace Foothold.Workshop.Art.Fields;

/// <summary>
/// A field according to its plan, with everything that is often needed: its shore, its masks, and what the camera can see of
/// it.
/// </summary>
public sealed class Field
{
    public const float PixelsPerUnit = 32;

    /// <summary>How much the camera shows on each side, and up and down, when it is farthest away.</summary>
    static readonly Vector2 reach = new(45, 25.5f);

    public Field(FieldPlan plan)
    {
        Plan = plan;
        var area = plan["camera"].First();
        Vector2[] corners = [.. new[] { (0, 1), (2, 1), (0, 3), (2, 3) }.Select(c => View.ToScreen(new(area[c.Item1], area[c.Item2])))];
        var from = corners.Aggregate(Vector2.Min) - reach;
        var to = corners.Aggregate(Vector2.Max) + reach;
        View = new(from.X, from.Y, (int)((to.X - from.X) * PixelsPerUnit), (int)((to.Y - from.Y) * PixelsPerUnit), PixelsPerUnit);
        Vector2[] edges =
        [
            .. new[] { (from.X, from.Y), (to.X, from.Y), (from.X, to.Y), (to.X, to.Y) }.Select(c => View.ToGround(new(c.Item1, c.Item2))),
        ];
        Shore = new(plan["water"].Select(line => FieldPlan.Places(line)), edges.Aggregate(Vector2.Min), edges.Aggregate(Vector2.Max));
        Masks = new(plan, View);
    }

    public FieldPlan Plan { get; }
    public View View { get; }
    public Shore Shore { get; }
    public GroundMasks Masks { get; }
}
