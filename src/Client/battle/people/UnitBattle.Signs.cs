namespace Foothold.Client;

/// <summary>The markers above and below a unit, which only the player sees.</summary>
public sealed partial class UnitBattle
{
    /// <summary>The ring under the unit while its squad is selected.</summary>
    SceneObject? groupMark;

    UiHpBar? ui_hpbar;

    Vector3 MarkSize => new(villageRadius / BattleRules.ManRadius);

    void MakeMarks()
    {
        if (isDefender)
            MarkFoe();
        else if (!groupMark.Exists() && UI_VillageMenu.instance.OrNull()?.targetMark is { } template)
        {
            groupMark = template.Make(Object);
            groupMark.LocalScale = MarkSize;
            groupMark.Active = false;
        }
    }

    /// <summary>
    /// Marks an enemy who wears the player's own uniform, and would otherwise be mistaken for one of the player's soldiers.
    /// </summary>
    internal void MarkFoe()
    {
        if (spec!.nation is { } nation && UserData.instance!.MyNation().Contains(nation))
            BattleMarks.Foe.Make(Object).LocalScale = MarkSize;
    }

    public void ShowHideMark(bool _type)
    {
        if (groupMark.Exists())
            groupMark.Active = _type;
    }

    /// <summary>Shows the health bar if the unit is hurt, and hides it otherwise.</summary>
    public void SetHpBarUI(bool dontUpdateHpPercentage)
    {
        if (isDead)
            return;
        if (!dontUpdateHpPercentage)
            hpPercentage = hp / maxHp;
        if (hpPercentage >= 1)
        {
            RemoveHPbar();
            return;
        }
        ui_hpbar ??= Effect.Instance.SetHpBar(Object);
        ui_hpbar.SetValue(hpPercentage);
        ui_hpbar.SetTeamColor(health.team);
    }

    public void RemoveHPbar()
    {
        if (ui_hpbar.Exists())
            Effect.Instance.HideHpBar(ui_hpbar);
        ui_hpbar = null;
    }

    /// <summary>Gives the unit its usual colours again.</summary>
    public void EndYoYoColor()
    {
        foreach (var view in Object.GetInChildren<SpriteView>())
        {
            World.Tweens.Stop(view);
            view.Colour = SkiaSharp.SKColors.White;
        }
        SetHpBarUI(false);
    }
}
