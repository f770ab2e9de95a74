using SkiaSharp;

namespace Foothold.Client;

/// <summary>A painting behind glass. What is far and what is near are two pictures.</summary>
static class Paintings
{
    extension(Component parent)
    {
        public Surface Painting(string name, float shade = 0, bool grey = false)
        {
            var pictures = parent.World.Interface.Pictures;
            var glass = parent.Surface(Recipes.Painting(new Layers(pictures[$"{name}-behind"], pictures[$"{name}-before"]), grey, shade), name);
            glass.IsUpright = true;
            return glass;
        }
    }

    sealed record Layers(Picture Behind, Picture Before) : Picture(Behind.Size)
    {
        public override void Paint(SKCanvas canvas, SKRect place)
        {
            Behind.Paint(canvas, place);
            Before.Paint(canvas, place);
        }
    }
}
