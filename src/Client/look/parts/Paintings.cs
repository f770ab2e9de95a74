using SkiaSharp;

namespace Foothold.Client;

/// <summary>A painting behind glass. What is far and what is near are two pictures.</summary>
static class Paintings
{
    extension(Component parent)
    {
        public Surface Painting(string name, float shade = 0) =>
            parent.Painting(
                new Layers(qz_imagepreloader.GetSprite($"{name}-behind"), qz_imagepreloader.GetSprite($"{name}-before")),
                shade
            );

        public Surface Painting(Picture picture, float shade = 0, bool grey = false)
        {
            var glass = parent.Surface(BattleSurfaces.Painting(picture, grey, shade), "Painting");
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
