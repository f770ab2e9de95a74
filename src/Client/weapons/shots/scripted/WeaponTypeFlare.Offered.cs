namespace Foothold.Client;

/// <summary>A flare that shows troops where to go: to the building on which it lands, or else to the place itself.</summary>
public sealed class WeaponTypeFlare : SkillShot
{
    const float Radius = 1;
    const double FadeSeconds = 1;

    /// <summary>A ship's flare. The light keeps burning where it has landed.</summary>
    public static readonly Template Template = new(
        "FX/ShipSkill_11_Shoot",
        root =>
        {
            WeaponModels.AddClip(root, "flare", Tier.Flying);
            var sign = new SceneObject("Sign", root) { LocalScale = new(3), Active = false };
            WeaponModels.AddClip(sign, "target-green", Tier.Ground);
            root.Add<WeaponTypeFlare>(flare =>
            {
                flare.onHitDestroy = true;
                flare.line = sign;
            });
        }
    );

    /// <summary>Parts that disappear when the flare is fired.</summary>
    public SceneObject[] bulletImage = [];

    /// <summary>A sign that appears where the flare has landed, and fades.</summary>
    public SceneObject? line;

    protected override float destroyDelay => Property.duration;

    public override void Init(Weapon.Property _wp)
    {
        base.Init(_wp);
        Log.Warning($"wp.duration: {_wp.duration}");
    }

    private protected override void Show(bool isFlying) => Array.ForEach(bulletImage, part => part.Active = false);

    private protected override void Land(Vector3 hitPos)
    {
        if (line?.Get<SpriteView>() is { } view)
        {
            line.Active = true;
            view.Colour = view.Colour.WithAlpha(byte.MaxValue);
            World.Tweens.Colour(view).Stop().To(view.Colour.WithAlpha(0), FadeSeconds);
        }
        if (!HasCallback())
            return;
        var found = World.Space.InSphere(hitPos, Radius, 1u << Layers.Building, []);
        Log.Info($":: length {found.Count}");
        found.ForEach(one => Log.Warning(one.Object.Name));
        var building = found.Find(one => one.Object.Tag == "Building");
        onHitCB?.Invoke(building?.Object.Get<Health>(), startPos, hitPos, Property);
    }
}
