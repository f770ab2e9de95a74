namespace Foothold.Client;

public sealed partial class qz_skillselectoritem
{
    /// <summary>Assigns the skill to the ship's selected slot.</summary>
    public void ApplyButton() =>
        Send(
            "/ShipV2/SetSkill",
            new()
            {
                ShipType = shipinfo!.id,
                ["slot"] = qz_shipspecificdata.openedSlotNumber,
                ["skill"] = skillinfo.uniqueId!,
            }
        );

    public void UpgradeButton()
    {
        var name = Lang.Get(skillinfo.name);
        var news =
            isMax ? Lang.Get("ui_toast_skill_maxlv_alarm", name)
            : isUnlock ? Lang.Get("ui_toast_skill_unlock_alarm", name)
            : Lang.Get("ui_toast_skill_upgrade_alarm", name, TFUtil.NumberFormat(targetlevel));
        Send(
            "/ShipV2/SkillUpgrade",
            new() { ["skill"] = skillinfo.uniqueId! },
            () =>
            {
                if (!qz_tutorialmanager.isTutorialRunning)
                    UI_VillageMenu.ShowToast(news, skillinfo.name);
                if (IsDestroyed)
                    return;
                // When the parts are used up, "Get parts" takes the place of "Upgrade"
                RefreshData();
                upgradeButton.Rest();
                plusButton.Rest();
            }
        );
    }

    /// <summary>Sends one request at a time. The ship's window updates itself with the result.</summary>
    void Send(string path, WWWHelper.Form form, Action? granted = null)
    {
        if (isWaitForNet)
            return;
        isWaitForNet = true;
        WWWHelper.Post2GameServer(
            path,
            form,
            _ =>
            {
                isWaitForNet = false;
                granted?.Invoke();
                upu.OrNull()?.Close();
            },
            _ => isWaitForNet = false
        );
    }

    public void AddPartsButton() => TFGrid.instance!.OpenShopPopup(0, new Goods(GoodsKind.SkillParts, skillinfo.id).Code);
}
