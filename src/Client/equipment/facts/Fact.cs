namespace Foothold.Client;

/// <summary>
/// One numeric fact about a unit or a building: a value per level or a single value, and what equipment adds.
/// </summary>
sealed record Fact(string Name, string Icon, float[] Levels, float Max)
{
    /// <summary>Formats a value. Some are words or times, because a bare number would mean nothing.</summary>
    public Func<float, string> Show { get; init; } = Text;
    public string Bonus { get; init; } = "";
    public bool IsPrice { get; init; }

    public float At(int level) => Levels[Math.Clamp(level - 1, 0, Levels.Length - 1)];

    /// <summary>
    /// The length of the bar for a value, from 0 to 1. Values grow ever faster with the level, so on a linear scale the bars
    /// of the first levels would hardly show.
    /// </summary>
    public float Length(float value) =>
        Max <= 0 ? 0
        : Levels.Length > 1 ? MathF.Sqrt(value / Max)
        : value / Max;

    /// <summary>
    /// Converts a fraction to percent: 0.53 gives 53, although floating-point fractions are often slightly too small.
    /// </summary>
    public static int Percent(float part) => (int)MathF.Floor(part * 100 + 0.001f);

    /// <summary>
    /// What a piece of equipment adds, in percent. Small steps are shown to one decimal place: players don't pay for an
    /// effect they can't see.
    /// </summary>
    public static string Share(float part) => World.Current.Language.Number(part * 100, "0.#");

    public static string Text(float number) =>
        number == MathF.Floor(number) ? TFUtil.NumberFormat(number) : World.Current.Language.Number(number, "0.##");
}
