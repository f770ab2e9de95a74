namespace Foothold.Client;

/// <summary>Orders that nobody gives yet, and a victory that nobody celebrates.</summary>
public sealed partial class UnitBattle
{
    const double WinSeconds = 3;
    const double ShakeSeconds = 0.3;
    const float ShakeDegrees = 1.2f;

    Tween? moveTn;

    public int GetLv() => level;

    public void UnitTest(SceneObject _target) => targetTr = _target;

    public void SetFlareTime(float flareDuration) => flareReleaseTime = Clock.StepTime + flareDuration;

    /// <summary>Sends it to a place, whatever it was told before.</summary>
    public void SetFlareGround(Health? hitTarget, Vector3 hitPos, float duration)
    {
        goFlare = true;
        positionChange = true;
        ReleaseTarget(false);
        SetTargetGround(hitPos);
        SetFlareTime(duration);
    }

    /// <param name="walks">It gives its place free, and is ready to go with the next frame.</param>
    public void ReleaseTarget(bool walks)
    {
        targetTr = null;
        targetHealth = null;
        if (obstacle is not null)
            obstacle.Enabled = false;
        if (walks)
            Run(NavAgentEnable());
    }

    IEnumerator<Wait> NavAgentEnable()
    {
        yield return Wait.Frame;
        navAgent.Enabled = true;
    }

    /// <summary>Fires from where it stands.</summary>
    public void AttackTarget()
    {
        navAgent.Enabled = false;
        if (!hasHead)
            StopAndLookAtTarget();
        if (attackFrameUpdate is null)
            attackFrameUpdate = Run(AttackFrameUpdate());
    }

    /// <summary>Puts down its gun, and ends the battle for everybody.</summary>
    public void BattleWin()
    {
        curState = State.Win;
        navAgent.Enabled = false;
        if (obstacle is not null)
            obstacle.Enabled = false;
        if (IsPlayback || BattleCourse.Now.battleGameOver)
            return;
        BattleCourse.Now.battleGameOver = true;
        if (qz_tutorialmanager.playIntro)
        {
            qz_tutorialmanager.instance.OrNone()?.TriggerNextTutorial();
            return;
        }
        UI_VillageMenu.instance!.StopTimer();
        CallAfter(WinSeconds, GameOver);
    }

    /// <summary>An engine that runs shakes its vehicle.</summary>
    public void MoveShake()
    {
        if (health.attribute is Health.Attribute.Ac or Health.Attribute.Tank && moveTn is not { IsPlaying: true })
            moveTn = World.Tweens.Rotation(bodySprite.Object).Shake(new(ShakeDegrees), ShakeSeconds).Repeat(Loop.Restart);
    }

    public void StopShake() => moveTn?.Stop();
}
