namespace Foothold.Client;

/// <summary>Shows building work: the scaffold, and dust at the moment the walls change.</summary>
sealed class BuildingSite(Building building)
{
    static readonly Vector3 beforeWalls = new(0, 0, -0.2f);

    SceneObject? constAddOn;

    bool IsOutside =>
        building.specBldInfo!.ex_type
            is SpecBuilding.exType.COM
                or SpecBuilding.exType.AIR
                or SpecBuilding.exType.TRN
                or SpecBuilding.exType.SYD
                or SpecBuilding.exType.BAR;

    (int Wide, int Deep) Cells =>
        ((int)MathF.Abs(building.boundMin.X - building.boundMax.X) + 1, (int)MathF.Abs(building.boundMin.Y - building.boundMax.Y) + 1);

    /// <summary>Puts up the scaffold: over the whole area of a new building, in front of the walls for an upgrade.</summary>
    public void ConsturctionVisual()
    {
        if (building.buildingSprite is not { } body)
            return;
        var (width, depth) = Cells;
        if (building.constructTargetLevel == 1 || building.infoJson?.Level == 0)
        {
            if (width >= Scaffolds.LargestNew || depth >= Scaffolds.LargestNew)
                width = depth = Scaffolds.LargestNew;
            Scaffold($"Building/Construct_{width}x{depth}", building.Object, building.Middle);
            if (constAddOn.Exists())
                body.Object.Active = false;
            return;
        }
        var size =
            IsOutside ? 7
            : width < 4 && depth < 4 ? 3
            : 4;
        Scaffold($"Building/Upgrade_{size}x{size}", body.Object, beforeWalls);
    }

    void Scaffold(string path, SceneObject parent, Vector3 position)
    {
        if (constAddOn.Exists() || qz_bundlemanager.GetSafePrefab(path) is not { } template)
            return;
        constAddOn = template.Make(parent);
        constAddOn.LocalPosition = position;
    }

    public void Clear()
    {
        constAddOn.OrNull()?.Destroy();
        constAddOn = null;
        if (building.buildingSprite.OrNull() is { } body)
            body.Object.Active = true;
    }

    /// <summary>Raises dust to hide the moment the new walls appear. Wire, mines and ships do without it.</summary>
    public BuildingCover? Cover()
    {
        if (
            building.pickingType != Building.PickingType.Building
            || building.specBldInfo?.ex_type is SpecBuilding.exType.DFO or SpecBuilding.exType.MIN
        )
            return null;
        var cover = qz_bundlemanager.GetSafePrefab("Building/Upgrade04_ani")!.Make<BuildingCover>();
        var (width, depth) = Cells;
        // The building itself may still be flying back to its place
        cover.Object.Position = new Vector3(building.gridPosX, 0, building.gridPosZ) + building.Middle;
        // Less dust would leave the naval base's new roof in sight
        cover.Object.LocalScale = new(
            IsOutside || building.specBldInfo!.ex_type is SpecBuilding.exType.HAR ? 2
            : width > 3 || depth > 3 ? 1.5f
            : 1
        );
        cover.Over(MathF.Max(width, depth));
        return cover;
    }
}
