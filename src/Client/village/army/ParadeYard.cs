namespace Foothold.Client;

/// <summary>The parade ground at home: one place for each squad, and the decorations that each nation adds.</summary>
static class ParadeYard
{
    const int SquadsPerColumn = 5;
    const float PlaceWidth = 5.6f;
    const float PlaceDepth = 8;

    /// <summary>The first squad stands at the far end, next to the barracks.</summary>
    static readonly Vector3 firstPlace = new(59.2f, 0, 42);
    static readonly Vector3 nextPlace = new(0, 0, -8.5f);
    static readonly Vector3 nextColumn = new(6.2f, 0, 0);
    static readonly Vector3 entrance = new(65, 0, 55);

    /// <summary>The position of the flag: between the barracks and the hangar, in front of the whole army.</summary>
    public static readonly Vector3 Flag = new(62.1f, 0, 47.6f);

    public static readonly Template Template = new(
        "Building/Barracks",
        root =>
        {
            for (var squad = 0; squad < UserData.Squads; squad++)
                AddPlace(root, squad);
            root.Add<BuildingEtcSwap>(trucks =>
            {
                trucks.usEtc = AddTruck(root, "Ulmira", "u-truck-move-0");
                trucks.gerEtc = AddTruck(root, "Galdria", "g-truck-move-0");
            });
        }
    );

    static void AddPlace(SceneObject root, int squad)
    {
        var place = new SceneObject($"Squad {squad + 1}", root)
        {
            LocalPosition = firstPlace + squad % SquadsPerColumn * nextPlace + squad / SquadsPerColumn * nextColumn,
        };
        new SceneObject("Yard", place).Add<BoxCollider>(box =>
        {
            box.Size = new(PlaceWidth, 1, PlaceDepth);
            box.Enabled = false;
        });
        new SceneObject("Trodden", place) { Active = false }.Add<SpriteView>(floor =>
        {
            floor.Picture = root.World.Sprites["yard-squad"];
            floor.Tier = Tier.Ground;
            floor.Order = -1;
        });
    }

    static SceneObject AddTruck(SceneObject root, string side, string picture)
    {
        var truck = new SceneObject(side, root) { LocalPosition = entrance };
        truck.Add<SpriteView>(view =>
        {
            view.Picture = root.World.Sprites[picture];
            view.Shadow = root.World.Sprites["truck-shadow"];
            view.Heading = UnitModels.TowardsVillage;
        });
        return truck;
    }
}
