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

    /// <summary>Only the latest one counts: a stunned unit is no longer hurried.</summary>
    public BuffType buffType;

    /// <summary>Smoke comes on top of that.</summary>
    public EtcType etcType;

    // How many more seconds each of the two lasts
    float buffTime;
    float etcTime;
    Routine? disturbCrt;

    /// <summary>Stunned or in smoke, it neither looks for a target nor fires.</summary>
    public bool IsBlind => buffType == BuffType.Stun || etcType == EtcType.InSmoke;

    /// <summary>A unit that comes back from a pool starts without any of this.</summary>
    public void Recover()
    {
        buffType = BuffType.Normal;
        etcType = EtcType.Normal;
    }

    /// <summary>It neither moves nor fires nor looks for a target.</summary>
    public void GetStun(float time)
    {
        // Otherwise it would stay faster for the rest of the battle
        EndBuff();
        buffTime = time;
        buffType = BuffType.Stun;
    }

    /// <summary>It moves and fires faster by this fraction.</summary>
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

    public void GetInSmoke()
    {
        etcTime = SmokeSeconds;
        etcType = EtcType.InSmoke;
    }

    /// <summary>For a while it fights for the attackers.</summary>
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

    /// <summary>Call once when joining a battle.</summary>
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
