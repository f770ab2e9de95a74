namespace Foothold.Client;

/// <summary>
/// What one sees of a building's health: holes with smoke over them, then
/// flames, and at last a ruin that smokes for a while.
/// </summary>
public sealed partial class Building
{
    const float Smoking = 0.6f;
    const int MostFires = 3;
    const int OverWalls = 6;
    const int OverSoot = 1;
    const double RuinSmokes = 14;

    readonly List<SceneObject> flames = [];
    SpriteSet? whole;
    int wounds;

    void ShowWounds()
    {
        var now =
            hpPercentage > Smoking ? 0
            : hpPercentage > Burning ? 1
            : 2;
        if (now == wounds || hasDestroyed || buildingSprite?.Picture is not { } picture)
            return;
        whole ??= picture;
        // Small ones fall before one could see a hole in them
        if (!World.Sprites.Has($"{whole.Name}-hurt"))
            return;
        wounds = now;
        foreach (var flame in flames)
            flame.Destroy();
        flames.Clear();
        buildingSprite.Picture = now == 0 ? whole : World.Sprites[$"{whole.Name}-hurt"];
        if (now == 0)
            return;
        Burn("fire-0", now == 1 ? "smoke-thin" : "smoke-column");
        for (var i = 0; now == 2 && i < MostFires && buildingSprite.Picture.Socket($"fire-{i}") is not null; i++)
            Burn($"fire-{i}", "fire");
    }

    void Burn(string place, string clip)
    {
        var flame = Lit(buildingSprite!.Object, clip);
        flame.Add<Pin>(pin =>
        {
            pin.To = buildingSprite;
            pin.Socket = place;
        });
        flames.Add(flame);
    }

    static SceneObject Lit(SceneObject on, string clip)
    {
        var flame = new SceneObject(clip, on);
        flame.Add<SpriteView>(view => view.Order = OverWalls);
        flame.Add<ClipPlayer>().Play(on.World.Sprites.Clip(clip));
        return flame;
    }

    /// <summary>Rubble lies flat: tanks drive over it.</summary>
    void Smoulder()
    {
        if (debrisSprite is null)
            return;
        buildingSprite!.Tier = Tier.Ground;
        buildingSprite.Order = OverSoot;
        var smoke = Lit(Object, "smoke-column");
        smoke.LocalPosition = Middle with { Y = 0.2f };
        CallAfter(RuinSmokes, smoke.Destroy);
    }
}
