namespace Foothold.Stage;

/// <summary>
/// Attaches its object to a named point of a picture, and rotates with it: a gun on its hull, a flash at the muzzle, a fire in
/// a hole in the wall.
/// </summary>
public sealed class SocketAttachment : Component
{
    /// <summary>
    /// The last state of both objects. The place is only calculated again if it has changed, because most turrets hardly ever
    /// move.
    /// </summary>
    (SpriteView To, int Moves, int OwnMoves, int Heading, SpriteSet? Picture, bool Flip) lastState;

    public SpriteView? To { get; set; }
    public string Socket { get; set; } = "";

    protected override void OnCreated() => Follow();

    protected override void OnLateFrame() => Follow();

    void Follow()
    {
        if (!To.Exists())
            return;
        // The object it is attached to may be attached to something itself, and must be moved first
        To.Get<SocketAttachment>()?.Follow();
        if (lastState == CurrentState)
            return;
        Object.Position = To.Socket(Socket) ?? To.Object.Position;
        Object.Rotation = Angles.Towards(Headings.Direction(To.Heading));
        lastState = CurrentState;
    }

    (SpriteView, int, int, int, SpriteSet?, bool) CurrentState =>
        (To!, To!.Object.MoveCount, Object.MoveCount, To.Heading, To.Picture, To.Flip);
}
