namespace Foothold.Client;

/// <summary>Zooms in and out with two fingers or the wheel.</summary>
public sealed partial class VillageCamera
{
    public float prevTouchDistance = -1;

    void Touch2(Touch first, Touch second)
    {
        TouchPanEnd();
        if (curNavMode != NavMode.Zoom || second.Phase == TouchPhase.Began)
            TwoTouchStart(first.Position, second.Position);
        else if (second.Phase == TouchPhase.Moved)
            TwoTouchChange(first.Position, second.Position);
        else if (second.IsOver)
            TwoTouchEnd();
    }

    void TwoTouchStart(Vector2 pos1, Vector2 pos2)
    {
        curNavMode = NavMode.Zoom;
        prevTouchDistance = Vector2.Distance(pos1, pos2);
        InputBlocks.Set(InputBlock.Gesture, true);
    }

    void TwoTouchChange(Vector2 pos1, Vector2 pos2)
    {
        var distance = Vector2.Distance(pos1, pos2);
        if (distance == prevTouchDistance)
            return;
        Zoom((distance - prevTouchDistance) / screenSizeMultiplier);
        prevTouchDistance = distance;
    }

    /// <summary>Zooms so that the player keeps seeing the same place at a point on the screen.</summary>
    void ZoomAround(Vector2 at, float step)
    {
        var place = ScreenHitGround(at);
        Zoom(step);
        if (place is { } before && ScreenHitGround(at) is { } after && after != before)
            MovePivot((before - after) with { Y = 0 });
    }

    /// <param name="step">Positive zooms in.</param>
    void Zoom(float step)
    {
        if (qz_tutorialmanager.isTutorialRunning && qz_tutorialmanager.lockScreen)
            return;
        if (isOrtho)
            villViewCamera.Size = Math.Clamp(villViewCamera.Size - step, minZoomSize, ConfigGame.maxZoomSize);
        else
            Object.LocalPosition = Object.LocalPosition with
            {
                Z = Math.Clamp(Object.LocalPosition.Z + step, ConfigGame.maxZoomDist, ConfigGame.minZoomDist),
            };
    }

    void TwoTouchEnd()
    {
        if (curNavMode != NavMode.Zoom)
            return;
        curNavMode = NavMode.None;
        InputBlocks.Set(InputBlock.Gesture, false);
    }
}
