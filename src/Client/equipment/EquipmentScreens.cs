namespace Foothold.Client;

/// <summary>All screens that describe, upgrade and equip units, ships and buildings.</summary>
static class EquipmentScreens
{
    public static IEnumerable<Template> Templates =>
        [
            qz_infopopup.Template,
            qz_upgradeaddeditem.Template,
            qz_upgradestatitem.Template,
            qz_upgradestatitem.InUnits,
            qz_uichangableItem.Template,
            qz_wpnchangeItem.Template,
            qz_unitupgradewithparts.UnitTemplate,
            qz_unitupgradewithparts.ShipTemplate,
            qz_skillselectoritem.Template,
            lockskillballoon.Template,
            UiSkillPopUpUpgrade.Template,
            UIEquipItem.Template,
            UIEquipUpgradeMaterial.Template,
            UI_PopupEquipUpgrade.Template,
            UI_PopupEquipSynth.Template,
            UI_PopupEquipListView.Template,
        ];
}
