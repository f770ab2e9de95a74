using SkiaSharp;

namespace Foothold.Client;

/// <summary>Mines and works fill up by the server's clock until somebody collects.</summary>
public sealed partial class Building
{
    const float WorthCollecting = 0.02f;
    const float BubbleHeight = 1.5f;
    const double LookSeconds = 10;

    public int createResType = -1;
    public int capacityRes;
    public int createResPerHour;
    public bool harvestable;
    public bool isHarvest;
    public SceneObject? harvestUIObj;
    public Routine? resUpdate;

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
        if (infoJson!["lv"].Int is not (> 0 and var lv))
            return;
        var row = specBldInfo!;
        int[] room = [At(row.capacityGold, lv), At(row.capacityIron, lv), At(row.capacityGas, lv), At(row.capacityTitanium, lv)];
        int[] made = [At(row.createGold, lv), At(row.createIron, lv), At(row.createGas, lv), At(row.createTitanium, lv)];
        if (createResType < 0)
            createResType = Array.FindIndex(room, amount => amount > 0);
        if (createResType >= 0)
        {
            capacityRes = room[createResType];
            createResPerHour = made[createResType];
        }
    }

    IEnumerator<Wait> WatchStore()
    {
        if (infoJson!["res_upd_time"].Double == 0)
        {
            infoJson["res_upd_time"] = UserData.ServerTime();
            BuildingEditMode.SaveMyVillage(infoJson);
        }
        while (true)
        {
            CheckResources();
            yield return Wait.Seconds(LookSeconds);
        }
    }

    public void UpdateResourceCharge()
    {
        var now = UserData.ServerTime();
        var last = infoJson!["res_upd_time"].Double;
        infoJson["res_upd_time"] = now;
        infoJson["res_hold"] = (float)Income.After(now - last, infoJson["res_hold"].Float, createResPerHour, Bonus, capacityRes);
    }

    /// <summary>What the command centre of its base and its own equipment add.</summary>
    float Bonus =>
        (
            bldList.Find(one => one.specBldInfo is { isCommandCenter: true })
                is { specBldInfo.produceIncrease: { } growth, level: > 0 and var level }
                ? growth.At(level - 1)
                : 0
        ) + infoJson![UICommon.BUILDING_EQUIP_KEY][SpecEquipParts.C_increaseoutput].Float;

    public void CheckResources()
    {
        if (isHarvest || infoJson is null)
            return;
        if (!underConstruct)
        {
            if (infoJson["lv"].Int == 0)
                ShowHarvestUI(false);
            UpdateResourceCharge();
            harvestable =
                infoJson["res_hold"].Float >= MathF.Ceiling(capacityRes * WorthCollecting)
                && capacityRes > 0
                && infoJson["act_state"].Int == ActState.Idle;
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
            harvestUIObj.Need<UI_Fixing>().Init(Object, true, Middle with { Y = BubbleHeight });
            harvestUIObj.Need<Do_Havest>().Init(this, createResType);
        }
        var comes = view && !harvestUIObj.Active;
        harvestUIObj.Active = view;
        if (!view)
            return;
        if (comes)
            World.Tweens.Scale(harvestUIObj[0]).Stop().From(new(.6f), 1, Ease.OutElastic);
        harvestUIObj.Need<Do_Havest>().icon.Colour =
            Res.maxCapacity[createResType] <= Res.resource[createResType] ? TFUtil.HexToColor("CA3526FF") : SKColors.White;
    }

    public void DoHarvest()
    {
        if (isHarvest || (int)infoJson!["res_hold"].Float is not (> 0 and var amount))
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
        var before = Res.resource[type];
        GetWifi();
        WWWHelper.LoadingCanTouch();
        ud!.BuildingGetResource(
            this,
            gains,
            _ =>
            {
                if (IsDestroyed)
                    return;
                sObj?.PlayEffect(SoundObject.SoundType.get);
                EndWait();
                isHarvest = harvestable = false;
                Effect.Instance.ResourceAction([type], Object.Position, [(int)(Res.resource[type] - before)], [capacityRes]);
            }
        );
    }

    /// <summary>Shows that this building waits for the server.</summary>
    public void GetWifi()
    {
        if (wifi.Exists())
            return;
        wifi = qz_bundlemanager.GetSafePrefab("UI_2/Resource Wifi01")!.Make(um!.worldEntityBucket);
        wifi.Need<UI_Fixing>().Init(Object, true, Middle with { Y = BubbleHeight });
    }

    public static void ShowResourceGainFx(int resIndex, float amount, float maxCapacity, Vector3 pos)
    {
        var gain = resGainFxPrefab!.Make<GainResourceFx>();
        gain.Object.Position = pos;
        gain.Init(resIndex, amount, maxCapacity);
    }
}
