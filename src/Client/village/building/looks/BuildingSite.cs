namespace Foothold.Client;

/// <summary>What one sees of the work on a building: its scaffold, and dust in the moment in which the walls change.</summary>
sealed class BuildingSite(Building building)
{
    static readonly Vector3 beforeWalls = new(0, 0, -0.2f);

    SceneObject? constAddOn;

    bool IsOutside =>
        building.specBldInfo!.ex_type
            is SpecBuilding.exType.COM
                or SpecBuilding.exType.HAR
                or SpecBuilding.exType.AIR
                or SpecBuilding.exType.TRN
                or SpecBuilding.exType.SYD
                or SpecBuilding.exType.BAR;

    (int Wide, int Deep) Cells =>
        ((int)MathF.Abs(building.boundMin.X - building.boundMax.X) + 1, (int)MathF.Abs(building.boundMin.Y - building.boundMax.Y) + 1);

    /// <summary>A scaffold: over the whole place of what is new, before the walls of what is only being improved.</summary>
    public void ConsturctionVisual()
    {
        if (building.buildingSprite is not { } body)
            return;
        var (wide, deep) = Cells;
        if (building.constructTargetLevel == 1 || building.infoJson?["lv"].Int == 0)
        {
            if (wide >= Scaffolds.LargestNew || deep >= Scaffolds.LargestNew)
                wide = deep = Scaffolds.LargestNew;
            Scaffold($"Building/Construct_{wide}x{deep}", building.Object, building.Middle);
            if (constAddOn.Exists())
                body.Object.Active = false;
            return;
        }
        var size =
            IsOutside ? 7
            : wide < 4 && deep < 4 ? 3
            : 4;
        Scaffold($"Building/Upgrade_{size}x{size}", body.Object, beforeWalls);
    }

    void Scaffold(string path, SceneObject parent, Vector3 place)
    {
        if (constAddOn.Exists() || qz_bundlemanager.GetSafePrefab(path) is not { } template)
            return;
        constAddOn = template.Make(parent);
        constAddOn.LocalPosition = place;
    }

    public void Clear()
    {
        constAddOn.OrNone()?.Destroy();
        constAddOn = null;
        if (building.buildingSprite.OrNone() is { } body)
            body.Object.Active = true;
    }

    /// <summary>Dust hides the moment in which the new walls stand there. Wire, mines and ships do without it.</summary>
    public BuildingCover? Cover()
    {
        if (
            building.pickingType != Building.PickingType.Building
            || building.specBldInfo?.ex_type is SpecBuilding.exType.DFO or SpecBuilding.exType.MIN
        )
            return null;
        var cover = qz_bundlemanager.GetSafePrefab("Building/Upgrade04_ani")!.Make<BuildingCover>();
        var (wide, deep) = Cells;
        cover.Object.Position = building.Object.Position + building.Middle;
        cover.Object.LocalScale = new(
            IsOutside ? 2
            : wide > 3 || deep > 3 ? 1.5f
            : 1
        );
        cover.Over(MathF.Max(wide, deep));
        return cover;
    }
}
