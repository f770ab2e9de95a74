namespace Foothold.Client;

/// <summary>Who of the squad has landed, and who is left.</summary>
public sealed partial class DropUnitButton
{
    /// <summary>It was sent. The key stays, and leads it from now on.</summary>
    public void DestroyButton()
    {
        droped = true;
        dropedUnitList.Add(this);
        Show();
    }

    /// <summary>One of them is ashore. True when the squad is led just now.</summary>
    public bool SetControlUnits(UnitBattle unit)
    {
        controlUnits.Add(unit);
        return BattleCourse.Now.Hand.Led.Contains(this);
    }

    /// <summary>One more has landed, or never will. Only with the last one nobody of them is to come.</summary>
    public void CountLanded()
    {
        landed++;
        LoseIfEmpty();
    }

    public void UnitDeadSet(UnitBattle unit)
    {
        controlUnits.Remove(unit);
        Show();
        LoseIfEmpty();
    }

    void LoseIfEmpty()
    {
        if (IsComing || controlUnits.Count > 0)
            return;
        allDead = true;
        BattleCourse.Now.Hand.Lose(this);
        Show();
    }
}
