namespace Foothold.Client;

/// <summary>For developers: sends one unit to wherever the field is clicked, to see how it walks.</summary>
public sealed class TestUnit : Component
{
    public Template? unit;
    public Template? target;
    SceneObject? goal;

    protected override void OnCreated()
    {
        goal = target?.Make();
        unit?.Make<UnitBattle>().NormalMove(Vector3.Zero, goal?.Get<Building>());
    }

    protected override void OnFrame()
    {
        foreach (var touch in World.Input.Touches)
            if (
                touch is { Id: Input.Mouse, Phase: TouchPhase.Ended }
                && goal.Exists()
                && VillageCamera.instance?.ScreenHitGround(touch.Position) is { } position
            )
                goal.Position = position;
    }
}
