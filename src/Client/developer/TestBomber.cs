namespace Foothold.Client;

/// <summary>For developers: sends a bomber over the village, to see how it looks.</summary>
static class TestBomber
{
    const float StartDistance = 200;

    /// <summary>Sends the bomber to the middle of the screen, from far behind the ships in the harbour.</summary>
    public static void Send()
    {
        var world = World.Current;
        if (
            world.FindTag("Ship") is not { } ship
            || VillageCamera.instance!.ScreenHitGround(world.ScreenSize / 2) is not { } middle
            || qz_bundlemanager.GetSafePrefab("Unit/Bomber")?.Make<UnitPlane>() is not { } bomber
        )
            return;
        bomber.Init(middle);
        bomber.Object.Position = -StartDistance * ship.Forward;
    }
}
