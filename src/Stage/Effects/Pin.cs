namespace Foothold.Stage;

/// <summary>
/// Holds its object at a named place of a picture and turns it along: a gun on its hull, a flash at the muzzle, a fire in a
/// hole of the wall.
/// </summary>
public sealed class Pin : Component
{
    /// <summary>As both were the last time: most turrets hardly ever move.</summary>
    (SpriteView To, int Moves, int OwnMoves, int Heading, SpriteSet? Picture, bool Flip) held;

    public SpriteView? To { get; set; }
    public string Socket { get; set; } = "";

    protected override void OnCreated() => Follow();

    protected override void OnLateFrame() => Follow();

    void Follow()
    {
        if (!To.Exists())
            return;
        // What it hangs on may be pinned itself, and must have moved before
        To.Get<Pin>()?.Follow();
        if (held == Now)
            return;
        Object.Position = To.Socket(Socket) ?? To.Object.Position;
        Object.Rotation = Angles.Towards(Headings.Way(To.Heading));
        held = Now;
    }

    (SpriteView, int, int, int, SpriteSet?, bool) Now => (To!, To!.Object.Moves, Object.Moves, To.Heading, To.Picture, To.Flip);
}
