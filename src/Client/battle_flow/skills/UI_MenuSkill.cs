using System.Globalization;

namespace Foothold.Client;

/// <summary>The buttons of the fleet's skills in a battle, and the energy that pays for them.</summary>
public sealed partial class UI_MenuSkill : Component
{
    public enum CheckSkillResult
    {
        ErrorLevel,
        NotEnoughEnergy,
        Ok,
    }

    const double JumpSeconds = 0.5;
    const int MaxInOneRow = 6;
    const float HintBottom = 198;

    /// <summary>How close to a building or a guard a tap has to be to be aimed at them.</summary>
    const float AimRadius = 0.5f;

    public static UI_MenuSkill? instance => World.The<UI_MenuSkill>();

    public Label energyValue = null!;
    public SceneObject energyPanel = null!;
    public SceneObject skillGrid = null!;

    /// <summary>The line that says what the next tap on the field does. It is above the buttons.</summary>
    internal Box Hint = null!;

    /// <summary>
    /// What the names of skills and squads must not cover: the prices in the row above, the energy, and what the next tap on the
    /// field does.
    /// </summary>
    internal static SceneObject[] MustStayVisible() =>
        instance.OrNull() is { } menu ? [menu.skillGrid, menu.energyPanel, menu.Hint.Object] : [];

    /// <summary>The level of the skill selected last.</summary>
    public int skillLv;

    public static int Level => instance.OrNull()?.skillLv ?? 1;

    /// <summary>Creates a button for each of the fleet's skills at the start of a battle.</summary>
    public void SetSkillIcons()
    {
        TFUtil.DestroyChildren(skillGrid);
        var user = UserData.instance!;
        ShipBattle.energy = user.GetTotalShipEnergy();
        foreach (var skill in user.GetShipSkills().Values)
        {
            if (qz_bundlemanager.GetSafePrefab("UI New/ListItemSkill_t")?.Make<UI_ButtonUseSkill>(skillGrid) is not { } button)
                continue;
            button.Init(skill.info, qz_tutorialmanager.playIntro ? 1 : skill.lv);
            ShipBattle.GetShipWithSpecId(skill.shipId)?.SetShipWithSkillId(skill.info.id);
        }
        // Beside the buttons of ten squads there is no room for more than six skills in one row
        var count = skillGrid.Children.Count;
        var grid = skillGrid.Require<Grid>();
        grid.Columns = count > MaxInOneRow ? (count + 1) / 2 : MaxInOneRow;
        Hint.Position = Hint.Position with { Y = HintBottom + (count > MaxInOneRow ? grid.Cell.Y + grid.Spacing.Y : 0) };
        energyPanel.Active = ShipBattle.energy > 0;
        skillGrid.Active = skillGrid.Children.Count > 0;
        RefreshSkillEnergyText();
    }

    public void RefreshSkillEnergyText()
    {
        var now = TFUtil.NumberFormat(ShipBattle.energy);
        if (energyValue.Text != now)
            World.Tweens.Scale(energyValue.Object).Stop().From(new(2), JumpSeconds, Ease.OutBounce).InRealTime();
        energyValue.Text = now;
        ReDrawSkill();
    }

    public void ReDrawSkill()
    {
        foreach (var button in skillGrid.Children)
            button.Get<UI_ButtonUseSkill>()?.Show();
    }

    /// <summary>
    /// Returns the price of the next cast. Each costs more than the one before, up to the last price in the table.
    /// </summary>
    public static int UseEnergy(int skillSpecId, SpecSkill.Info skillInfo)
    {
        var count = skillSpecId < ShipBattle.skillUseCount.Length ? ShipBattle.skillUseCount[skillSpecId] : 0;
        return skillInfo.costPenalty.Length == 0 ? 0 : skillInfo.costPenalty[Math.Min(count, skillInfo.costPenalty.Length - 1)];
    }

    /// <summary>Pays for a cast, or tells the player why that isn't possible.</summary>
    public CheckSkillResult SkillCommon(int skillSpecId, SpecSkill.Info skillInfo, Vector3 worldPoint)
    {
        Log.Debug($"Skill {skillSpecId} at {worldPoint}");
        if (skillLv <= 0)
        {
            Log.Error($"Skill {skillSpecId} has no level {skillLv}");
            UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("SYSTEM ERROR: 스킬 레벨 오류"), 2);
            return CheckSkillResult.ErrorLevel;
        }
        var price = UseEnergy(skillSpecId, skillInfo);
        if (ShipBattle.energy < price)
        {
            UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("ui_toast_shortage_energy_alarm"), 2);
            return CheckSkillResult.NotEnoughEnergy;
        }
        ShipBattle.energy -= price;
        ShipBattle.skillUseCount[skillSpecId]++;
        RefreshSkillEnergyText();
        return CheckSkillResult.Ok;
    }

    /// <summary>Casts the selected skill where the player has tapped on the field. The skill stays selected.</summary>
    public void UseSkill(Vector2 screenPoint, Vector3 worldPoint, int _skillId)
    {
        // The player shouldn't pay for a skill that no ship can cast
        if (ShipBattle.GetShipWithSkillId(_skillId) is not { } ship)
        {
            Log.Warning($"No ship has the skill {_skillId}");
            return;
        }
        var skill = SpecSkill.GetSpecWithId(_skillId);
        if (skill.weaponType is WeaponType.Howitzer or WeaponType.AirStrike)
        {
            var isAimed = Array.Exists(EnemiesAround(worldPoint, AimRadius), qz_battleresource.EarnsStar);
            var reached = EnemiesAround(worldPoint, skill.damageRange + skill.targetRange);
            var isHarmless = reached.Length > 0 && Array.TrueForAll(reached, qz_battleresource.EarnsStar);
            // Barrages and carpets hit what stands around the place: the message would read as if they hadn't been fired
            if (isHarmless || isAimed && skill.targetRange == 0)
                UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("ui_toast_ships_harmless"), 3);
            // Such a shot isn't fired, and costs nothing. One beside them is: it may be meant for hidden mines
            if (isAimed && isHarmless)
                return;
        }
        if (SkillCommon(_skillId, skill, worldPoint) == CheckSkillResult.Ok && !ship.Cast(skill, worldPoint))
            Log.Warning(string.Create(CultureInfo.InvariantCulture, $"Skill {_skillId} has no action that a ship could carry out"));
    }

    static Health[] EnemiesAround(Vector3 at, float radius) =>
        [
            .. World
                .Current.Space.InSphere(at, radius, Layers.Fighting, [])
                .Select(hit => hit.Object.Get<Health>())
                .OfType<Health>()
                .Where(one => one.IsTargetOf(Health.Team.A)),
        ];
}
