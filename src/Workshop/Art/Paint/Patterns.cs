namespace Foothold.Workshop.Art.Paint;

/// <summary>Procedural surfaces. They are coarse on purpose: at game size one cell is only about fifty pixels.</summary>
public static class Patterns
{
    /// <summary>Boards lying along v, or along u when turned.</summary>
    public static Pattern Planks(float width = 0.2f, bool turned = false, float contrast = 0.28f) =>
        (in Spot s, ref Look look) =>
        {
            var (across, along) = turned ? (s.Uv.Y, s.Uv.X) : (s.Uv.X, s.Uv.Y);
            var board = MathF.Floor(across / width);
            var inBoard = across / width - board;
            var piece = MathF.Floor(along / 1.3f + Noise.Hash((int)board, 3) * 5);
            look.Colour *= 1 - contrast / 2 + contrast * Noise.Hash((int)board, (int)piece, 5);
            look.Colour *= 1 - 0.08f * Noise.Smooth(new(across * 30, along * 3, 0));
            var gap = MathF.Min(inBoard, 1 - inBoard) * width;
            look.Colour *= 0.5f + 0.5f * Noise.Ramp(0.004f, 0.022f, gap);
        };

    /// <summary>Wavy sheet metal; the waves run along v, or along u when turned.</summary>
    public static Pattern Corrugated(float period = 0.16f, bool turned = false) =>
        (in Spot s, ref Look look) =>
        {
            var phase = (turned ? s.Uv.Y : s.Uv.X) / period * MathF.Tau;
            var lean = MathF.Cos(phase) * 0.55f;
            look.Tilt += turned ? new Vector2(0, lean) : new Vector2(lean, 0);
            look.Colour *= 0.88f + 0.12f * MathF.Sin(phase);
            var sheet = MathF.Floor((turned ? s.Uv.X : s.Uv.Y) / 0.9f);
            look.Colour *= 0.94f + 0.1f * Noise.Hash((int)sheet, (int)MathF.Floor((turned ? s.Uv.Y : s.Uv.X) / (period * 5)), 8);
        };

    public static Pattern Bricks(float length = 0.3f, float height = 0.13f, string mortar = "c9b79c")
    {
        var joint = Tone.Hex(mortar);
        return (in Spot s, ref Look look) =>
        {
            var row = MathF.Floor(s.Uv.Y / height);
            var shifted = s.Uv.X / length + (((int)row & 1) == 0 ? 0 : 0.5f);
            var brick = MathF.Floor(shifted);
            float u = shifted - brick;
            float v = s.Uv.Y / height - row;
            look.Colour *= 0.8f + 0.4f * Noise.Hash((int)brick, (int)row, 2);
            var edge = MathF.Min(MathF.Min(u, 1 - u) * length, MathF.Min(v, 1 - v) * height);
            look.Colour = Vector3.Lerp(joint * 0.75f, look.Colour, Noise.Ramp(0.004f, 0.018f, edge));
        };
    }

    /// <summary>Roof tiles in rows; v runs up the slope, u when turned.</summary>
    public static Pattern Tiles(float length = 0.2f, float width = 0.17f, bool turned = false) =>
        (in Spot s, ref Look look) =>
        {
            var (up, across) = turned ? (s.Uv.X, s.Uv.Y) : (s.Uv.Y, s.Uv.X);
            var row = MathF.Floor(up / length);
            var shifted = across / width + (((int)row & 1) == 0 ? 0 : 0.5f);
            var tile = MathF.Floor(shifted);
            float u = shifted - tile;
            float v = up / length - row;
            look.Colour *= 0.84f + 0.3f * Noise.Hash((int)tile, (int)row, 4);
            look.Colour *= 0.62f + 0.38f * Noise.Ramp(0, 0.22f, v - 0.12f * MathF.Abs(u - 0.5f));
            look.Colour *= 0.86f + 0.14f * Noise.Ramp(0, 0.12f, MathF.Min(u, 1 - u));
        };

