namespace Foothold.Client;

/// <summary>The crew of a building's gun at home: they look around now and then.</summary>
public sealed partial class HeadMoving : Component
{
    const float MinPause = 4;
    const float MaxPause = 8;

    BuildingBattle gun = null!;

    protected override void OnEnabled()
    {
        gun = Object.Require<BuildingBattle>();
        Run(LookAround());
    }

    IEnumerator<Wait> LookAround()
    {
        double pause = World.CosmeticDice.Between(MinPause, MaxPause);
        while (true)
        {
            yield return Run(gun.TurnTo(World.CosmeticDice.Between(0, Headings.Count)));
            yield return Wait.Seconds(pause);
        }
    }
}
