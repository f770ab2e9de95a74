namespace Foothold.Client;

/// <summary>
/// A ball of fire: the ground shakes where it comes down. If it has a radius, it flares up there for a moment, and reports every unit or
/// every building that it touches.
/// </summary>
public sealed class WeaponTypeFlame : WeaponTypeHowitzer
{
    const double FlareUpSeconds = 0.1;

    private protected override void Land(Vector3 hitPos)
    {
        VillageMain.cameraShake.OrNull()?.Shake(0.2f);
        if (Property.damageRange > 0)
            Run(FlareUp(hitPos));
        else
            onHitCB?.Invoke(null, startPos, hitPos, null);
    }

    IEnumerator<Wait> FlareUp(Vector3 hitPos)
    {
        var touched = new HashSet<SceneObject>();
        for (var end = Clock.Time + FlareUpSeconds; Clock.Time <= end; )
        {
            foreach (var one in Near(hitPos, Property.damageRange, targetTag).Where(touched.Add))
                onHitCB?.Invoke(one.Get<Health>(), startPos, hitPos, null);
            yield return Wait.Frame;
        }
    }
}
