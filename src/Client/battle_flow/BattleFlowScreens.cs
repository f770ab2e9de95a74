namespace Foothold.Client;

/// <summary>The screens for choosing a battle, fighting it, its result, and the battles of the last few days.</summary>
static class BattleFlowScreens
{
    public static IEnumerable<Template> Templates =>
        [
            UI_PopupBattle.Template,
            EquipmentReminder.Template,
            PvPSearch.Template,
            qz_underattack.Template,
            qz_pvppopup.Template,
            UI_CampaignScrollItem.Template,
            .. UI_PopupMapSelect.Templates,
            qz_mapselectListItem.Template,
            UI_ListItem_Map.Template,
            qz_popupstageinfo.Template,
            DropUnitButton.Template,
            UI_ButtonUseSkill.Template,
            UI_PopupResult.Template,
            qz_popupReplayList.Template,
            qz_replaylistitem.Template,
            ReplayUnitItem.Template,
            qz_replayendpopup.Template,
            qz_defencelog.Template,
            qz_defencelogitem.Template,
        ];
}
