namespace Foothold.Client;

/// <summary>What attackers can carry away.</summary>
public sealed partial class Building
{
    const int Mixed = 4;
    static readonly Vector3 hidden = new(999);

    public readonly List<SceneObject> resBoxs = [];
    public qz_battleresource.Stealable? stealableData;

    public void SetStealable(qz_battleresource.Stealable param)
    {
        stealableData = param;
        qz_battleresource.currentStageResource!.stealables.Add(param);
        if (param.Total <= 0)
            return;
        var isMixed = param.sType is qz_battleresource.StealableType.PROTECTED_STORAGE or qz_battleresource.StealableType.COMMANDCENTER;
        AddBox(isMixed ? Mixed : specBldInfo!.resType);
    }

    /// <summary>What a producer has made since its owner looked, as far as it has room.</summary>
    public void RefreshProduced()
    {
        if (specBldInfo!.ex_type != SpecBuilding.exType.RES)
            return;
        InitCapacityRes();
        UpdateResourceCharge();
    }

    void AddBox(int type)
    {
        var box = qz_bundlemanager.GetSafePrefab("Building/Res_Box")!.Make<ResourceBox>();
        if (type is >= 0 and <= Mixed)
            box.Init(stealableData!, this, type);
        resBoxs.Add(box.Object);
        box.Object.Position = hidden;
    }
}
