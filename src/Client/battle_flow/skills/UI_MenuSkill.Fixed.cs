namespace Foothold.Client;

/// <summary>One way in for each skill that has a cast of its own.</summary>
public sealed partial class UI_MenuSkill
{
    const string Area = "Object/Target Area";

    public void TryUseSkill_0(Vector2 screenPoint, Vector3 worldPoint) =>
        TryUse(0, "함포공격", worldPoint, (ship, skill) => ship.CastSkill_0(skill, worldPoint));

    public void TryUseSkill_1(Vector2 screenPoint, Vector3 worldPoint) =>
        TryUse(1, "무차별포격", worldPoint, (ship, skill) => ship.CastSkill_1(skill, worldPoint));

    public void TryUseSkill_2(Vector2 screenPoint, Vector3 worldPoint) =>
        TryUse(
            2,
            "정밀 포격",
            worldPoint,
            (ship, skill) =>
            {
                if (qz_bundlemanager.GetSafePrefab(Area)?.Make() is not { } area)
                    return;
                area.Position = worldPoint;
                area.LocalScale = new(skill.targetRange);
                ship.CastSkill_2(skill, worldPoint, area);
            }
        );

    public void TryUseSkill_3(Vector2 screenPoint, Vector3 worldPoint) =>
        TryUse(3, "O2U 공격", worldPoint, (ship, skill) => ship.CastSkill_3(skill, worldPoint));

    public void TryUseSkill_6(Vector2 screenPoint, Vector3 worldPoint) =>
        TryUse(6, "헬다이버 폭격", worldPoint, (ship, skill) => ship.CastSkill_6(skill, worldPoint));

    public void TryUseSkill_7(Vector2 screenPoint, Vector3 worldPoint) =>
        TryUse(7, "D3A 폭격", worldPoint, (ship, skill) => ship.CastSkill_7(skill, worldPoint));

    public void TryUseSkill_8(Vector2 screenPoint, Vector3 worldPoint) =>
        TryUse(8, "폭격기", worldPoint, (ship, skill) => ship.CastSkill_8(skill, worldPoint));

    public void TryUseSkill_11(Vector2 screenPoint, Vector3 worldPoint) =>
        TryUse(11, "조명탄", worldPoint, (ship, skill) => ship.CastSkill_11(skill, screenPoint, worldPoint));

    public void TryUseSkill_13(Vector2 screenPoint, Vector3 worldPoint) =>
        TryUse(13, "치료", worldPoint, (ship, skill) => ship.CastSkill_13(ship, skill, worldPoint));

    public void NotImplemented(Vector2 screenPoint, Vector3 worldPoint) =>
        UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("현재 열심히 개발 중인 스킬입니다 ..)"), 2);

    void TryUse(int id, string label, Vector3 place, Action<ShipBattle, SpecSkill.Info> cast)
    {
        Log.Debug($"스킬 - {label}: {place}");
        // Nobody pays for what no ship can cast
        if (ShipBattle.GetShipWithSkillId(id) is not { } ship)
        {
            Log.Warning($"No ship has the skill {id}");
            return;
        }
        var skill = SpecSkill.GetSpecWithId(id);
        var result = SkillCommon(id, skill, place);
        Log.Debug($"  result: {result}");
        if (result == CheckSkillResult.Ok)
            cast(ship, skill);
    }
}
