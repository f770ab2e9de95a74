namespace Foothold.Workshop.Sound.Synth;

/// <summary>
/// The partials of a resonating body: frequency ratio to the lowest, level, and duration relative to the longest.
/// </summary>
public sealed record Material(params (double Ratio, double Level, double Share)[] Modes)
{
    public static readonly Material Wood = new((1, 1, 1), (2.57, 0.5, 0.5), (4.9, 0.25, 0.25), (7.4, 0.12, 0.15));
    public static readonly Material Bar = new((1, 1, 1), (3.98, 0.28, 0.3), (9.6, 0.1, 0.12));
    public static readonly Material Chime = new((1, 1, 1), (2.76, 0.35, 0.5), (5.4, 0.2, 0.25), (8.9, 0.08, 0.12));
    public static readonly Material Plate = new(
        (1, 0.7, 1),
        (1.47, 0.9, 0.8),
        (2.09, 0.8, 0.9),
        (2.56, 0.6, 0.6),
        (3.39, 0.7, 0.5),
        (4.21, 0.5, 0.4),
        (5.83, 0.35, 0.3)
    );
    public static readonly Material Coin = new((1, 1, 1), (1.53, 0.6, 0.8), (2.37, 0.5, 0.6), (3.1, 0.25, 0.4));
    public static readonly Material Bellmetal = new(
        (0.5, 0.4, 1),
        (1, 0.9, 0.8),
        (1.19, 0.5, 0.7),
        (1.5, 0.3, 0.5),
        (2, 0.7, 0.5),
        (2.67, 0.3, 0.3),
        (4.1, 0.15, 0.2)
    );
    public static readonly Material Skin = new((1, 1, 1), (1.5, 0.55, 0.8), (1.98, 0.35, 0.6), (2.44, 0.2, 0.45), (2.9, 0.1, 0.3));
    public static readonly Material Stone = new((1, 1, 1), (1.83, 0.7, 0.6), (2.71, 0.5, 0.5), (4.37, 0.3, 0.3));
}
