namespace Foothold.Client;

/// <summary>Hurts everybody who touches it, friend or foe, once; or only the first.</summary>
public sealed class Splash : Component
{
    static readonly List<Collider> near = [];

    readonly HashSet<Health> hurt = [];
    public SceneObject? attacker;
    public float dmg;
    public float rd;
    public bool onlyOne;

    public void Init(float dmg, float rd, bool onlyOne, SceneObject? attacker)
    {
        this.dmg = dmg;
        this.rd = rd;
        this.onlyOne = onlyOne;
        this.attacker = attacker;
        hurt.Clear();
        Object.Active = true;
        Object.LocalScale = new(rd);
    }

    protected override void OnPhysicsStep()
    {
        // It is a ball as wide as its scale
        foreach (var collider in World.Space.InSphere(Object.Position, rd / 2, Layers.Fighting, near))
        {
            if (collider.Object.Get<Health>() is not { } one || !hurt.Add(one))
                continue;
            one.AddDamage(dmg, Object.Position, Vector3.Zero, attacker);
            if (!onlyOne)
                continue;
            Object.Active = false;
            return;
        }
    }
}
