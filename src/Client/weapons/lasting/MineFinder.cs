namespace Foothold.Client;

/// <summary>For sappers and vehicles with a roller: they find mines, and go for them first.</summary>
public sealed class MineFinder : Component, ISteady
{
    const double Seconds = 0.5;

    readonly List<Collider> near = [];
    UnitBattle ub = null!;

    protected override void OnEnabled()
    {
        ub = Object.Need<UnitBattle>();
        if (!Building.isMyBld)
            Run(CheckMine());
    }

    IEnumerator<Wait> CheckMine()
    {
        while (true)
        {
            yield return Wait.Seconds(Seconds);
            if (ub.targetTr.Exists() && ub.targetTr.Get<Mine>() is not null)
                continue;
            foreach (var collider in World.Space.InSphere(Object.Position, ub.atkMaxRange, 1u << Layers.Building, near))
                if (
                    collider.Object is var one
                    && one.Get<Mine>() is not null
                    && one.Get<Health>() is { team: Health.Team.B, hasDestroyed: false } health
                )
                {
                    ub._randomRange = Vector3.Zero;
                    ub.targetTr = one;
                    ub.targetHealth = health;
                    break;
                }
        }
    }
}
