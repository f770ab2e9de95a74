namespace Foothold.Stage;

public enum Wrap
{
    /// <summary>One line, which shrinks and then ends in dots.</summary>
    Never,

    /// <summary>For names: one line, which shrinks and then breaks in two. In three only if it would be cut otherwise.</summary>
    Twice,

    /// <summary>As many lines as it takes.</summary>
    Words,
}
