namespace Foothold.Client;

/// <summary>Converts between angles in degrees and the sixteen headings, for scenes that turn units and guns themselves.</summary>
static class Compass
{
    const float Sixteenth = 360f / Headings.Count;

    /// <summary>Returns the angle of a direction on the ground, above 0 and up to 360, which is up on the screen.</summary>
    public static float Angle(Vector3 direction)
    {
        var angle = float.RadiansToDegrees(MathF.Atan2(direction.X - direction.Z, direction.X + direction.Z));
        return angle > 0 ? angle : angle + 360;
    }

    /// <summary>Returns the same angle, counted from the point at which heading 0 begins: half a sixteenth to the left of up.</summary>
    public static float FromFirstHeading(float angle) => (angle + Sixteenth / 2) % 360;

    /// <param name="angle">As returned by FromFirstHeading.</param>
    public static int Heading(float angle) => (int)MathF.Floor(angle / Sixteenth) & Headings.Count - 1;

    /// <summary>
    /// Mirrors the view for headings on the left, which have no pictures of their own. Returns the heading whose picture it has to show.
    /// Not for units and guns on the field: they mirror their views themselves, and would then face the wrong way.
    /// </summary>
    public static int Mirror(int heading, SpriteView view)
    {
        view.Flip = heading > Headings.Count / 2;
        return view.Flip ? Headings.Count - heading : heading;
    }
}
