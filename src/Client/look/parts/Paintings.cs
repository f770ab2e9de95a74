using SkiaSharp;

namespace Foothold.Client;

/// <summary>Adds paintings behind glass, from two layers: background and foreground.</summary>
static class Paintings
{
    extension(Component parent)
    {
        public Surface Painting(string name, float shade = 0) => parent.Painting(Find(name), shade);

        public Surface Painting(Picture picture, float shade = 0, bool grey = false)
        {
            var glass = parent.Surface(BattleSurfaces.Painting(picture, grey, shade), "Painting");
            glass.IsUpright = true;
            return glass;
        }

        /// <summary>Adds rays of light behind something in front of a painting. They can turn around their middle.</summary>
        /// <param name="below">The distance from the painting's top edge down to the centre of the rays.</param>
        public Surface Rays(float size, float below)
        {
            var sky = parent.Group("Light").Fill(3, 3, 3, 3);
            sky.Object.Add<Layer>(layer => layer.Clips = true);
            var rays = sky.Surface(Recipes.Burst(), "Burst").AnchorAt(.5f, 1, size, size);
            var place = rays.Object.Require<Box>();
            place.Pivot = new(.5f);
            place.Position = new(0, -below);
            return rays;
        }
    }

    public static Picture Find(string name) =>
        new Layers(qz_imagepreloader.GetSprite($"{name}-behind"), qz_imagepreloader.GetSprite($"{name}-before"));

    sealed record Layers(Picture Behind, Picture Before) : Picture(Behind.Size)
    {
        public override void Paint(SKCanvas canvas, SKRect area)
        {
            Behind.Paint(canvas, area);
            Before.Paint(canvas, area);
        }
    }
}
