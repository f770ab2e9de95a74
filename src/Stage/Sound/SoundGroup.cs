namespace Foothold.Stage;

/// <summary>Sounds that share a volume control. Groups can be nested.</summary>
public sealed class SoundGroup(SoundGroup? above = null)
{
    float decibels;
    float level = 1;

    /// <summary>The change in volume: 0 is none, and -80 makes everything inaudible.</summary>
    public float Decibels
    {
        get => decibels;
        set
        {
            decibels = value;
            level = MathF.Pow(10, value / 20);
        }
    }

    internal float Level => above is null ? level : level * above.Level;
}
