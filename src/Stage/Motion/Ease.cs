namespace Foothold.Stage;

/// <summary>How a change spreads over its time: "in" begins slowly, "out" ends slowly, "in-out" does both.</summary>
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

    /// <summary>Takes a run-up, or goes a little too far and comes back.</summary>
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
