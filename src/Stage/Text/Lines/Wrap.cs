namespace Foothold.Stage;

public enum Wrap
{
    /// <summary>One line, which first shrinks and then ends with an ellipsis.</summary>
    Never,

    /// <summary>
    /// For names: one line, which first shrinks and then breaks in two. Three only if it would otherwise be cut off.
    /// </summary>
    Twice,

    /// <summary>As many lines as necessary.</summary>
    Words,
}
