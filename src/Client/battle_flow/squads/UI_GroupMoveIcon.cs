namespace Foothold.Client;

/// <summary>Leads some units together: first it is pressed, then a place on the field is tapped.</summary>
public sealed class UI_GroupMoveIcon() : BouncingKey(1.15f)
{
    const float OrderSeconds = 10;

    public readonly List<SceneObject> units = [];

    public void Init(SceneObject unit) => units.Add(unit);

    public void GroupMove()
    {
        var camera = VillageCamera.instance!;
        camera.moveGroup.OrNone()?.Get<UI_GroupMoveIcon>()?.BounceOff();
        BounceOn();
        camera.pickMode = VillageCamera.BattlePickMode.GroupMove;
        camera.moveGroup = Object;
        camera.moveCB = UI_MenuSkill.UseGroupMove;
    }

    public void GoMove(Health? _health, Vector3 _ps)
    {
        foreach (var unit in units)
            unit.OrNone()?.Get<UnitBattle>()?.SetFlareTarget(_health, _ps, OrderSeconds);
    }
}
