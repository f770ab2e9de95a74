namespace Foothold.Client;

/// <summary>What moves in a village that nobody touches.</summary>
static class VillageLife
{
    public static void Build(SceneObject map) => _ = map;
}
