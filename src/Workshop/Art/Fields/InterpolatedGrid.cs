namespace Foothold.Workshop.Art.Fields;

/// <summary>Something that changes slowly across a picture: calculated at a few points, and interpolated between them.</summary>
sealed class InterpolatedGrid
{
    const int Step = 16;

    readonly int columns;
    readonly float[] values;

    public InterpolatedGrid(View view, Func<Vector2, float> value)
    {
        columns = view.Width / Step + 2;
        values = new float[columns * (view.Height / Step + 2)];
        Parallel.For(
            0,
            values.Length / columns,
            row =>
            {
                for (var column = 0; column < columns; column++)
                    values[row * columns + column] = value(view.Ground(column * Step, row * Step));
            }
        );
    }

    public float At(int x, int y)
    {
        var i = y / Step * columns + x / Step;
        var (u, v) = (x % Step / (float)Step, y % Step / (float)Step);
        return float.Lerp(float.Lerp(values[i], values[i + 1], u), float.Lerp(values[i + columns], values[i + columns + 1], u), v);
    }
}
