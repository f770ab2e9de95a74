namespace Foothold.Client;

/// <summary>
/// Moves the map with the arrow keys and the letters arranged like them, so that the mouse can stay with the battle.
/// </summary>
public sealed partial class VillageCamera
{
    /// <summary>The map's speed, as a fraction of the screen's height per second.</summary>
    const float ScreensASecond = 0.9f;

    void HandleArrowKeys()
    {
        var direction = new Vector2(Axis(Key.Right, Key.D) - Axis(Key.Left, Key.A), Axis(Key.Up, Key.W) - Axis(Key.Down, Key.S));
        if (
            direction == Vector2.Zero
            || World.Interface.Focus is not null
            || World.Interface.FrontWindow is not null
            || qz_tutorialmanager.isTutorialRunning && qz_tutorialmanager.lockScreen
        )
            return;
        var middle = World.ScreenSize / 2;
        var step = Vector2.Normalize(direction) * (ScreensASecond * World.ScreenSize.Y * Clock.RealFrameTime);
        forceCamMoving = false;
        isSteered = true;
        mMomentum = Vector3.Zero;
        MovePivot(GroundBetween(middle, middle + step));
        // What the player is carrying stays under the mouse
        if (curNavMode == NavMode.Grabed && World.Input.Touches is [var finger])
        {
            hasMovedInput1 = true;
            touchedBuilding.OrNull()?.OnDrag(finger.Position);
        }
    }

    int Axis(Key arrow, Key letter) => World.Input.Holds(arrow) || World.Input.Holds(letter) ? 1 : 0;
}
