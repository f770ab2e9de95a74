namespace Foothold.Client.pell;

/// <summary>Actions for the selected piece.</summary>
public sealed partial class EquipSystem
{
    /// <summary>Returns the selected piece. If there is none, the button asks the player to select one.</summary>
    Json? SelectedFor(Button button)
    {
        if (Selected is null)
            button.Refuse(Lang.Get(items.Count > 0 ? "ui_equip_choose_first" : "ui_equip_none"));
        return Selected;
    }

    /// <summary>Checks which orders are possible for a piece and the selected slot.</summary>
    public EquipCheck CheckEquipItemActionCondition(
        int equip_parts_idx,
        bool checkUpg = false,
        bool checkSynth = false,
        bool checkEquip = false,
        bool checkUnequip = false
    ) => EquipCheck.CheckEquipItemActionCondition(wearer, _focusEquipSlot, equip_parts_idx, checkUpg, checkSynth, checkEquip, checkUnequip);

    public void TryEquip()
    {
        var slot = _focusEquipSlot;
        var idx = m_listSelectionIdx;
        if (SelectedFor(m_doEquipBtn) is not { } item)
            return;
        var check = CheckEquipItemActionCondition(idx, checkEquip: true);
        if (!check.equipState)
            m_doEquipBtn.Refuse(check.checkMsg);
        else if (wearer.Loses(slot))
            PopUp.Warn(wearer.Question(item, slot), () => EquipParts(idx, slot));
        else
            PopUp.ShowPopUp(1, wearer.Question(item, slot), () => EquipParts(idx, slot));
    }

    public void EquipParts(int equipPartsIdx, int equipSlot) =>
        wearer.Equip(equipPartsIdx, equipSlot, () => ShowChanged(equipPartsIdx, "kit-fitted", "bolt"));

    public void TryUnequip()
    {
        var idx = m_listSelectionIdx;
        if (SelectedFor(m_doUnequipBtn) is not { } item)
            return;
        var check = CheckEquipItemActionCondition(idx, checkUnequip: true);
        if (!check.unequipState)
            m_doUnequipBtn.Refuse(check.checkMsg);
        else
            PopUp.ShowPopUp(1, Lang.Get("ui_ask_unequip", EquipmentTexts.NameOf(item), $"{item.Level}"), () => UnequipParts(idx));
    }

    public void UnequipParts(int equipPartsIdx) => wearer.Unequip(equipPartsIdx, () => ShowChanged(equipPartsIdx, "kit-fitted", "bolt"));

    /// <summary>Opens the upgrade window if the piece has a next level. That window says what is missing.</summary>
    public void TryEquipUpgrade()
    {
        if (SelectedFor(m_upgradeEquipBtn) is null)
            return;
        var check = CheckEquipItemActionCondition(m_listSelectionIdx, checkUpg: true);
        if (!check.showUpgButton)
            m_upgradeEquipBtn.Refuse(check.checkMsg);
        else if (UI_Manager.inst!.Open<UI_PopupEquipUpgrade>("UI_2/UI_PopupEquipUpgrade") is { } window)
        {
            window.serverCompleteResult = equipUpGrade;
            window.SetupUI(m_listSelectionIdx);
        }
    }

    public void TryEquipSynth()
    {
        if (SelectedFor(m_synthEquipBtn) is null)
            return;
        var check = CheckEquipItemActionCondition(m_listSelectionIdx, checkSynth: true);
        if (!check.showSynthButton)
            m_synthEquipBtn.Refuse(check.checkMsg);
        else if (UI_Manager.inst!.Open<UI_PopupEquipSynth>("UI_2/UI_PopupEquipSynth") is { } window)
        {
            window.serverCompleteResult = answer => equipSynth(answer, window.AnnounceWhenMerged);
            window.SetupUI(m_listSelectionIdx);
        }
    }

    /// <summary>Shows the piece that has been upgraded.</summary>
    public void equipUpGrade(WWWHelper.Res answer) =>
        ShowImproved(
            answer,
            "ui_toast_equip_upgraded",
            words => UI_VillageMenu.ShowToast(words, $"equipment {answer.data.ChangedEquipment[0].ItemId}")
        );

    /// <summary>Shows the piece that came out of a merge.</summary>
    /// <param name="announce">Announces the result once the merging animation has ended.</param>
    public void equipSynth(WWWHelper.Res answer, Action<string> announce) =>
        ShowImproved(answer, "ui_toast_equip_synth_complete", announce);

    /// <summary>Shows the piece that was upgraded or came out of a merge. It is the first one in the answer.</summary>
    void ShowImproved(WWWHelper.Res answer, string news, Action<string> announce)
    {
        wearer.RecalculateBonuses();
        if (IsDestroyed)
            return;
        var item = answer.data.ChangedEquipment[0];
        if (!item.Exists)
        {
            Log.Error("The answer has no piece of equipment");
            return;
        }
        ShowChanged(item.ItemId, "kit-improved", "");
        if (!qz_tutorialmanager.isTutorialRunning)
            announce(Lang.Get(news, EquipmentTexts.NameOf(item), $"{item.Level}"));
    }

    /// <summary>Shows the change in the list, the slots and the values, and lets the piece flash.</summary>
    void ShowChanged(int idx, string flash, string sound)
    {
        if (IsDestroyed)
            return;
        m_listSelectionIdx = idx;
        DrawEquipItem();
        SetBuildingEquip?.Invoke(wearer.Id);
        if (sound.Length > 0)
            SoundMng.Play(sound);
        var place = items.FindIndex(item => item.ItemId == idx);
        if (place < 0)
            return;
        if (list.Shown.TryGetValue(place, out var row))
            EquipmentFlash.Over(row.Require<UIEquipItem>(), flash, this);
        // Upgraded pieces move up, maybe out of view
        else
            list.View.Offset = list.OffsetOf(place);
    }
}
