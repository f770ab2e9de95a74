namespace Foothold.Stage;

public enum Wrap
{
    /// <summary>The text stays on one line, which first shrinks and then ends with an ellipsis.</summary>
    Never,

    /// <summary>
    /// The text of a name is on one line, which first shrinks and then breaks into two, or three if it would otherwise be cut
    /// off.
    /// </summary>
    Twice,

    /// <summary>The text has as many lines as necessary.</summary>
    Words,
}
