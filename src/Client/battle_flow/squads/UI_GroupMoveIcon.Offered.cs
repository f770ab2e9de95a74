namespace Foothold.Client;

/// <summary>A scene's button that gives orders to certain units: press it, then tap a place on the field.</summary>
public sealed class UI_GroupMoveIcon() : PulsingButton(1.15f)
{
    const float OrderSeconds = 10;

    public readonly List<SceneObject> units = [];

    public void Init(SceneObject unit) => units.Add(unit);

    /// <summary>Selects the squads of these units.</summary>
    public void GroupMove() =>
        BattleState.Now.Selection.Select(
            DropUnitButton.dropedUnitList.FindAll(squad => squad.controlUnits.Exists(unit => units.Contains(unit.Object)))
        );

    public void GoMove(Health? _health, Vector3 _ps) =>
        units.ForEach(unit => unit.OrNull()?.Require<UnitBattle>().SetFlareTarget(_health, _ps, OrderSeconds));
}
