namespace Foothold.Stage;

/// <summary>The speed of a change over its duration: "in" starts slowly, "out" ends slowly, "in-out" does both.</summary>
public enum Ease
{
    Linear,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuint,
    OutQuint,
    InOutQuint,
    InCirc,
    OutCirc,
    InOutCirc,
    InExpo,
    OutExpo,
    InOutExpo,

    /// <summary>Starts by going backwards, or overshoots a little and comes back.</summary>
    InBack,
    OutBack,
    InOutBack,

    /// <summary>Swings around the end like a spring.</summary>
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,
}
