using SkiaSharp;

namespace Foothold.Client;

/// <summary>The line with a bend that connects a flag beside the land with its place on the land.</summary>
public sealed partial class qz_mapselectListItem
{
    const float CloseDistance = 100;

    /// <summary>How much longer the two lines are than needed, so that no gap shows at the bend.</summary>
    const float Overlap = 2;

    /// <summary>The line from the flag to the bend.</summary>
    public Box? line1;

    /// <summary>The line from the bend to the place.</summary>
    public Box? line2;

    /// <summary>The place on the land. If null, the flag has no line.</summary>
    public Box? targetPoint;

    /// <summary>The flag, the bend and the place.</summary>
    public Vector2[] points = new Vector2[3];

    // The distance from the place to the bend: the shorter one if the flag is close to the place or at the same height
    public float v_lineMinLength = 10;
    public float v_lineMaxLength = 50;

    Box BuildLine()
    {
        var line = this.Tint(SKColors.White, 3);
        line.StopsTouches = false;
        line.Object.Active = false;
        var box = line.Object.Require<Box>().AnchorAt(.5f, .5f, 6, 0);
        box.FitsHeight = false;
        box.Pivot = new(.5f, 0);
        return box;
    }

    void PaintLine(SKColor colour)
    {
        line1!.Object.Require<Tint>().Colour = colour;
        line2!.Object.Require<Tint>().Colour = colour;
    }

    protected override void OnFrame()
    {
        line1!.Object.Active = line2!.Object.Active = targetPoint is not null;
        if (targetPoint is null || UI_PopupMapSelect.instance.OrNull() is not { skyObjects: { } sky, onLandobjects: { } land })
            return;
        var from = ownBox.Position + sky.Position;
        var to = targetPoint.Position + land.Position;
        var stub = HeightOfBend(from - to);
        var bend = to + new Vector2(0, stub);
        points = [from, bend, to];
        PlaceLine(line1, Degrees(from - bend) + 90, Vector2.Distance(from, bend));
        line2.Position = to - from;
        PlaceLine(line2, stub > 0 ? 0 : 180, Math.Abs(stub));
    }

    /// <summary>
    /// Returns how far the line rises from the place before it turns towards the flag. If negative, it goes down.
    /// </summary>
    float HeightOfBend(Vector2 direction)
    {
        var angle = Degrees(direction);
        var isFlat = angle is >= 150 or <= -150 or >= -30 and <= 30;
        var length = isFlat || direction.Length() < CloseDistance ? v_lineMinLength : v_lineMaxLength;
        return angle > 0 ? length : -length;
    }

    static float Degrees(Vector2 direction) => MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI;

    static void PlaceLine(Box line, float angle, float length)
    {
        line.Object.LocalAngles = line.Object.LocalAngles with { Z = angle };
        line.Size = line.Size with { Y = length + Overlap };
    }
}
