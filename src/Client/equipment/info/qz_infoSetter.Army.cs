namespace Foothold.Client;

/// <summary>The same for units, ships and the parts that both are made better with.</summary>
public sealed partial class qz_infoSetter
{
    /// <param name="currentLevel">The unit's level today.</param>
    public void SetData(SpecUnit.Info info, int currentLevel, bool isUpgrade)
    {
        var grows = isUpgrade && currentLevel < info.maxLevel;
        Begin(info.name, info.desc, info.icon!, atSea: false, currentLevel, grows);
        var facts = UnitFact.Of(info, VillageUnitStats.GetUnitEquipStat(info.id)).ToList();
        // Beside a price it only matters what the next level changes
        if (isUpgrade)
            facts = [.. facts.Where(fact => fact.Levels.Length > 1).Take(mostRows)];
        if (facts.Count < mostRows)
        {
            var gain = TFUtil.NumberFormat(info.xp.At(grows ? currentLevel : Math.Max(0, currentLevel - 1)));
            CheckStatAndAddStatinfo(
                Lang.Get("ui_status_com_gain_exp"),
                $"+{gain}",
                next: null,
                equipVal: null,
                "icon_stat_09",
                isUpgrade: false
            );
        }
        AddAll(facts, currentLevel, grows);
        End(isUpgrade);
        if (isUpgrade)
            upgradeinfo.OrNone()?.SetData(info, currentLevel);
    }

    public void SetData(SpecShip.Info info, int currentLevel, bool isUpgrade)
    {
        Begin(info.name, info.desc, info.Icon, atSea: true, currentLevel, isUpgrade);
        AddAll([.. ShipFact.Of(info)], currentLevel, isUpgrade);
        qz_skillinfoObject.ShowAll(skillInfoList, info, Math.Max(1, currentLevel), infoballoon);
        End(isUpgrade);
    }

    /// <summary>What a part is made of, and how much of that there is.</summary>
    public void SetData(SpecParts.Info info)
    {
        Begin(info.name, desc: null, info.icon_name!, atSea: false, currentLevel: 0, isUpgrade: false);
        Say(Lang.Get("ui_part_held", TFUtil.NumberFormat(UserData.instance!.PartsHeld(info.id))));
        sentence.Active = false;
        var materials = infoParent.Need<Column>().Row(12, name: "Materials");
        materials.Stretches = true;
        foreach (var (material, held, needed) in qz_upgradeinfo.NeedsOf(info))
            qz_infomatitem.Put(materials, material, held, needed);
        upgradeinfo.OrNone()?.SetData(info);
    }

    /// <summary>Puts something else in place of the level.</summary>
    internal void Say(string words) => TFUtil.SetUiText(level, words);
}
