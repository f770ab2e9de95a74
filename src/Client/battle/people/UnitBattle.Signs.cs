namespace Foothold.Client;

/// <summary>The markers above and below it, for the player only.</summary>
public sealed partial class UnitBattle
{
    /// <summary>Under it while its squad is chosen.</summary>
    SceneObject? groupMark;

    UiHpBar? ui_hpbar;

    void MakeMarks()
    {
        var size = new Vector3(villageRadius / BattleMarks.ManRadius);
        if (isDefender)
        {
            // In the player's own uniform they would be mistaken for the player's troops
            if (spec!.nation is { } nation && UserData.instance!.MyNation().Contains(nation))
                BattleMarks.Foe.Make(Object).LocalScale = size;
        }
        else if (!groupMark.Exists() && UI_VillageMenu.instance.OrNull()?.targetMark is { } template)
        {
            groupMark = template.Make(Object);
            groupMark.LocalScale = size;
            groupMark.Active = false;
        }
    }

    public void ShowHideMark(bool _type)
    {
        if (groupMark.Exists())
            groupMark.Active = _type;
    }

    /// <summary>Once hurt, it shows how much health is left.</summary>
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

    /// <summary>It looks as usual again.</summary>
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
