namespace Foothold.Client;

/// <summary>Sends a bomber over the village, to see what it looks like.</summary>
static class TestBomber
{
    const float Far = 200;

    /// <summary>It comes from far behind the ships in the harbour.</summary>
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
        bomber.Object.Position = -Far * ship.Forward;
    }
}
