namespace Foothold.Stage;

/// <summary>
/// A sequence of pictures: an effect, or the frames of a movement. It can be played by several players at once.
/// </summary>
public sealed class SpriteClip(string name, IReadOnlyList<SpriteSet> frames, float seconds, bool loops = false)
{
    public string Name => name;
    public IReadOnlyList<SpriteSet> Frames => frames;
    public float Seconds => seconds;
    public bool Loops => loops;

    /// <summary>
    /// The number of the frame after some time. It keeps increasing in a loop; otherwise the last frame stays.
    /// </summary>
    public int FrameAt(double time)
    {
        var frame = (int)(time / seconds * frames.Count + 0.0001);
        return loops ? frame : Math.Min(frame, frames.Count - 1);
    }

    /// <summary>The picture after some time.</summary>
    public SpriteSet At(double time) => frames[FrameAt(time) % frames.Count];
}
