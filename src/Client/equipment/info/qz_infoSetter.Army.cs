namespace Foothold.Client;

/// <summary>Describes units, ships and the parts used to upgrade them.</summary>
public sealed partial class qz_infoSetter
{
    /// <param name="currentLevel">The unit's level today.</param>
    public void SetData(SpecUnit.Info info, int currentLevel, bool isUpgrade)
    {
        var grows = isUpgrade && currentLevel < info.maxLevel;
        Begin(info.name, info.desc, info.icon!, atSea: false, currentLevel, grows);
        var facts = UnitFact.Of(info, VillageUnitStats.GetUnitEquipStat(info.id)).ToList();
        // Next to a price, only the changes of the next level matter
        if (isUpgrade)
            facts = [.. facts.Where(fact => fact.Levels.Length > 1).Take(maxRows)];
        if (facts.Count < maxRows)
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
            upgradeinfo.OrNull()?.SetData(info, currentLevel);
    }

    public void SetData(SpecShip.Info info, int currentLevel, bool isUpgrade)
    {
        Begin(info.name, info.desc, info.Icon, atSea: true, currentLevel, isUpgrade);
        AddAll([.. ShipFact.Of(info)], currentLevel, isUpgrade);
        qz_skillinfoObject.ShowAll(skillInfoList, info, Math.Max(1, currentLevel), infoballoon);
        End(isUpgrade);
    }

    /// <summary>Shows the materials that a part is made of, and how many of them the player has.</summary>
    public void SetData(SpecParts.Info info)
    {
        Begin(info.name, desc: null, info.icon_name!, atSea: false, currentLevel: 0, isUpgrade: false);
        SetText(Lang.Get("ui_part_held", TFUtil.NumberFormat(UserData.instance!.PartsHeld(info.id))));
        sentence.Active = false;
        var materials = infoParent.Require<Column>().Row(12, name: "Materials");
        materials.Stretches = true;
        foreach (var (material, held, needed) in qz_upgradeinfo.NeedsOf(info))
            qz_infomatitem.Put(materials, material, held, needed);
        upgradeinfo.OrNull()?.SetData(info);
    }

    /// <summary>Shows another text in place of the level.</summary>
    internal void SetText(string words) => TFUtil.SetUiText(level, words);
}
