namespace Foothold.Client;

/// <summary>The loot that attackers can take from a building, once it has been destroyed.</summary>
sealed class BuildingLoot(Building building)
{
    static readonly Vector3 outOfSight = new(999);

    public readonly List<SceneObject> resBoxs = [];
    public qz_battleresource.Stealable? stealableData;

    public bool IsThere => resBoxs.Count > 0;

    public void SetStealable(qz_battleresource.Stealable param)
    {
        stealableData = param;
        qz_battleresource.currentStageResource!.stealables.Add(param);
        if (param.Total <= 0)
            return;
        var isMixed = param.sType is qz_battleresource.StealableType.PROTECTED_STORAGE or qz_battleresource.StealableType.COMMANDCENTER;
        var type = isMixed ? LootRow.Mixed : building.specBldInfo!.resType;
        var box = qz_bundlemanager.GetSafePrefab("Building/Res_Box")!.Make<ResourceBox>();
        if (type is >= 0 and <= LootRow.Mixed)
            box.Init(param, building, type);
        box.Object.Position = outOfSight;
        resBoxs.Add(box.Object);
    }

    public void Spill()
    {
        foreach (var box in resBoxs)
        {
            box.Position = building.Object.Position;
            box.Require<ResourceBox>().FindTarget();
        }
    }
}
