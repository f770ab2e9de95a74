namespace Foothold.Stage;

public enum Loop
{
    /// <summary>Starts from the beginning again.</summary>
    Restart,

    /// <summary>Goes there and back.</summary>
    YoYo,

    /// <summary>Repeats the same change, starting from where the last one ended.</summary>
    Incremental,
}
