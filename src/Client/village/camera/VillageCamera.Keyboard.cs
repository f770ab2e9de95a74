namespace Foothold.Client;

/// <summary>The arrow keys, and the letters arranged like them, move the map, so the mouse can stay with the battle.</summary>
public sealed partial class VillageCamera
{
    /// <summary>Speed, as a fraction of the screen's height per second.</summary>
    const float ScreensASecond = 0.9f;

    void HandleArrowKeys()
    {
        var direction = new Vector2(Pull(Key.Right, Key.D) - Pull(Key.Left, Key.A), Pull(Key.Up, Key.W) - Pull(Key.Down, Key.S));
        if (
            direction == Vector2.Zero
            || World.Interface.Focus is not null
            || World.Interface.FrontWindow is not null
            || qz_tutorialmanager.isTutorialRunning && qz_tutorialmanager.lockScreen
        )
            return;
        var middle = World.ScreenSize / 2;
        var step = Vector2.Normalize(direction) * (ScreensASecond * World.ScreenSize.Y * Clock.RealFrameTime);
        if (ScreenHitGround(middle) is not { } here || ScreenHitGround(middle + step) is not { } there)
            return;
        forceCamMoving = false;
        isSteered = true;
        mMomentum = Vector3.Zero;
        MovePivot((there - here) with { Y = 0 });
    }

    int Pull(Key arrow, Key letter) => World.Input.Holds(arrow) || World.Input.Holds(letter) ? 1 : 0;
}
