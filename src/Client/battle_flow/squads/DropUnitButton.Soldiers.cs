namespace Foothold.Client;

/// <summary>How many of the squad have landed, and how many are left.</summary>
public sealed partial class DropUnitButton
{
    /// <summary>Marks the squad as sent. The button stays, and selects the squad for orders from now on.</summary>
    public void DestroyButton()
    {
        droped = true;
        dropedUnitList.Add(this);
        Show();
    }

    /// <summary>Adds a soldier who has come ashore. Returns true if the squad is currently selected.</summary>
    public bool SetControlUnits(UnitBattle unit)
    {
        controlUnits.Add(unit);
        return BattleState.Now.Selection.Commanded.Contains(this);
    }

    /// <summary>Counts a soldier who has landed, or never will because the battle is over.</summary>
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
