namespace Foothold.Client;

/// <summary>Finds buildings around a place, for skills that choose their own targets.</summary>
public sealed class TargetArea : Component, IFixedStep
{
    public delegate void OnComplete(List<SceneObject> _targets, int _skillid, Weapon.Property _wp);

    const double SearchSeconds = 0.1;

    static List<Collider> near => World.Current.Of<SearchResults<TargetArea>>();
    public readonly List<SceneObject> targets = [];

    /// <summary>
    /// Passes on the buildings in range that ships can harm; if there are none, the place itself is the target.
    /// </summary>
    /// <param name="_m">Takes the area back afterwards. Without a pool, the area is destroyed.</param>
    public IEnumerator<Wait> CheckTargets(OnComplete _complete, int _skillid, Weapon.Property _wp, PoolManager? _m)
    {
        Init(_wp);
        yield return Wait.Seconds(SearchSeconds);
        if (targets.Count == 0)
            targets.Add(Object);
        _complete(targets, _skillid, _wp);
        if (_m is null)
            Object.Destroy();
        else
            _m.PushObject(Object);
    }

    /// <summary>Finds the buildings in range that ships can harm.</summary>
    public void Init(Weapon.Property _wp)
    {
        targets.Clear();
        foreach (var collider in World.Space.InSphere(Object.Position, _wp.targetRange, 1u << Layers.Building, near))
            if (
                collider.Object.Get<Building>() is { specBldInfo.atk_bld: 1, health: { } health } building
                && !qz_battleresource.EarnsStar(health)
            )
                targets.Add(building.Object);
    }
}
