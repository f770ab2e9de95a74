using SkiaSharp;

namespace Foothold.Client;

/// <summary>The colours of an equipment grade: two tones behind its picture, and one for its name on paper.</summary>
public readonly record struct Grade(SKColor High, SKColor Low, SKColor Text)
{
    /// <summary>The colours by grade. The first are for things without one.</summary>
    static readonly Grade[] all =
    [
        new(Theme.PaperLow, Theme.PaperEdge, Theme.InkSoft),
        new(Theme.Hex(0xB3C2C9), Theme.Hex(0x7B8E97), Theme.Hex(0x55666E)),
        new(Theme.Hex(0xA6D36B), Theme.Hex(0x5C9A35), Theme.Hex(0x3B7A1E)),
        new(Theme.Hex(0x86C8EE), Theme.Hex(0x357FB5), Theme.Hex(0x1F6A9C)),
        new(Theme.Hex(0xFFD978), Theme.Hex(0xE08A1C), Theme.Hex(0x9A5A06)),
    ];

    public static Grade Of(int grade) => all[Math.Clamp(grade, 0, all.Length - 1)];
}
