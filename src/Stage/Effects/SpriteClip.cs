namespace Foothold.Stage;

/// <summary>Pictures one after the other: an effect, or the steps of a movement. Many can play the same clip.</summary>
public sealed class SpriteClip(string name, IReadOnlyList<SpriteSet> frames, float seconds, bool loops = false)
{
    public string Name => name;
    public IReadOnlyList<SpriteSet> Frames => frames;
    public float Seconds => seconds;
    public bool Loops => loops;

    /// <summary>The number of the frame after some time, counted on through all rounds of a loop; the last one stays.</summary>
    public int FrameAt(double time)
    {
        var frame = (int)(time / seconds * frames.Count + 0.0001);
        return loops ? frame : Math.Min(frame, frames.Count - 1);
    }

    /// <summary>What is seen after some time.</summary>
    public SpriteSet At(double time) => frames[FrameAt(time) % frames.Count];
}
