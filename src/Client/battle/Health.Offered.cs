namespace Foothold.Client;

public sealed partial class Health
{
    const float dotHealInterval = 0.3f;
    const double BombCheckSeconds = 0.5;

    /// <summary>An explosive charge, and the time at which it goes off.</summary>
    sealed record TimeBomb(SceneObject unit, Weapon weapon, double timer);

    double lastHealTime = double.NegativeInfinity;
    List<TimeBomb>? timebombList;
    Routine? bombCheck;

    public float GetHealth() => unit?.hp ?? bld!.hp;

    /// <summary>Heals the unit or building, but no faster if several sources do so at once.</summary>
    public void Heal(float healAmount, int healUID)
    {
        if (Clock.Time < lastHealTime + dotHealInterval)
            return;
        lastHealTime = Clock.Time;
        Heal(healAmount);
    }

    /// <summary>Plants an explosive charge on the unit or building. It goes off after the weapon's delay.</summary>
    public void InstallBomb(SceneObject unit, Weapon weapon)
    {
        if (bombCheck is not { IsDone: false })
            CheckTimeBomb();
        // The newest goes off first
        timebombList!.Insert(0, new(unit, weapon, Clock.Time + (weapon.GetProperty()?.atkDelay ?? 0)));
    }

    /// <summary>Starts to look for charges that are due. The first charge does so by itself.</summary>
    public void CheckTimeBomb()
    {
        timebombList = [];
        bombCheck = Run(SetOffBombs(timebombList));
    }

    IEnumerator<Wait> SetOffBombs(List<TimeBomb> bombs)
    {
        while (!hasDestroyed)
        {
            foreach (var bomb in bombs.FindAll(bomb => bomb.timer <= Clock.Time))
            {
                bombs.Remove(bomb);
                bomb.weapon.AttackTarget(this, bomb.unit, Vector3.Zero);
            }
            yield return Wait.Seconds(BombCheckSeconds);
        }
    }
}
