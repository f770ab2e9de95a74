using System.Globalization;
using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Models;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;
using SkiaSharp;

namespace Foothold.Workshop.Art;

/// <summary>A single model at any size, on meadow green, to look at while building it.</summary>
public static class CloseUp
{
    /// <summary>Saves the picture of a sprite, such as "u-rifleman-fire-1@5". False if it doesn't exist.</summary>
    public static bool Save(string name, string file, float pixelsPerUnit)
    {
        var parts = name.Split('@');
        if (Roster.Find(parts[0]) is not var (pose, nation))
            return false;
        var yaw = parts.Length > 1 ? Camera.YawOfHeading(int.Parse(parts[1], CultureInfo.InvariantCulture)) : 0;
        var renderer = SpriteRenderer.Whole([Modeler.Build(m => pose.Make(m, nation))]);
        var body = renderer.Draw(pixelsPerUnit, pose.Views == Views.Still ? LightRig.Village : LightRig.Mirrored, yaw, pose.Pitch)[0];
        var shadow = renderer.Shadow(pixelsPerUnit, LightRig.Village, yaw, pose.Pitch);
        var anchor = Vector2.Max(body.Anchor, shadow.Anchor);
        var size =
            anchor
            + Vector2.Max(new Vector2(body.Width, body.Height) - body.Anchor, new Vector2(shadow.Width, shadow.Height) - shadow.Anchor);
        using var bitmap = new SKBitmap(Picture.Format((int)size.X, (int)size.Y));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(new(0x86, 0xa9, 0x4e));
        foreach (var layer in (Picture[])[shadow, body])
        {
            using var picture = layer.ToBitmap();
            canvas.DrawBitmap(picture, anchor.X - layer.Anchor.X, anchor.Y - layer.Anchor.Y, SKSamplingOptions.Default);
        }
        canvas.Flush();
        File.WriteAllBytes(file, Picture.Of(bitmap, default).ToPng());
        return true;
    }
}
