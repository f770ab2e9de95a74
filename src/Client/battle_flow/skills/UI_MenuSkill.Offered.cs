namespace Foothold.Client;

/// <summary>Methods for scenes whose buttons stand for one particular skill each.</summary>
public sealed partial class UI_MenuSkill
{
    public UI_ButtonUseSkill? prevActivateObj => BattleState.Now.Selection.Skill;

    /// <summary>The number of the selected skill; -1 for none.</summary>
    public int activateSkillId => prevActivateObj?.skillSpecId ?? -1;

    /// <summary>The best level of each skill, and the ship that has it.</summary>
    public readonly Dictionary<SpecSkill.SkillType, int[]> totalS = [];

    public void AddSkill(SpecSkill.SkillType _type, int[] _lv) =>
        totalS[_type] = totalS.TryGetValue(_type, out var known) && known[0] >= _lv[0] ? known : _lv;

    /// <summary>Deselects the skill, but not squads.</summary>
    public static void DeactivateSkillButton()
    {
        if (BattleState.Now.Selection.Skill is not null)
            BattleState.Now.Selection.Clear();
    }

    /// <summary>Creates the buttons, and fills <see cref="totalS"/>.</summary>
    public void SetSkillIcons_Back()
    {
        totalS.Clear();
        var ships = VillageUnitStats.instance!.myShips;
        foreach (var id in VillageUnitStats.instance.shipPlaceIndex.Where(id => id >= 0))
        foreach (var (type, level) in ships[id].skillTypes.Zip(ships[id].skillLevels))
            AddSkill(type, [level, id]);
        SetSkillIcons();
    }

    public void TryUseSkill_0(Vector2 screenPoint, Vector3 worldPoint) => UseSkill(screenPoint, worldPoint, 0);

    public void TryUseSkill_1(Vector2 screenPoint, Vector3 worldPoint) => UseSkill(screenPoint, worldPoint, 1);

    public void TryUseSkill_2(Vector2 screenPoint, Vector3 worldPoint) => UseSkill(screenPoint, worldPoint, 2);

    public void TryUseSkill_3(Vector2 screenPoint, Vector3 worldPoint) => UseSkill(screenPoint, worldPoint, 3);

    public void TryUseSkill_6(Vector2 screenPoint, Vector3 worldPoint) => UseSkill(screenPoint, worldPoint, 6);

    public void TryUseSkill_7(Vector2 screenPoint, Vector3 worldPoint) => UseSkill(screenPoint, worldPoint, 7);

    public void TryUseSkill_8(Vector2 screenPoint, Vector3 worldPoint) => UseSkill(screenPoint, worldPoint, 8);

    public void TryUseSkill_11(Vector2 screenPoint, Vector3 worldPoint) => UseSkill(screenPoint, worldPoint, 11);

    public void TryUseSkill_13(Vector2 screenPoint, Vector3 worldPoint) => UseSkill(screenPoint, worldPoint, 13);

    public void NotImplemented(Vector2 screenPoint, Vector3 worldPoint) =>
        UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("현재 열심히 개발 중인 스킬입니다 ..)"), 2);

    /// <summary>Orders an icon's units or a button's squad to attack the enemy at this place or, if there is none, to go there.</summary>
    public static void UseGroupMove(Vector3 position, SceneObject target)
    {
        var foe = VillageCamera.instance!.FoeNear(position);
        if (target.Get<DropUnitButton>() is { } squad)
            squad.MoveUnitGroup(foe, position);
        else
            target.Require<UI_GroupMoveIcon>().GoMove(foe, position);
    }
}
