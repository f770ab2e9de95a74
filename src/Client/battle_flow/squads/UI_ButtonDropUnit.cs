namespace Foothold.Client;

/// <summary>A row that sends one squad, and is gone with it. Nobody can lead that squad later.</summary>
public sealed class UI_ButtonDropUnit() : BouncingKey(1.05f)
{
    public static UI_ButtonDropUnit? activated;

    public SceneObject? activeImage;
    public Image? iconImage;
    public Label? countText;
    public int unitSpecId;
    public int uniqueIdBuilding;
    public VillageUnitStats.UnitHolder holder = new();
    public bool droped;

    public void SetUnitIcon(VillageUnitStats.UnitHolder squad)
    {
        holder = squad;
        unitSpecId = squad.unitSpecId;
        uniqueIdBuilding = squad.uniqueIdBuilding;
        if (iconImage is not null)
            iconImage.Picture = SpecUnit.GetSpecWithId(unitSpecId).icon ?? "helmet";
        if (countText is null)
            return;
        countText.Text = $"×{World.Language.Number(squad.originalCount)}";
        if (squad.count > squad.originalCount)
            countText.Text += $" (+{World.Language.Number(squad.count - squad.originalCount)})";
    }

    public void SetUnitIcon(int count, int specId) =>
        SetUnitIcon(
            new()
            {
                unitSpecId = specId,
                count = count,
                originalCount = count,
            }
        );

    /// <summary>The next place that is tapped is theirs.</summary>
    public void ActivateDropButton()
    {
        if (qz_pvpbattle.MustWait() || BattleCourse.Now.isRetreat)
            return;
        DeactivateDropButton();
        UI_MenuSkill.DeactivateSkillButton();
        activated = this;
        if (activeImage is not null)
            activeImage.Active = true;
        BounceOn();
        VillageCamera.instance!.pickMode = VillageCamera.BattlePickMode.DropActivated;
        TFGrid.SetAreaVisible(holder.isAirdrop, !holder.isAirdrop);
    }

    public static void DeactivateDropButton()
    {
        if (activated.OrNone() is { } squad)
        {
            if (squad.activeImage is not null)
                squad.activeImage.Active = false;
            squad.BounceOff();
        }
        activated = null;
    }

    public void DestroyButton()
    {
        droped = true;
        Object.Destroy();
    }
}
