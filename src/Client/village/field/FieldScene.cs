using System.Collections.Frozen;

namespace Foothold.Client;

/// <summary>
/// The fields that can be played on. Before a field is loaded, Prepare receives what will be on it, so that all its pictures are
/// in memory when it appears.
/// </summary>
static partial class FieldScene
{
    /// <summary>The player's own field. The bases of others stand on the same ground.</summary>
    public const string Village = "MyVillage";

    /// <summary>The scenes, and the ground that each uses.</summary>
    static readonly FrozenDictionary<string, string> grounds = new Dictionary<string, string>
    {
        [Village] = "home",
        ["Tutorial"] = "coast",
        [nameof(CampaignScene.StageCoast)] = "coast",
        [nameof(CampaignScene.StageRiver)] = "river",
        [nameof(CampaignScene.StagePlain)] = "plain",
    }.ToFrozenDictionary();

    static readonly Vector3 cameraStart = new(0, 0, 26);

    /// <summary>The berths along the jetties of the harbour.</summary>
    public static readonly Vector3[] Berths = [new(12.9f, 0, -31.5f), new(18.2f, 0, -31.5f), new(22.8f, 0, -31.5f), new(28.1f, 0, -31.5f)];

    static ref Landscape? ground => ref Session.Now.Of<SessionState>().ground;

    /// <summary>The ground of the current field.</summary>
    public static Landscape? Ground => ground;

    public static bool Has(string scene) => grounds.ContainsKey(scene);

    public static void Register(World world)
    {
        // The walkers' grid begins outside the village: attackers come from there, mostly from low x
        world.Walkers = new(firstX: -20, firstZ: -14, size: 80);
        world.Scenes.Add("Default", VillageScene.Build);
        var folder = Path.Combine(Game.Content, "fields");
        foreach (var (scene, name) in grounds)
            world.Scenes.Add(
                scene,
                () => Build(name),
                progress =>
                {
                    var state = Session.Of(world).Of<SessionState>();
                    state.ground = new(folder, name);
                    return state.ground.Prepare(world.Sprites, state.pictures, progress);
                }
            );
    }

    static void Build(string name)
    {
        var map = new SceneObject("_Map");
        ground!.Build(map, Layers.Building);
        if (TFUtil.GetOptionData().graphicOption == 1)
            VillageMain.ToggleObject(["Sea"], false);
        if (name == grounds[Village])
            VillageLife.Build(map, ground);
        if (ground.Route("camera") is [var low, var high])
            new SceneObject("CAMERA_MOVING_AREA") { Position = cameraStart }.Add<BoxCollider>(box =>
            {
                box.Centre = (low + high) / 2 - cameraStart;
                box.Size = high - low + Vector3.UnitY;
            });
        LandingZone.Build(ground);
        BuildAnchorages();
    }

    /// <summary>Adds the anchorages for ships.</summary>
    static void BuildAnchorages()
    {
        var roads = new SceneObject("SHIPS_POSITIONS");
        var places = new ShipBattlePosition.ShipPositionEntity[SpecShip.dockCount];
        for (var i = 0; i < places.Length; i++)
            places[i] = new(
                new($"Place {i + 1}", roads) { LocalPosition = BattleRules.FirstShip + i * BattleRules.NextShip },
                ShipBattlePosition.ShipDirection.ToRight
            );
        roads.Add<ShipBattlePosition>(fleet => fleet.shipEntities = places);
    }
}
