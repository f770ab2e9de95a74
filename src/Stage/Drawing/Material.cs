namespace Foothold.Stage;

/// <summary>Something that is done to a picture while it is drawn, in the world or on the interface.</summary>
public abstract class Material
{
    /// <summary>Without colours, for what can't be used or isn't owned.</summary>
    public static readonly Material Grey = new Greyed();

    /// <summary>What is drawn between Begin and End gets the material.</summary>
    internal abstract void Begin(SKCanvas canvas, SKRect place);
    internal abstract void End(SKCanvas canvas, SKRect place);

    sealed class Greyed : Material
    {
        // csharpier-ignore
        readonly SKPaint paint = new()
        {
            ColorFilter = SKColorFilter.CreateColorMatrix([
                0.21f, 0.72f, 0.07f, 0, 0,
                0.21f, 0.72f, 0.07f, 0, 0,
                0.21f, 0.72f, 0.07f, 0, 0,
                0, 0, 0, 1, 0,
            ]),
        };

        internal override void Begin(SKCanvas canvas, SKRect place) => canvas.SaveLayer(place, paint);

        internal override void End(SKCanvas canvas, SKRect place) => canvas.Restore();
    }
}
