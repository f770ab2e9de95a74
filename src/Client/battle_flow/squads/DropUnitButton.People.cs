namespace Foothold.Client;

/// <summary>How many of the squad have landed, and how many are left.</summary>
public sealed partial class DropUnitButton
{
    /// <summary>The squad has been sent. The button stays, and leads it from now on.</summary>
    public void DestroyButton()
    {
        droped = true;
        dropedUnitList.Add(this);
        Show();
    }

    /// <summary>Adds a soldier who has come ashore. True if the squad is currently being led.</summary>
    public bool SetControlUnits(UnitBattle unit)
    {
        controlUnits.Add(unit);
        return BattleState.Now.Selection.Led.Contains(this);
    }

    /// <summary>Counts one more who has landed, or never will. After the last one, nobody is still to come.</summary>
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
        BattleState.Now.Selection.Remove(this);
        Show();
    }
}
