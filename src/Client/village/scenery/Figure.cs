namespace Foothold.Client;

/// <summary>
/// A background figure: it faces the way it walks, and works or rests when it stops. Its direction can be set by whatever
/// moves it; otherwise it works it out from its own movement.
/// </summary>
public sealed class Figure : Component
{
    public const string Walk = "Walk";
    public const string Rest = "Ani_Engineer_Idle00";
    const double TurnSeconds = 0.06;
    const float MinMovement = 1e-8f;

    /// <summary>Whether the figure goes north (1) or south (-1). North is up to the right on the screen.</summary>
    public float inputV;

    /// <summary>Whether the figure goes east (1) or west (-1).</summary>
    public float inputH;

    /// <summary>Whether the figure works instead of resting when it stops.</summary>
    public bool work;
    ClipPlayer player = null!;
    SpriteView view = null!;
    Vector3 last;
    double nextTurn;
    bool isWalking;

    protected override void OnStarted()
    {
        player = Object.Require<ClipPlayer>();
        view = Object.Require<SpriteView>();
        last = Object.Position;
        player.Play(Rest);
    }

    /// <summary>Plays an action on the spot.</summary>
    public void Play(string state)
    {
        isWalking = false;
        player.Play(state);
    }

    protected override void OnFrame()
    {
        var direction = inputV != 0 || inputH != 0 ? new(inputV, 0, -inputH) : (Object.Position - last) with { Y = 0 };
        last = Object.Position;
        if (direction.LengthSquared() < MinMovement)
        {
            if (isWalking)
                Play(work ? "Ani_Engineer_Work00" : Rest);
            return;
        }
        if (!isWalking)
            player.Play(Walk);
        isWalking = true;
        Turn(Headings.Of(direction));
    }

    /// <summary>Turns the figure by one direction at a time: people don't spin round instantly.</summary>
    void Turn(int to)
    {
        if (view.Heading == to || Clock.Time < nextTurn)
            return;
        view.Heading = Headings.Next(view.Heading, to);
        nextTurn = Clock.Time + TurnSeconds;
    }
}
