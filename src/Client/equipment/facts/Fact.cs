namespace Foothold.Client;

/// <summary>
/// One thing that can be said about a unit or a building in numbers: by level, or one value for all levels, and what equipment adds to it.
/// </summary>
sealed record Fact(string Name, string Icon, float[] Levels, float Most)
{
    /// <summary>How a value is written. Some are words or times, where a number would tell nobody anything.</summary>
    public Func<float, string> Show { get; init; } = Text;
    public string Bonus { get; init; } = "";
    public bool IsPrice { get; init; }

    public float At(int level) => Levels[Math.Clamp(level - 1, 0, Levels.Length - 1)];

    /// <summary>
    /// How long the bar of a value is. Values grow ever faster with the level, so that the first of them would hardly be seen.
    /// </summary>
    public float Length(float value) =>
        Most <= 0 ? 0
        : Levels.Length > 1 ? MathF.Sqrt(value / Most)
        : value / Most;

    /// <summary>0.53 is 53: fractions like it are a little less in memory.</summary>
    public static int Percent(float part) => (int)MathF.Floor(part * 100 + 0.001f);

    /// <summary>
    /// What a piece of equipment adds, in per cent. Small steps are told to the tenth: nobody pays for what he can't see.
    /// </summary>
    public static string Share(float part) => World.Current.Language.Number(part * 100, "0.#");

    public static string Text(float number) =>
        number == MathF.Floor(number) ? TFUtil.NumberFormat(number) : World.Current.Language.Number(number, "0.##");
}
