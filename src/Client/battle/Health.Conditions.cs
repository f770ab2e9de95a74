namespace Foothold.Client;

/// <summary>What passes: stunned, driven on, in smoke, turned against its own side.</summary>
public sealed partial class Health
{
    const double CheckSeconds = 0.1;
    const double BombSeconds = 0.5;

    /// <summary>A cloud comes over somebody once a second. Who saw again just before that would fire every time.</summary>
    const float SmokeSeconds = 1.1f;

    public sealed record TimeBomb(SceneObject unit, Weapon weapon, double timer, Weapon.Property property);

    public Routine? disturbCrt;
    public List<TimeBomb>? timebombList;

    /// <summary>It neither moves nor fires nor looks for a target.</summary>
    public void GetStun(float time)
    {
        // Or it would stay faster for the rest of the battle
        if (buffType == BuffType.Sti)
            EndSteamUp();
        buffTime = time;
        buffType = BuffType.Stun;
    }

    /// <summary>It moves and fires faster by a part of its speed.</summary>
    public void GetSteamUp(float time, float speed)
    {
        buffTime = time;
        upSpeed = speed;
        buffType = BuffType.Sti;
        unit?.SetSpeed(speed);
    }

    void EndSteamUp()
    {
        upSpeed = 0;
        unit?.SetSpeed(0);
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

    /// <summary>Whoever joins a battle calls it once.</summary>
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
        if (buffType == BuffType.Normal || (buffTime -= (float)CheckSeconds) > 0)
            return;
        if (buffType == BuffType.Sti)
            EndSteamUp();
        buffType = BuffType.Normal;
    }

    public void CheckEtc()
    {
        if (etcType != EtcType.Normal && (etcTime -= (float)CheckSeconds) <= 0)
            etcType = EtcType.Normal;
    }

    public void CheckTimeBomb()
    {
        if (bld is null)
            return;
        timebombList = [];
        Run(Tick(timebombList));
    }

    IEnumerator<Wait> Tick(List<TimeBomb> bombs)
    {
        while (!hasDestroyed)
        {
            for (var i = bombs.Count - 1; i >= 0; i--)
                if (bombs[i] is var bomb && bomb.timer <= Clock.Time)
                {
                    bomb.weapon.AttackTarget(this, bomb.unit, Vector3.Zero);
                    bombs.RemoveAt(i);
                }
            yield return Wait.Seconds(BombSeconds);
        }
    }

    public void InstallBomb(SceneObject unit, Weapon weapon) =>
        timebombList?.Add(new(unit, weapon, Clock.Time + weapon.GetProperty().atkDelay, weapon.GetProperty()));
}
