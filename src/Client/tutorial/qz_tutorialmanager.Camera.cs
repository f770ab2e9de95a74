namespace Foothold.Client;

/// <summary>
/// Moves the camera to what a step is about. Steps give distances for a perspective camera, which are converted here: this
/// camera has a size instead.
/// </summary>
public sealed partial class qz_tutorialmanager
{
    const float DefaultDistance = -110;
    const float DefaultSize = 20;
    const float ZoomSeconds = 0.5f;

    void MoveCamera(TutorialUnit step)
    {
        switch (step.type)
        {
            case TutorialType.DIALOGUE_CAMERA_MOVE or TutorialType.CAMERA_MOVE_ONLY:
                LookAt(step.cameraPosition, step);
                break;
            case TutorialType.DIALOGUE_TARGET_MOVE
                when KindOf(step.gameObject) is { } kind && UserData.instance!.GetExTypeBuildingSc(kind) is { } building:
                if (!building.isSelected)
                    building.SetSelectionState();
                LookAt(building.Object.Position, step);
                break;
            case TutorialType.DIALOGUE_TIME_RESUME when step.zoomSet:
                LookAt(step.cameraPosition_alt, step);
                break;
            case TutorialType.ARROW_CAMERA_MOVE:
                ForceCameraPosition(step.cameraPosition_alt);
                break;
        }
    }

    void LookAt(Vector3 position, TutorialUnit step)
    {
        if (step.zoomSet)
            ZoomVillageCamera(step.zoomRatio, step.zoomTime);
        ForceCameraPosition(position, !step.zoomSet);
    }

    /// <summary>Shows the whole base, with nothing selected.</summary>
    void ShowHome()
    {
        VillageCamera.instance!.GroundClick(Vector2.Zero);
        ZoomOut();
        VillageCamera.instance.FocusOnVillage(DefaultSize);
    }

    void ForceCameraPosition(Vector3 position, bool setZoom = true)
    {
        if (setZoom)
            ZoomOut();
        VillageCamera.instance!.FocusOn(position);
    }

    void ZoomOut(Action? then = null) => ZoomVillageCamera(DefaultDistance, ZoomSeconds, then);

    static void ZoomVillageCamera(float ratio, float time, Action? then = null) =>
        VillageCamera.instance!.VillageCameraSizeTween(DefaultSize * ratio / DefaultDistance, then, time);
}