    public static Pattern Concrete(float panel = 1.1f) =>
        (in Spot s, ref Look look) =>
        {
            look.Colour *= 0.86f + 0.24f * Noise.Cloudy(s.At * 1.9f);
            if (panel <= 0)
                return;
            float u = s.Uv.X / panel;
            float v = s.Uv.Y / panel;
            var joint = MathF.Min(MathF.Abs(u - MathF.Round(u)), MathF.Abs(v - MathF.Round(v))) * panel;
            look.Colour *= 0.72f + 0.28f * Noise.Ramp(0.004f, 0.025f, joint);
        };

    /// <summary>Riveted plates.</summary>
    public static Pattern Plates(float size = 0.6f) =>
        (in Spot s, ref Look look) =>
        {
            float u = s.Uv.X / size;
            float v = s.Uv.Y / size;
            float du = MathF.Abs(u - MathF.Round(u)) * size;
            float dv = MathF.Abs(v - MathF.Round(v)) * size;
            look.Colour *= 0.92f + 0.14f * Noise.Hash((int)MathF.Floor(u), (int)MathF.Floor(v), 6);
            look.Colour *= 0.7f + 0.3f * Noise.Ramp(0.004f, 0.02f, MathF.Min(du, dv));
            look.Colour *= 0.93f + 0.12f * Noise.Cloudy(s.At * 2.5f);
        };

    public static Pattern Camouflage(string second, string third, float size = 0.8f)
    {
        Vector3 two = Tone.Hex(second);
        Vector3 three = Tone.Hex(third);
        return (in Spot s, ref Look look) =>
        {
            var p = s.At / size;
            look.Colour = Vector3.Lerp(
                look.Colour,
                two,
                Noise.Ramp(0.53f, 0.57f, Noise.Smooth(p * 1.3f + new Vector3(3.7f)) * 0.8f + Noise.Smooth(p * 3.1f) * 0.2f)
            );
            look.Colour = Vector3.Lerp(
                look.Colour,
                three,
                Noise.Ramp(0.6f, 0.64f, Noise.Smooth(p * 1.4f + new Vector3(41.2f)) * 0.8f + Noise.Smooth(p * 3.3f + new Vector3(9)) * 0.2f)
            );
        };
    }

    /// <summary>Slanted bands of a second colour.</summary>
    public static Pattern Stripes(string other, float width = 0.16f, float slant = 1)
    {
        var second = Tone.Hex(other);
        return (in Spot s, ref Look look) =>
        {
            var t = (s.Uv.X + s.Uv.Y * slant) / width;
            if (((int)MathF.Floor(t) & 1) == 0)
                look.Colour = second;
        };
    }

    /// <summary>Track links around a belt whose rim runs along u; the phase from 0 to 1 moves them by one link.</summary>
    public static Pattern Links(float length, float phase) =>
        (in Spot s, ref Look look) =>
        {
            if (MathF.Abs(s.Normal.Y) > 0.6f)
                return;
            var t = s.Uv.X / length + phase;
            t -= MathF.Floor(t);
            look.Colour *= t < 0.42f ? 2.6f : 0.75f;
        };

    public static Pattern Canvas(float folds = 0.7f) =>
        (in Spot s, ref Look look) =>
        {
            var fold = Noise.Cloudy(new Vector3(s.Uv.X * 2.5f, s.Uv.Y * 1.2f, 3) / folds);
            look.Colour *= 0.82f + 0.32f * fold;
            look.Tilt += new Vector2(fold - 0.45f, 0) * 0.5f;
        };

    public static Pattern Speckled(float amount = 0.25f, float size = 0.25f) =>
        (in Spot s, ref Look look) => look.Colour *= 1 - amount / 2 + amount * Noise.Cloudy(s.At / size);

