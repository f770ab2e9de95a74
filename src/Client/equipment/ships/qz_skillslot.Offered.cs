namespace Foothold.Client;

public sealed partial class qz_skillslot
{
    /// <summary>Shows the slot as one with the ship's own skill.</summary>
    public void SetBaseSkill()
    {
        isBaseSkill = true;
        RefreshData();
    }

    /// <summary>Shows the slot as one whose skill the player chooses.</summary>
    public void SetFlexibleSkill()
    {
        isBaseSkill = false;
        RefreshData();
    }
}
