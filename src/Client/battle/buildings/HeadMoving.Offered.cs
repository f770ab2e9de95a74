namespace Foothold.Client;

public sealed partial class HeadMoving
{
    public SceneObject? target;

    public bool GetTargetAngleCheck(int dirBodySnap) => target.Exists() && dirBodySnap == Headings.Of(target.Position - Object.Position);
}
