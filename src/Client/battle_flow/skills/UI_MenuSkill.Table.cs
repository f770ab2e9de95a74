namespace Foothold.Client;

/// <summary>Keys by what the tables say of the ships, whatever the player has taught them.</summary>
public sealed partial class UI_MenuSkill
{
    /// <summary>For each type of skill the best level, and the ship that has it.</summary>
    public readonly Dictionary<SpecSkill.SkillType, int[]> totalS = [];

    public void SetSkillIcons_Back()
    {
        totalS.Clear();
        TFUtil.DestroyChildren(skillGrid);
        var user = UserData.instance!;
        ShipBattle.energy = user.GetTotalShipEnergy();
        foreach (var id in qz_tutorialmanager.playIntro ? qz_tutorialdata.instance!.introShipArrange : user.MyShipArrange())
            if (id >= 0 && user.GetMyShipLevel(id) is > 0 and var level)
                foreach (var (type, skill) in SpecShip.GetSkillLv(id, level))
                    AddSkill(type, skill);
        foreach (var (type, skill) in totalS)
        {
            var row = SpecSkill.GetSpecKey(type);
            qz_bundlemanager.GetSafePrefab("UI New/ListItemSkill_t")?.Make<UI_ButtonUseSkill>(skillGrid).Init(row, skill[0]);
            ShipBattle.GetShipWithSpecId(skill[1])?.SetShipWithSkillId(row.id);
        }
        energyPanel.Active = ShipBattle.energy > 0;
        RefreshSkillEnergyText();
    }

    /// <summary>Of two ships the better one counts.</summary>
    public void AddSkill(SpecSkill.SkillType _type, int[] _lv)
    {
        if (!totalS.TryGetValue(_type, out var known) || known[0] < _lv[0])
            totalS[_type] = _lv;
    }
}
