namespace Foothold.Client;

/// <summary>Repairs a building under fire, if its equipment can do that. In the meantime a hammer is shown over it.</summary>
sealed class BuildingRepair(Building building)
{
    const double StepSeconds = 1;

    SceneObject? repairAni;

    public void CreateRepair()
    {
        repairAni = qz_bundlemanager.GetSafePrefab("UI_2/Bld_heal_ani")!.Make(building.um!.worldEntityBucket);
        repairAni.Name = "repairAni";
        repairAni.Require<UI_Fixing>().Init(building.Object, true, building.OverRoof);
        repairAni.Active = false;
    }

    public void SetRepair(bool on)
    {
        if (repairAni.Exists())
            repairAni.Active = on;
    }

    /// <param name="amount">Hit points per step.</param>
    public IEnumerator<Wait> Mend(float amount)
    {
        var isRunning = false;
        while (!building.hasDestroyed)
        {
            var needs = building.hp < building.maxHp;
            SetRepair(needs);
            if (needs)
            {
                building.hp = Math.Min(building.maxHp, building.hp + amount);
                building.SetHpBarUI(true);
                building.Note(RecordType.HP_BUILDING);
            }
            if (needs != isRunning)
                building.Note(RecordType.REPAIR_BUILDING, state: needs ? 0 : 1);
            isRunning = needs;
            yield return Wait.Seconds(StepSeconds);
        }
        SetRepair(false);
    }
}
