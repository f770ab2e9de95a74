using SkiaSharp;

namespace Foothold.Client;

/// <summary>How fine a piece of equipment is: two tones behind its picture, and one for its name on paper.</summary>
public readonly record struct Grade(SKColor High, SKColor Low, SKColor Text)
{
    /// <summary>The first is for none.</summary>
    static readonly Grade[] all =
    [
        new(Look.PaperLow, Look.PaperEdge, Look.InkSoft),
        new(Look.Hex(0xB3C2C9), Look.Hex(0x7B8E97), Look.Hex(0x55666E)),
        new(Look.Hex(0xA6D36B), Look.Hex(0x5C9A35), Look.Hex(0x3B7A1E)),
        new(Look.Hex(0x86C8EE), Look.Hex(0x357FB5), Look.Hex(0x1F6A9C)),
        new(Look.Hex(0xFFD978), Look.Hex(0xE08A1C), Look.Hex(0x9A5A06)),
    ];

    public static Grade Of(int grade) => all[Math.Clamp(grade, 0, all.Length - 1)];
}
