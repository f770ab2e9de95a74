namespace Foothold.Client;

/// <summary>The marks that show for a moment where a squad was sent.</summary>
public sealed partial class DropUnitButton
{
    const double MarkSeconds = 3;

    SceneObject? moveEffect;
    SceneObject? targetEffect;

    public void ViewMoveEffect(Vector3 point) => Mark(ref moveEffect, "FX/fx_unitdrouppoint_01", point);

    /// <param name="size">The radius of the ring around the target, in cells.</param>
    public void ViewTargetEffect(Vector3 point, float size = 1)
    {
        Mark(ref targetEffect, "FX/Mark_Environment/fx_Skill13ToLand_05_Building", point);
        if (targetEffect.Exists())
            targetEffect.LocalScale = new(size);
    }

    void Mark(ref SceneObject? mark, string path, Vector3 position)
    {
        HideMoveEffect();
        if (!mark.Exists())
            mark = qz_bundlemanager.GetSafePrefab(path)?.Make(UnitBattle.unitContainner);
        if (!mark.Exists())
            return;
        mark.Position = position;
        mark.Restart();
        CancelCall(HideMoveEffect);
        CallAfter(MarkSeconds, HideMoveEffect);
    }

    public void HideMoveEffect()
    {
        if (moveEffect.Exists())
            moveEffect.Active = false;
        if (targetEffect.Exists())
            targetEffect.Active = false;
    }
}
