namespace Foothold.Client;

/// <summary>
/// What one sees of it. The body looks where it goes, the turret at its target. Frames are numbers in unitSprites, and each
/// holds all sixteen sides.
/// </summary>
public sealed partial class UnitBattle
{
    const int Landwards = 2;
    const int OnParade = 10;
    const double BodySeconds = 0.2;
    static readonly float sameSide = MathF.Cos(float.DegreesToRadians(18));

    public SpriteSet[] unitSprites = [];
    public SpriteSet[] headSprites = [];
    public int[] idleFrameIndices = [0];
    public int[] moveFrameIndices = [0];
    public int[] attackFrameIndices = [0];

    /// <summary>The place in the attack at which the shot leaves.</summary>
    public int frameAttackMoment;
    public float frameIdleInterval = 0.2f;
    public float frameMoveInterval = 0.1f;
    public float frameAttackInterval = Fighting.ShotFrame;

    public int dirBodySnap;
    public int dirHeadSnap;
    public int nowAngleIndex;
    public int curIdleIndex;
    public int curMoveIndex;

    /// <summary>How fast it really moves, in a recorded battle.</summary>
    public Vector3 actualVelocity;
    public UiHpBar? ui_hpbar;
    public qz_additionalmovement? _ams;

    /// <summary>One unit of its tracks.</summary>
    public SpriteSet? print;
    Vector3 lastPrint;
    Vector3 oldPos;
    float framePhrase;
    float headTurn;
    Routine? bodyCrt;
    Routine? headCrt;

    /// <summary>Everything about it looks this way.</summary>
    void SetBodyDir(int _dirSnap)
    {
        if (dirBodySnap != _dirSnap)
            bodySprite.Heading = dirBodySnap = _dirSnap;
    }

    void ShowFrame(int frame) => bodySprite.Picture = unitSprites[frame];

    public void StopAndLookAtTarget()
    {
        if (IsPlayback)
            ForceRotateBodyWithVector(targetPos + _randomRange - Object.Position);
        else if (targetTr.Exists())
            ForceRotateBodyWithVector(Aim - Object.Position);
    }

    public void ForceRotateBodyWithVector(Vector3 _dirVelocity)
    {
        if (_dirVelocity.X != 0 || _dirVelocity.Z != 0)
            SetBodyDir(Headings.Of(_dirVelocity));
    }

    /// <summary>The side that is seen will do a little beyond its sixteenth, or whoever walks between two of them would tremble.</summary>
    bool Shows(Vector3 way) => Vector3.Dot(Vector3.Normalize(way with { Y = 0 }), Headings.Way(dirBodySnap)) > sameSide;

    public void StartBodyUpdate()
    {
        oldPos = Object.Position;
        bodyCrt?.Stop();
        bodyCrt = Run(UpdateBodyDirection());
    }

    IEnumerator<Wait> UpdateBodyDirection()
    {
        while (!isDead)
        {
            var velocity = IsPlayback
                ? curState == State.Attacking
                    ? Vector3.Zero
                    : actualVelocity
                : navAgent.Velocity;
            if (curState != State.Attacking && (velocity.X != 0 || velocity.Z != 0))
            {
                if (!Shows(velocity))
                    SetBodyDir(Headings.Of(velocity));
                if (curState == State.Idle)
                    curState = State.Moving;
            }
            else if (curState == State.Moving)
                curState = State.Idle;
            yield return Wait.Seconds(BodySeconds);
        }
    }

    protected override void OnPhysicsStep()
    {
        if (isDead || !initialized)
            return;
        if (IsPlayback)
        {
            actualVelocity = Object.Position - oldPos;
            oldPos = Object.Position;
        }
        if (curState == State.Moving)
            Walk();
        else if (curState == State.Idle)
            Rest();
        if (hasHead && targetTr.Exists())
            TurnHead();
    }

    void Walk()
    {
        sObj?.PlayEffect(SoundObject.SoundType.move);
        if (print is not null && Vector3.DistanceSquared(Object.Position, lastPrint) >= 1)
        {
            lastPrint = Object.Position;
            Effect.Instance.Print(print, lastPrint, dirBodySnap);
        }
        if ((framePhrase += (float)Clock.Step) < frameMoveInterval)
            return;
        framePhrase = 0;
        curMoveIndex = (curMoveIndex + 1) % moveFrameIndices.Length;
        ShowFrame(moveFrameIndices[curMoveIndex]);
    }

    void Rest()
    {
        sObj?.StopLoopSound(SoundObject.SoundType.move);
        if (idleFrameIndices.Length == 1)
        {
            ShowFrame(idleFrameIndices[0]);
            return;
        }
        if ((framePhrase += (float)Clock.Step) < frameIdleInterval)
            return;
        framePhrase = 0;
        curIdleIndex = (curIdleIndex + 1) % idleFrameIndices.Length;
        ShowFrame(idleFrameIndices[curIdleIndex]);
    }

    /// <summary>The way from the turret to its target.</summary>
    int HeadGoal() => Headings.Of(Aim - Object.Position);

    /// <summary>One sixteenth after the other, the shorter way round.</summary>
    void TurnHead()
    {
        var goal = HeadGoal();
        if (goal == dirHeadSnap)
        {
            headTurn = 0;
            return;
        }
        if ((headTurn += (float)Clock.Step * headMoveSpeed) < 1)
            return;
        headTurn--;
        SetHeadDir(Headings.Next(dirHeadSnap, goal, 1));
    }

    void SetHeadDir(int _dirSnap)
    {
        if (headSprite is not null)
            headSprite.Heading = dirHeadSnap = nowAngleIndex = _dirSnap;
    }

    public bool GetTargetAngleCheck(int _dir) => targetTr.Exists() && _dir == HeadGoal();

    /// <summary>Where its shots leave, on the side that it shows now.</summary>
    Vector3 Muzzle() => (headSprite ?? bodySprite).Socket("muzzle") ?? Object.Position + Vector3.UnitY / 2;

    void Flash()
    {
        if (muzzleFx.Exists())
            muzzleFx.Flash(weapon.fireVector, hasHead ? dirHeadSnap : dirBodySnap);
    }

    /// <summary>Hurt, it shows how much is left.</summary>
    public void SetHpBarUI(bool dontUpdateHpPercentage)
    {
        if (isDead)
            return;
        if (!dontUpdateHpPercentage)
            hpPercentage = hp / maxHp;
        if (hpPercentage >= 1)
        {
            RemoveHPbar();
            return;
        }
        ui_hpbar ??= Effect.Instance.SetHpBar(Object);
        ui_hpbar.SetValue(hpPercentage);
        ui_hpbar.SetTeamColor(health.team);
    }

    public void RemoveHPbar()
    {
        if (ui_hpbar.Exists())
            Effect.Instance.HideHpBar(ui_hpbar);
        ui_hpbar = null;
    }

    Tween?[] tns = [];

    /// <summary>Its colours come and go.</summary>
    public void StartYoYoColor(SkiaSharp.SKColor _color)
    {
        EndYoYoColor();
        tns = [.. Object.GetInChildren<SpriteView>().Select(view => World.Tweens.Colour(view).To(_color, 0.3).Repeat(Loop.YoYo))];
    }

    public void EndYoYoColor()
    {
        if (tns.Length == 0)
            return;
        foreach (var tween in tns)
            tween?.Stop();
        foreach (var view in Object.GetInChildren<SpriteView>())
            view.Colour = SkiaSharp.SKColors.White;
        tns = [];
        SetHpBarUI(false);
    }
}
