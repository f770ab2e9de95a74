namespace Foothold.Client;

/// <summary>Makes a sign smaller while the player looks from further away, so that it doesn't hide small buildings.</summary>
public sealed class ShrinkingSign : Component
{
    protected override void OnLateFrame()
    {
        if (VillageCamera.instance.OrNull() is { } camera)
            Object.LocalScale = new(MathF.Min(1, ConfigGame.defaultSize / camera.villViewCamera.Size));
    }
}
