namespace Foothold.Stage;

/// <summary>How suitable a position is for a line break. If both fit, the better one wins.</summary>
enum Break : byte
{
    /// <summary>Inside a character, before an accent or half a surrogate pair: lines are never broken here.</summary>
    Inside,
    Never,

    /// <summary>Between any two letters, if a word is longer than a whole line.</summary>
    Anywhere,

    /// <summary>
    /// Inside a long word, where it does the least harm: between Korean syllables, or between a number and its unit.
    /// </summary>
    InWord,

    /// <summary>At a soft hyphen, which then becomes visible.</summary>
    Hyphen,
    Usual,
    Always,
}
