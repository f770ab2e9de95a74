namespace Foothold.Client;

/// <summary>Shows a building's damage: smoking holes, then flames, and finally a ruin that smokes for a while.</summary>
sealed class BuildingWounds(Building building)
{
    enum Damage
    {
        None,
        Smokes,
        Burns,
    }

    const float SmokesBelow = 0.6f;
    const float BurnsBelow = 0.3f;
    const int MaxFires = 3;

    /// <summary>Flames are drawn in front of the walls, and rubble over the burnt ground.</summary>
    const int FlameOrder = 6;
    const int RubbleOrder = 1;
    const double RuinSmokeSeconds = 14;

    readonly List<SceneObject> flames = [];
    SpriteSet? intact;
    Damage shown;

    public void Show()
    {
        var damage =
            building.hpPercentage > SmokesBelow ? Damage.None
            : building.hpPercentage > BurnsBelow ? Damage.Smokes
            : Damage.Burns;
        if (damage == shown || building.hasDestroyed || building.buildingSprite is not { Picture: { } picture } body)
            return;
        intact ??= picture;
        // Small buildings have no damaged picture: they fall too quickly
        if (!body.World.Sprites.Has($"{intact.Name}-hurt"))
            return;
        shown = damage;
        foreach (var flame in flames)
            flame.Destroy();
        flames.Clear();
        body.Picture = damage == Damage.None ? intact : body.World.Sprites[$"{intact.Name}-hurt"];
        switch (damage)
        {
            case Damage.Smokes:
                Burn(body, "fire-0", "smoke-thin");
                break;
            case Damage.Burns:
                Burn(body, "fire-0", "smoke-column");
                for (var i = 0; i < MaxFires && body.Picture.Socket($"fire-{i}") is not null; i++)
                    Burn(body, $"fire-{i}", "fire");
                break;
        }
    }

    void Burn(SpriteView body, string socket, string clip)
    {
        var flame = AddEffect(body.Object, clip);
        flame.Add<SocketAttachment>(attachment =>
        {
            attachment.To = body;
            attachment.Socket = socket;
        });
        flames.Add(flame);
    }

    static SceneObject AddEffect(SceneObject on, string clip)
    {
        var flame = new SceneObject(clip, on);
        flame.Add<SpriteView>(view => view.Order = FlameOrder);
        flame.Add<ClipPlayer>().Play(on.World.Sprites.Clip(clip));
        return flame;
    }

    /// <summary>
    /// Replaces the walls with rubble, which is flat: tanks drive over it. Nothing is left of a mine or a torn wire.
    /// </summary>
    public void ShowRuin()
    {
        if (building.buildingSprite is not { } body)
            return;
        foreach (var child in body.Object.Children)
            child.Active = false;
        var rubble = building.debrisSprite;
        body.Object.Active = rubble is not null;
        if (rubble is null)
            return;
        body.Picture = rubble;
        body.Tier = Tier.Ground;
        body.Order = RubbleOrder;
        var smoke = AddEffect(building.Object, "smoke-column");
        smoke.LocalPosition = building.Middle with { Y = 0.2f };
        building.CallAfter(RuinSmokeSeconds, smoke.Destroy);
    }
}
