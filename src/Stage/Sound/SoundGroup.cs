namespace Foothold.Stage;

/// <summary>Sounds that are made louder and softer together. A group may lie within another one.</summary>
public sealed class SoundGroup(SoundGroup? above = null)
{
    float decibels;
    float level = 1;

    /// <summary>0 leaves everything as it is; -80 can't be heard.</summary>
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
