namespace Foothold.Client;

/// <summary>Flies an arc, ever faster, and swings a little to the sides.</summary>
public abstract class LobbedShot : SkillShot
{
    protected const uint Houses = 1u << Layers.Building;
    protected const uint People = 1u << Layers.Unit;
    const float Near = 0.1f;
    const float LeastWay = 0.001f;

    protected static readonly List<Collider> near = [];
    public SceneObject? missileTransform;
    public float missileHighY = 1.8f;
    public float flyAccel = 10;
    public float randomFactor = 0.1f;
    protected uint targetMask;
    float curMissileHighY;
    float curFlySpeed;
    float distance;
    float randomFloat;
    float missileInitPosY;

    protected LobbedShot() => flySpeed = 1;

    public override void Init(Weapon.Property _wp)
    {
        base.Init(_wp);
        // Houses shoot at people, all others at houses
        targetMask = _wp.shooter == Weapon.ShooterType.Building ? People : Houses;
    }

    public override void Fire(Vector3 muzzlePos, Vector3 targetPosExact, Weapon.OnHitCallback? _onHit)
    {
        Aim(targetPosExact);
        Object.Active = true;
        onHitCB = _onHit;
        flyPoint = 0;
        curFlySpeed = flySpeed;
        startPos = muzzlePos with { Y = 0 };
        missileInitPosY = muzzlePos.Y;
        distance = MathF.Max(LeastWay, Vector3.Distance(muzzlePos, targetPosFinal));
        // A short way after a high arc is a low one
        curMissileHighY = distance > 2 * curMissileHighY ? missileHighY : distance * missileHighY / (2 * curMissileHighY);
        randomFloat = World.Effects.Between(-distance * randomFactor, distance * randomFactor);
        Object.Position = startPos;
        if (targetPosFinal != muzzlePos)
            Object.Rotation = Angles.Towards(targetPosFinal - muzzlePos);
        Show(true);
        fired = true;
    }

    protected override void OnPhysicsStep()
    {
        if (!fired)
        {
            base.OnPhysicsStep();
            return;
        }
        flyPoint += curFlySpeed * (float)Clock.Step;
        curFlySpeed += flyAccel * (float)Clock.Step;
        var part = MathF.Min(1, flyPoint / distance);
        Object.Position = Vector3.Lerp(startPos, targetPosFinal, part);
        if (missileTransform is not null)
        {
            var before = missileTransform.Position;
            missileTransform.LocalPosition = new(
                randomFloat * MathF.Sin(2 * MathF.PI * part),
                missileInitPosY + curMissileHighY * MathF.Sin(MathF.PI * part),
                0
            );
            var way = missileTransform.Position - before;
            if (way.LengthSquared() > LeastWay)
                missileTransform.Rotation = Angles.Towards(way);
        }
        if (distance - flyPoint < Near)
            OnHit(targetPosFinal);
    }
}
