namespace Foothold.Client;

public sealed partial class BuildingBattle
{
    /// <summary>Which way a gun turns: to the right, its heading counts up.</summary>
    public enum DIRTYPE
    {
        RIGHT,
        LEFT,
        NONE,
    }

    /// <summary>Returns the angle from one place to another, counted from the point at which heading 0 begins.</summary>
    public static float GetAngle(Vector3 vStart, Vector3 vEnd) => Compass.FromFirstHeading(Compass.Angle(vEnd - vStart));

    /// <param name="angle">As returned by GetAngle.</param>
    public static int GetDirSnap(float angle) => Compass.Heading(angle);

    /// <summary>Returns which way a gun turns from one heading to another.</summary>
    public static DIRTYPE CheckDir(int myangle, int angle) =>
        myangle == angle ? DIRTYPE.NONE
        : Headings.Next(myangle, angle, -1) == (myangle + 1) % Headings.Count ? DIRTYPE.RIGHT
        : DIRTYPE.LEFT;

    public static int GetFilpNum(int num, SpriteView sp2) => Compass.Mirror(num, sp2);

    /// <param name="frameIndex">The picture, as an index into buildingSprites.</param>
    public void SetHeadDir(int dirSnap, Vector3 target, int frameIndex)
    {
        dirHeadSnap = dirSnap;
        SetHeadDir();
        ShowFrame(frameIndex);
    }

    /// <summary>Turns the gun or, if it can't turn on its own, the building itself.</summary>
    public void SetBodyDir(int dirSnap, int frameIndex)
    {
        SetHeadDir(dirSnap, Vector3.Zero, frameIndex);
        if (headSprite is null)
            bodySprite?.Heading = dirSnap;
    }
}
