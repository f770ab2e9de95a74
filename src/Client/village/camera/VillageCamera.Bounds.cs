namespace Foothold.Client;

/// <summary>Limits how far the player may look around.</summary>
public sealed partial class VillageCamera
{
    public sealed record CameraMovingArea(Vector3 center, Vector3 size, SceneObject transform);

    /// <summary>The boundary that limits the pivot instead of the box, if the field has one.</summary>
    public qz_cameraboundary? CAMERA_MOVING_AREA_BY_POLY;
    public CameraMovingArea? cameraMovingArea;

    public void InitCameraMovingArea()
    {
        var area = World.Find("/DYNAMIC_PREFAB/CAMERA_MOVING_AREA") ?? World.Find("/CAMERA_MOVING_AREA");
        if (area is null)
        {
            Log.Debug("해당 씬 전용 CAMERA_MOVING_AREA 가 없습니다. /GAME_MANAGER/CAMERA_MOVING_AREA 기본 영역으로 대체합니다.");
            area = World.Find("/GAME_MANAGER/CAMERA_MOVING_AREA");
        }
        if (area?.Get<BoxCollider>() is not { } box)
            return;
        cameraMovingArea = new(box.Centre, box.Size, area);
        box.Enabled = false;
    }

    void MovePivot(Vector3 offset) => cameraPivot.Position = Bounded(cameraPivot.Position + offset);

    /// <summary>Returns this point or, if the camera may not look there, the nearest one where it may.</summary>
    internal Vector3 Bounded(Vector3 goal) => CalulateBoundingArea(goal, out var nearest) ? goal : nearest;

    /// <summary>Whether the camera may look at this point; if not, gives the nearest point where it may.</summary>
    public bool CalulateBoundingArea(Vector3 point, out Vector3 closestPoint)
    {
        closestPoint = cameraPivot.Position;
        if (CAMERA_MOVING_AREA_BY_POLY.OrNull() is { } poly)
            return poly.Contains(point, ref closestPoint);
        if (cameraMovingArea is not { } area || !area.transform.Exists())
            return false;
        Matrix4x4.Invert(area.transform.Matrix, out var inner);
        var position = Vector3.Transform(point, inner);
        var half = area.size / 2;
        var away = position - area.center;
        if (MathF.Abs(away.X) < half.X && MathF.Abs(away.Z) < half.Z)
            return true;
        closestPoint = Vector3.Transform(
            new(area.center.X + Math.Clamp(away.X, -half.X, half.X), position.Y, area.center.Z + Math.Clamp(away.Z, -half.Z, half.Z)),
            area.transform.Matrix
        );
        return false;
    }
}
