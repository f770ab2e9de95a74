namespace Foothold.Stage;

/// <summary>
/// A textured mesh, for things that bend or stretch: flags, frames of any size. The arrays are read again for each picture, so
/// vertices can simply be changed.
/// </summary>
public sealed class MeshView : Visual
{
    SKPoint[] screenPoints = [];
    SKPoint[] texturePoints = [];

    /// <summary>Vertices relative to the object, rotated and scaled with it.</summary>
    public Vector3[] Vertices { get; set; } = [];

    /// <summary>The texture coordinates of each vertex: (0, 0) is the upper left, (1, 1) the lower right.</summary>
    public Vector2[] TextureCoordinates { get; set; } = [];

    /// <summary>The indices of the vertices, three for each triangle.</summary>
    public ushort[] Triangles { get; set; } = [];

    public SpriteSet? Picture { get; set; }

    internal override void Show(Painting painting)
    {
        if (Picture?.At(0, out _) is not { } sprite || Triangles.Length == 0 || !painting.Has(sprite))
            return;
        float far = 0;
        foreach (var corner in Vertices)
            far = MathF.Max(far, corner.LengthSquared());
        if (painting.Sees(Object.Position, MathF.Sqrt(far) * Object.WorldScale.Length()))
            painting.Add(this, Object.Position);
    }

    internal override void Paint(SKCanvas canvas, Painting painting)
    {
        var sprite = Picture!.At(0, out _)!;
        var place = Object.Matrix;
        var projection = painting.Projection;
        if (screenPoints.Length != Vertices.Length)
        {
            screenPoints = new SKPoint[Vertices.Length];
            texturePoints = new SKPoint[Vertices.Length];
        }
        for (var i = 0; i < screenPoints.Length; i++)
        {
            var at = projection.ToPixels(Vector3.Transform(Vertices[i], place));
            screenPoints[i] = new(at.X, at.Y);
            texturePoints[i] = new(
                sprite.Whole.Left + TextureCoordinates[i].X * sprite.Whole.Width,
                sprite.Whole.Top + TextureCoordinates[i].Y * sprite.Whole.Height
            );
        }
        canvas.DrawVertices(SKVertexMode.Triangles, screenPoints, texturePoints, null, Triangles, painting.Wrap(sprite.Page!));
    }
}