    /// <summary>Rust or dirt in soft patches.</summary>
    public static Pattern Stained(string stain, float amount = 0.5f, float size = 0.5f)
    {
        var other = Tone.Hex(stain);
        return (in Spot s, ref Look look) =>
            look.Colour = Vector3.Lerp(look.Colour, other, amount * Noise.Ramp(0.45f, 0.7f, Noise.Cloudy(s.At / size)));
    }

    /// <summary>What is left of a paint after a fire: metal is brown and black.</summary>
    public static Material Burnt(Material paint)
    {
        Vector3 ash = Tone.Hex("454143");
        Vector3 rust = Tone.Hex("7a4a30");
        return new Material(Vector3.Lerp(ash, paint.Colour, 0.16f), 0.08f, 0, 0.5f).With(
            (in Spot s, ref Look look) =>
            {
                var patch = Noise.Cloudy(s.At * 2.6f);
                look.Colour = Vector3.Lerp(look.Colour * (0.55f + patch * 0.7f), rust, 0.4f * Noise.Ramp(0.56f, 0.74f, patch));
            }
        );
    }

    /// <summary>
    /// Shell holes at the given places (the fourth number is the radius), soot around them and cracks everywhere.
    /// </summary>
    public static Pattern Battered(Vector4[] holes) =>
        (in Spot s, ref Look look) =>
        {
            var crack = MathF.Abs(Noise.Cloudy(s.At * 1.7f + new Vector3(3)) - 0.5f);
            look.Colour *= 0.35f + 0.65f * Noise.Ramp(0.004f, 0.016f, crack + 0.05f * Noise.Ramp(0.5f, 0.42f, Noise.Smooth(s.At * 0.9f)));
            look.Colour *= 0.8f + 0.2f * Noise.Ramp(0.35f, 0.6f, Noise.Cloudy(s.At * 0.8f + new Vector3(11)));
            foreach (var hole in holes)
            {
                var off = s.At - new Vector3(hole.X, hole.Y, hole.Z);
                if (off.LengthSquared() > hole.W * hole.W * 9)
                    continue;
                var far = off.Length() / hole.W + (Noise.Cloudy(s.At * 5) - 0.5f) * 0.9f;
                look.Colour *= 0.12f + 0.88f * Noise.Ramp(0.7f, 3f, far);
                if (far < 1)
                {
                    look.Colour = far > 0.82f ? new Vector3(0.3f, 0.22f, 0.15f) : new Vector3(0.012f, 0.009f, 0.01f);
                    look.Gloss = 0;
                }
            }
        };

    /// <summary>Bright veins of ore running through rock.</summary>
    public static Pattern Seams(string ore, float size)
    {
        var bright = Tone.Hex(ore);
        return (in Spot s, ref Look look) =>
        {
            var vein = 1 - Noise.Ramp(0.03f, 0.055f, MathF.Abs(Noise.Smooth(s.At / size) - 0.5f));
            vein *= Noise.Ramp(0.42f, 0.55f, Noise.Smooth(s.At * 1.7f + new Vector3(5)));
            look.Colour = Vector3.Lerp(look.Colour, bright, vein);
            look.Gloss = float.Lerp(look.Gloss, 0.7f, vein);
        };
    }

    /// <summary>Cut stones: every facet catches the light in its own way.</summary>
    public static Pattern Facets(float contrast) =>
        (in Spot s, ref Look look) =>
        {
            var n = s.Normal * 5;
            look.Colour *= 1 - contrast + 2 * contrast * Noise.Hash((int)MathF.Round(n.X), (int)MathF.Round(n.Y), (int)MathF.Round(n.Z));
        };

    /// <summary>The leaves of a crown: u is a random tone, v says how high on the crown the leaf sits.</summary>
    public static Pattern Leaves(string sunny)
    {
        var bright = Tone.Hex(sunny);
        return (in Spot s, ref Look look) =>
        {
            look.Colour = Vector3.Lerp(look.Colour, bright, Math.Clamp(s.Uv.X * 0.4f + s.Uv.Y * 0.5f + 0.1f, 0, 1));
        };
    }
}
