namespace Foothold.Client;

/// <summary>
/// What a unit looks like. The body faces in the direction of movement, the turret towards the target. Frames are indices into
/// unitSprites, and each contains all sixteen directions.
/// </summary>
public sealed partial class UnitBattle
{
    /// <summary>The direction in which units coming from the sea face, and their guns point.</summary>
    internal const int Landwards = 2;

    const int OnParade = 10;
    const double BodySeconds = 0.2;
    const float IdleFrame = 0.2f;
    const float MoveFrame = 0.1f;

    /// <summary>A unit that walks at less than this fraction of its speed is being pushed, and doesn't turn.</summary>
    const float MinPace = 0.3f;

    /// <summary>How many sixteenths of a full turn a turret makes in a second.</summary>
    const float HeadSpeed = 10;

    /// <summary>
    /// The cosine of the angle up to which a unit keeps the direction shown. That is slightly more than half a sixteenth;
    /// otherwise a unit walking between two directions would flicker.
    /// </summary>
    static readonly float sameDirection = MathF.Cos(float.DegreesToRadians(18));

    // Set by the template
    public SpriteView bodySprite = null!;
    public SpriteView? headSprite;

    /// <summary>The turret at rest, and while it recoils.</summary>
    public SpriteSet[] headSteps = [];

    public SpriteSet[] unitSprites = [];
    public int[] idleFrameIndices = [0];
    public int[] moveFrameIndices = [0];
    public int[] attackFrameIndices = [0];

    /// <summary>The frames of the attack at which a shot leaves.</summary>
    public int[] frameAttackMoment = [0];

    /// <summary>Whether the unit has a turret.</summary>
    bool hasHead => headSprite is not null;

    public int dirBodySnap;
    public int dirHeadSnap;

    /// <summary>The current frame of walking or standing.</summary>
    int frame;

    /// <summary>How long that frame has been shown.</summary>
    float framePhrase;

    /// <summary>How far the turret has turned towards the next direction, from 0 to 1.</summary>
    float headTurn;

    Routine? bodyCrt;
    SceneObject? muzzleFx;

    protected override void OnPhysicsStep()
    {
        if (isDead || !initialized)
            return;
        if (isReplayed)
            WalkOn();
        if (curState == State.Moving)
        {
            sObj?.PlayEffect(SoundObject.SoundType.move);
            Animate(moveFrameIndices, MoveFrame);
        }
        else if (curState == State.Idle)
        {
            sObj?.StopLoopSound(SoundObject.SoundType.move);
            Animate(idleFrameIndices, IdleFrame);
        }
        if (hasHead && HasAim)
            TurnHead();
    }

    void Animate(int[] frames, float interval)
    {
        framePhrase += (float)Clock.Step;
        if (framePhrase >= interval)
        {
            framePhrase = 0;
            frame++;
        }
        ShowFrame(frames[frame % frames.Length]);
    }

    void ShowFrame(int frame) => bodySprite.Picture = unitSprites[frame];

    /// <summary>Turns the body in this direction.</summary>
    void SetBodyDir(int _dirSnap)
    {
        dirBodySnap = _dirSnap;
        bodySprite.Heading = _dirSnap;
    }

    /// <summary>Turns an attacker who comes ashore towards the land.</summary>
    internal void FaceLand()
    {
        SetBodyDir(Landwards);
        SetHeadDir(Landwards);
    }

    /// <summary>Turns the body towards the target: a unit without a turret fires in the direction it faces.</summary>
    void StopAndLookAtTarget()
    {
        if (HasAim)
            ForceRotateBodyWithVector(Aim - Object.Position);
    }

    void ForceRotateBodyWithVector(Vector3 _dirVelocity)
    {
        if (_dirVelocity.X != 0 || _dirVelocity.Z != 0)
            SetBodyDir(Headings.Of(_dirVelocity));
    }

    bool IsFacing(Vector3 direction) =>
        Vector3.Dot(Vector3.Normalize(direction with { Y = 0 }), Headings.Direction(dirBodySnap)) > sameDirection;

    public void StartBodyUpdate()
    {
        bodyCrt?.Stop();
        bodyCrt = Run(UpdateBodyDirection());
    }

    IEnumerator<Wait> UpdateBodyDirection()
    {
        while (!isDead)
        {
            var velocity = navAgent.Velocity;
            if (curState != State.Attacking && (velocity.X != 0 || velocity.Z != 0))
            {
                if (velocity.Length() > navAgent.Speed * MinPace && !IsFacing(velocity))
                    ForceRotateBodyWithVector(velocity);
                if (curState == State.Idle)
                    curState = State.Moving;
            }
            else if (curState == State.Moving)
                curState = State.Idle;
            yield return Wait.Seconds(BodySeconds);
        }
    }

    /// <summary>The direction from the turret to the target.</summary>
    int TargetDirection() => Headings.Of(Aim - Object.Position);

    /// <summary>Turns the turret towards the target, one sixteenth at a time, the shorter way round.</summary>
    void TurnHead()
    {
        var goal = TargetDirection();
        if (goal == dirHeadSnap)
        {
            headTurn = 0;
            return;
        }
        headTurn += (float)Clock.Step * HeadSpeed;
        if (headTurn < 1)
            return;
        headTurn--;
        SetHeadDir(Headings.Next(dirHeadSnap, goal, 1));
    }

    /// <summary>Points the turret at a place at once.</summary>
    public void SetHeadToTarget(Vector3 target) => SetHeadDir(Headings.Of(target - Object.Position));

    void SetHeadDir(int _dirSnap)
    {
        if (headSprite is null)
            return;
        dirHeadSnap = _dirSnap;
        headSprite.Heading = _dirSnap;
    }

    bool GetTargetAngleCheck(int _dir) => targetHealth.Exists() && _dir == TargetDirection();

    /// <summary>The position of the muzzle, for the direction in which the gun points.</summary>
    public Vector3 GetMuzPosi() => (headSprite ?? bodySprite).Socket("muzzle") ?? Object.Position + Vector3.UnitY / 2;

    void MakeMuzzle()
    {
        if (muzzleFx.Exists() || (muzzlePrefab ?? qz_bundlemanager.GetSafePrefab(WeaponModels.DefaultMuzzle)) is not { } template)
            return;
        muzzleFx = template.Make(Object);
        muzzleFx.Active = false;
    }

    void Flash()
    {
        if (muzzleFx.Exists())
            muzzleFx.Flash(weapon.fireVector, hasHead ? dirHeadSnap : dirBodySnap);
        if (headSprite is not null)
            Run(headSprite.Recoil(headSteps));
    }
}
