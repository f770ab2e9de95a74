namespace Foothold.Client;

/// <summary>The crew of a building's gun at home: they look around now and then.</summary>
public sealed partial class HeadMoving : Component
{
    const float Soonest = 4;
    const float Latest = 8;

    BuildingBattle gun = null!;

    protected override void OnEnabled()
    {
        gun = Object.Require<BuildingBattle>();
        Run(LookAround());
    }

    IEnumerator<Wait> LookAround()
    {
        double pause = World.CosmeticDice.Between(Soonest, Latest);
        while (true)
        {
            yield return Run(gun.TurnTo(World.CosmeticDice.Between(0, Headings.Count)));
            yield return Wait.Seconds(pause);
        }
    }
}
