using SkiaSharp;

namespace Foothold.Client;

/// <summary>Mines and factories fill up by the server's clock until the player collects.</summary>
public sealed partial class Building
{
    const float MinCollectedFraction = 0.02f;
    const double CheckResourcesSeconds = 10;

    /// <summary>The number of the resource that the building produces, or -1.</summary>
    public int createResType = -1;
    public int capacityRes;
    public int createResPerHour;

    /// <summary>Whether the building holds enough to collect.</summary>
    public bool harvestable;

    /// <summary>Whether the server is being asked to hand over what the building holds.</summary>
    public bool isHarvest;
    public SceneObject? harvestUIObj;
    public Routine? resUpdate;

    bool CanCollect => harvestable && createResType >= 0 && Res.maxCapacity[createResType] > Res.resource[createResType];

    public void CheckCreatingResource()
    {
        if (specBldInfo?.ex_type != SpecBuilding.exType.RES)
            return;
        InitCapacityRes();
        if (resUpdate is null or { IsDone: true })
            resUpdate = Run(WatchStore());
    }

    public void InitCapacityRes()
    {
        var lv = infoJson!.Level;
        if (lv == 0)
            return;
        var room = specBldInfo!.Capacity(lv);
        if (createResType < 0)
            createResType = Array.FindIndex(room, amount => amount > 0);
        if (createResType < 0)
            return;
        capacityRes = room[createResType];
        createResPerHour = specBldInfo.OutputAt(lv)[createResType];
    }

    IEnumerator<Wait> WatchStore()
    {
        if (infoJson!.LastUpdate == 0)
            infoJson.LastUpdate = UserData.ServerTime();
        while (true)
        {
            CheckResources();
            yield return Wait.Seconds(CheckResourcesSeconds);
        }
    }

    /// <summary>
    /// Adds what the building has produced since the last check, up to its capacity. Attackers need that, too: it is their loot.
    /// </summary>
    public void RefreshProduced()
    {
        if (specBldInfo!.ex_type != SpecBuilding.exType.RES)
            return;
        InitCapacityRes();
        UpdateResourceCharge();
    }

    public void UpdateResourceCharge()
    {
        var now = UserData.ServerTime();
        var last = infoJson!.LastUpdate;
        infoJson.LastUpdate = now;
        infoJson.StoredAmount = (float)Income.After(now - last, (float)infoJson.StoredAmount, createResPerHour, Bonus, capacityRes);
    }

    /// <summary>The share that the base's command centre and the building's own equipment add to its production.</summary>
    float Bonus
    {
        get
        {
            var ofEquipment = infoJson![UICommon.BUILDING_EQUIP_KEY][SpecEquipParts.C_increaseoutput].Float;
            var centre = bldList.Find(one => one.specBldInfo is { isCommandCenter: true });
            return centre is { level: > 0, specBldInfo.produceIncrease: { } growth }
                ? growth.At(centre.level - 1) + ofEquipment
                : ofEquipment;
        }
    }

    public void CheckResources()
    {
        if (isHarvest || infoJson is null)
            return;
        if (!underConstruct)
        {
            UpdateResourceCharge();
            harvestable =
                capacityRes > 0
                && infoJson.StoredAmount >= MathF.Ceiling(capacityRes * MinCollectedFraction)
                && infoJson.ActionState == ActState.Idle;
        }
        ShowHarvestUI(harvestable && !underConstruct);
    }

    public void ShowHarvestUI(bool view)
    {
        if (createResType < 0 || !view && !harvestUIObj.Exists())
            return;
        if (!harvestUIObj.Exists())
        {
            harvestUIObj = qz_bundlemanager.GetSafePrefab("UI New/HarvestIcon_t")!.Make(um!.worldEntityBucket);
            harvestUIObj.Require<UI_Fixing>().Init(Object, true, OverRoof);
            harvestUIObj.Require<Do_Havest>().Init(this, createResType);
        }
        var comes = view && !harvestUIObj.Active;
        harvestUIObj.Active = view;
        if (!view)
            return;
        if (comes)
            World.Tweens.Scale(harvestUIObj[0]).Stop().From(new(.6f), 1, Ease.OutElastic);
        var isStoreFull = Res.maxCapacity[createResType] <= Res.resource[createResType];
        harvestUIObj.Require<Do_Havest>().icon.Colour = isStoreFull ? TFUtil.HexToColor("CA3526FF") : SKColors.White;
    }

    public void DoHarvest()
    {
        if (isHarvest || (int)infoJson!.StoredAmount is not (> 0 and var amount))
            return;
        var type = createResType;
        var gains = new int[4];
        gains[type] = amount;
        if (!VillageMain.res!.CheckMaxResource(gains))
        {
            UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("ui_store_full"), 2);
            return;
        }
        ShowHarvestUI(false);
        isHarvest = true;
        UpdateResourceCharge();
        GetWifi();
        ud!.BuildingGetResource(
            this,
            gains,
            answer =>
            {
                if (IsDestroyed)
                    return;
                EndWait();
                isHarvest = false;
                if (answer.IsRefused)
                {
                    CheckResources();
                    return;
                }
                harvestable = false;
                sObj?.PlayEffect(SoundObject.SoundType.get);
                Effect.Instance.ResourceAction([type], Object.Position, [ud.gained[type]], [capacityRes]);
            }
        );
    }
}
