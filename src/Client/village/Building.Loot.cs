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
        if (param.Total <= 0) return;
        var isMixed = param.sType is qz_battleresource.StealableType.PROTECTED_STORAGE or qz_battleresource.StealableType.COMMANDCENTER;
        AddBox(isMixed ? Mixed : specBldInfo!.resType);
    }

    public void SetStealableResources()
    {
        if (specBldInfo!.ex_type != SpecBuilding.exType.RES) return;
        InitCapacityRes();
        UpdateResourceCharge();
        var rates = SpecSteal.GetInfo(infoJson!["spec_bld_id"].Int, infoJson["lv"].Int);
        stealableData = new() { bd_idx = infoJson["bd_idx"].Int, sType = qz_battleresource.StealableType.REFINARY };
        if (specBldInfo.resType is >= 0 and < Mixed and var type && rates is not null)
        {
            float[] parts = [rates.pr_ltpcnt_GD, rates.pr_ltpcnt_IN, rates.pr_ltpcnt_GS, rates.pr_ltpcnt_TM];
            stealableData[type] = (int)(parts[type] * (int)infoJson["res_hold"].Float);
            if (stealableData[type] > 0) AddBox(type);
        }
        qz_battleresource.currentStageResource!.stealables.Add(stealableData);
    }

    void AddBox(int type)
    {
        var box = qz_bundlemanager.GetSafePrefab("Building/Res_Box")!.Make<ResourceBox>();
        if (type is >= 0 and <= Mixed) box.Init(stealableData!, this, type);
        resBoxs.Add(box.Object);
        box.Object.Position = hidden;
    }
}
