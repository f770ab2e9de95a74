namespace Foothold.Client;

public sealed partial class UnitBattle
{
    public SceneObject? targetTr => targetHealth.OrNull()?.Object;

    public int GetLv() => level;

    public void UnitTest(SceneObject _target) => targetHealth = _target.Get<Health>();

    public void SetFlareTime(float flareDuration) => flareReleaseTime = Clock.StepTime + flareDuration;

    public void SetFlareGround(Health? hitTarget, Vector3 hitPos, float duration) => SetFlareTarget(null, hitPos, duration);

    /// <param name="walks">Whether the unit starts walking again in the next frame.</param>
    public void ReleaseTarget(bool walks)
    {
        LoseTarget();
        StopBlocking();
        if (walks)
            Run(NavAgentEnable());
    }

    /// <summary>Lets the unit walk from the next frame on: until then, its own obstacle is still in its way.</summary>
    public IEnumerator<Wait> NavAgentEnable()
    {
        yield return Wait.Frame;
        navAgent.Enabled = true;
    }

    public void AttackTarget()
    {
        if (attackFrameUpdate is not { IsDone: false })
            attackFrameUpdate = Run(AttackFrameUpdate());
    }

    /// <summary>Ends the battle for everybody.</summary>
    public void BattleWin() => Building.EndBattle();

    public static void GameOver() => Building.GameOver();

    public static void GoShowResultPopup() => UI_VillageMenu.ShowResultPopup();

    /// <summary>Makes the unit's colours pulse.</summary>
    public void StartYoYoColor(SkiaSharp.SKColor _color)
    {
        foreach (var view in Object.GetInChildren<SpriteView>())
            World.Tweens.Colour(view).To(_color, 0.3).Repeat(Loop.YoYo);
    }

    /// <summary>Shakes a vehicle, as a running engine does.</summary>
    public void MoveShake(float _pow)
    {
        if (health.attribute is Health.Attribute.Ac or Health.Attribute.Tank)
            World.Tweens.Rotation(bodySprite.Object).Shake(new(1.2f), 0.3).Repeat(Loop.Restart);
    }

    public void StopShake() => World.Tweens.Rotation(bodySprite.Object).Stop();
}
