namespace Foothold.Client;

/// <summary>Makes sappers and vehicles with a mine roller find hidden mines, and attack those first.</summary>
public sealed class MineFinder : Component, IFixedStep
{
    const double SearchSeconds = 0.5;

    readonly List<Collider> near = [];
    UnitBattle ub = null!;

    protected override void OnEnabled()
    {
        ub = Object.Require<UnitBattle>();
        if (!Building.isMyBld && !qz_demomanager.IsPlayback)
            Run(CheckMine());
    }

    IEnumerator<Wait> CheckMine()
    {
        while (true)
        {
            yield return Wait.Seconds(SearchSeconds);
            if (ub.targetHealth is { IsDestroyed: false, isMine: true })
                continue;
            foreach (var collider in World.Space.InSphere(Object.Position, ub.atkMaxRange, 1u << Layers.Building, near))
                if (collider.Object.Get<Health>() is { isMine: true } mine && mine.IsFoeOf(ub.health.team))
                {
                    ub._randomRange = Vector3.Zero;
                    ub.targetHealth = mine;
                    break;
                }
        }
    }
}
