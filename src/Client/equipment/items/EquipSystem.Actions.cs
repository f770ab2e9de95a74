namespace Foothold.Client.pell;

/// <summary>What is done with the chosen piece.</summary>
public sealed partial class EquipSystem
{
    /// <summary>The chosen piece. Without one the key asks for it.</summary>
    Json? ChosenFor(Button key)
    {
        if (Chosen is null)
            key.Refuse(Lang.Get(items.Count > 0 ? "ui_equip_choose_first" : "ui_equip_none"));
        return Chosen;
    }

    public void TryEquip()
    {
        var slot = _focusEquipSlot;
        var idx = m_listSelectionIdx;
        if (ChosenFor(m_doEquipBtn) is not { } item)
            return;
        var check = EquipCheck.CheckEquipItemActionCondition(wearer, slot, idx, checkEquip: true);
        if (!check.equipState)
            m_doEquipBtn.Refuse(check.checkMsg);
        else
            PopUp.ShowPopUp(1, wearer.AskFor(item, slot), () => wearer.Equip(idx, slot, () => Done(idx, "kit-fitted", "bolt")));
    }

    public void TryUnequip()
    {
        var idx = m_listSelectionIdx;
        if (ChosenFor(m_doUnequipBtn) is not { } item)
            return;
        var check = EquipCheck.CheckEquipItemActionCondition(wearer, _focusEquipSlot, idx, checkUnequip: true);
        if (!check.unequipState)
            m_doUnequipBtn.Refuse(check.checkMsg);
        else
            PopUp.ShowPopUp(
                1,
                Lang.Get("ui_ask_unequip", KitWords.NameOf(item), item["lv"].Text),
                () => wearer.Unequip(idx, () => Done(idx, "kit-fitted", "bolt"))
            );
    }

    /// <summary>Its window opens if there is a next level at all: it tells what is missing.</summary>
    public void TryEquipUpgrade()
    {
        if (ChosenFor(m_upgradeEquipBtn) is null)
            return;
        var check = EquipCheck.CheckEquipItemActionCondition(wearer, _focusEquipSlot, m_listSelectionIdx, checkUpg: true);
        if (!check.showUpgButton)
            m_upgradeEquipBtn.Refuse(check.checkMsg);
        else if (UI_Manager.inst!.Open<UI_PopupEquipUpgrade>("UI_2/UI_PopupEquipUpgrade") is { } window)
        {
            window.serverCompleteResult = OnResponseEquipUpgrade;
            window.SetupUI(m_listSelectionIdx);
        }
    }

    public void TryEquipSynth()
    {
        if (ChosenFor(m_synthEquipBtn) is null)
            return;
        var check = EquipCheck.CheckEquipItemActionCondition(wearer, _focusEquipSlot, m_listSelectionIdx, checkSynth: true);
        if (!check.showSynthButton)
            m_synthEquipBtn.Refuse(check.checkMsg);
        else if (UI_Manager.inst!.Open<UI_PopupEquipSynth>("UI_2/UI_PopupEquipSynth") is { } window)
        {
            window.serverCompleteResult = answer => OnResponseEquipSynth(answer, window.SayWhenMet);
            window.SetupUI(m_listSelectionIdx);
        }
    }

    public void OnResponseEquipUpgrade(WWWHelper.Res answer) =>
        TakeBetter(answer, "ui_toast_equip_upgraded", UI_VillageMenu.SayOverWindows);

    /// <param name="say">Tells it once the two pieces have met.</param>
    public void OnResponseEquipSynth(WWWHelper.Res answer, Action<string> say) => TakeBetter(answer, "ui_toast_equip_synth_complete", say);

    /// <summary>The first piece that an answer tells of is the one that was made better.</summary>
    void TakeBetter(WWWHelper.Res answer, string news, Action<string> say)
    {
        wearer.Recount();
        if (IsDestroyed)
            return;
        var item = answer.data["upd_user_equip_parts"][0];
        if (!item.Exists)
        {
            Log.Error("The answer has no piece of equipment");
            return;
        }
        Done(item["equip_parts_idx"].Int, "kit-improved", "");
        if (!qz_tutorialmanager.isTutorialRunning)
            say(Lang.Get(news, KitWords.NameOf(item), item["lv"].Text));
    }

    /// <summary>The list, the places and the values tell it, and the piece flashes.</summary>
    void Done(int idx, string flash, string sound)
    {
        if (IsDestroyed)
            return;
        m_listSelectionIdx = idx;
        DrawEquipItem();
        Changed?.Invoke();
        if (sound.Length > 0)
            SoundMng.Play(sound);
        var place = items.FindIndex(item => item["equip_parts_idx"].Int == idx);
        if (place < 0)
            return;
        if (list.Shown.TryGetValue(place, out var row))
            KitFlash.Over(row.Need<UIEquipItem>(), flash);
        // Better pieces move up, maybe out of sight
        else
            list.View.Offset = list.OffsetOf(place);
    }
}
