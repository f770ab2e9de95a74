namespace Foothold.Client;

/// <summary>Temporary conditions: stunned, hurried, in smoke, turned against its own side.</summary>
public sealed partial class Health
{
    public enum BuffType
    {
        Normal,
        Stun,
        Sti,
    }

    public enum EtcType
    {
        Normal,
        InSmoke,
    }

    const double CheckSeconds = 0.1;

    /// <summary>
    /// A smoke cloud takes effect once a second. If its effect ended any sooner, units would get a shot in between.
    /// </summary>
    const float SmokeSeconds = 1.1f;

    /// <summary>
    /// Whether the unit or building is stunned or hurried. Only the latest of the two counts: a stunned unit is no longer
    /// hurried.
    /// </summary>
    public BuffType buffType;

    /// <summary>Whether the unit or building is in smoke. That can come on top of being stunned or hurried.</summary>
    public EtcType etcType;

    // How many more seconds buffType and etcType last
    float buffTime;
    float etcTime;
    Routine? disturbCrt;

    /// <summary>The stars or arrows that stand for buffType.</summary>
    FollowingEffect? buffSign;

    /// <summary>Whether the unit or building is stunned or in smoke: then it neither looks for a target nor fires.</summary>
    public bool IsBlind => buffType == BuffType.Stun || etcType == EtcType.InSmoke;

    /// <summary>Ends all conditions, for a unit that comes back from a pool.</summary>
    public void Recover()
    {
        buffType = BuffType.Normal;
        etcType = EtcType.Normal;
    }

    /// <summary>Stuns the unit or building: for this many seconds it neither moves nor fires nor looks for a target.</summary>
    public void GetStun(float time)
    {
        // Otherwise a hurried unit would stay faster for the rest of the battle
        EndBuff();
        buffTime = time;
        buffType = BuffType.Stun;
    }

    /// <summary>Makes the unit move and fire faster by this fraction.</summary>
    public void GetSteamUp(float time, float speed)
    {
        buffTime = time;
        buffType = BuffType.Sti;
        unit?.SetSpeed(speed);
    }

    void EndBuff()
    {
        if (buffType == BuffType.Sti)
            unit?.SetSpeed(0);
        buffType = BuffType.Normal;
    }

    /// <summary>Shows that the unit or building is now stunned or hurried, instead of what it was before.</summary>
    public void ShowBuff(PoolManager? signs, float seconds)
    {
        buffSign?.Leave(this);
        buffSign = signs?.ShowOn(this, seconds);
    }

    public void GetInSmoke()
    {
        etcTime = SmokeSeconds;
        etcType = EtcType.InSmoke;
    }

    /// <summary>Makes a defender fight for the attackers for a while.</summary>
    public void Disturb(float time)
    {
        disturbCrt?.Stop();
        disturbCrt = Run(ChangeSides(time));
    }

    IEnumerator<Wait> ChangeSides(float time)
    {
        unit?.StartBattle(null);
        team = Team.A;
        yield return Wait.Seconds(time);
        team = Team.B;
        unit?.EndYoYoColor();
        bld?.EndYoYoColor();
    }

    /// <summary>Starts counting down all conditions. Call it once, when the unit or building joins a battle.</summary>
    public void CheckHealthCrt() => Run(Check());

    IEnumerator<Wait> Check()
    {
        while (!hasDestroyed)
        {
            CheckBuff();
            CheckEtc();
            yield return Wait.Seconds(CheckSeconds);
        }
    }

    public void CheckBuff()
    {
        if (buffType == BuffType.Normal)
            return;
        buffTime -= (float)CheckSeconds;
        if (buffTime <= 0)
            EndBuff();
    }

    public void CheckEtc()
    {
        if (etcType == EtcType.Normal)
            return;
        etcTime -= (float)CheckSeconds;
        if (etcTime <= 0)
            etcType = EtcType.Normal;
    }
}
