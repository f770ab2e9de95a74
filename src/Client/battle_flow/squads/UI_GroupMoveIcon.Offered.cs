namespace Foothold.Client;

/// <summary>A key of a scene that leads some units: first it is pressed, then a place on the field is tapped.</summary>
public sealed class UI_GroupMoveIcon() : BouncingKey(1.15f)
{
    const float OrderSeconds = 10;

    public readonly List<SceneObject> units = [];

    public void Init(SceneObject unit) => units.Add(unit);

    /// <summary>They listen together with the rest of their squads.</summary>
    public void GroupMove() =>
        BattleCourse.Now.Hand.Take(
            DropUnitButton.dropedUnitList.FindAll(squad => squad.controlUnits.Exists(unit => units.Contains(unit.Object)))
        );

    public void GoMove(Health? _health, Vector3 _ps) =>
        units.ForEach(unit => unit.OrNone()?.Need<UnitBattle>().SetFlareTarget(_health, _ps, OrderSeconds));
}
