namespace Foothold.Client.pell;

public sealed partial class SubHead
{
    /// <summary>Which way a turret turns: to the right, its heading counts up.</summary>
    public enum DIRTYPE
    {
        RIGHT,
        LEFT,
        NONE,
    }

    /// <summary>Returns the angle from one place to another, counted from the point at which heading 0 begins.</summary>
    public static float GetAngle(Vector3 vStart, Vector3 vEnd) => BuildingBattle.GetAngle(vStart, vEnd);

    /// <param name="angle">As returned by GetAngle.</param>
    public static int GetDirSnap(float angle) => Compass.Heading(angle);

    /// <summary>Returns which way a turret turns from one heading to another.</summary>
    public static DIRTYPE CheckDir(int myangle, int angle) =>
        myangle == angle ? DIRTYPE.NONE
        : Headings.Next(myangle, angle) == (myangle + 1) % Headings.Count ? DIRTYPE.RIGHT
        : DIRTYPE.LEFT;

    public static int GetFilpNum(int _num, Head h, SpriteView _sp) => Compass.Mirror(_num, _sp);

    public IEnumerator<Wait> PlayHeadMoveCrt(int idx, int _dir) => RotationHeadCrt(subHeads[idx], _dir);
}
