namespace Foothold.Stage;

/// <summary>How well a line may end before a letter. The better one wins when both fit.</summary>
enum Break : byte
{
    /// <summary>It isn't a letter of its own: a mark, or half of one.</summary>
    Inside,
    Never,

    /// <summary>Between any two letters, when a word is longer than a whole line.</summary>
    Anywhere,

    /// <summary>Inside a long word where it hurts least: between Korean syllables, between a number and its unit.</summary>
    InWord,

    /// <summary>At a soft hyphen, which then shows.</summary>
    Hyphen,
    Usual,
    Always,
}
