namespace Foothold.Stage;

public enum Loop
{
    /// <summary>From the beginning again.</summary>
    Restart,

    /// <summary>There and back.</summary>
    YoYo,

    /// <summary>The same change once more, on top of the last one.</summary>
    Incremental,
}
