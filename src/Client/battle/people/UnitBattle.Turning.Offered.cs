namespace Foothold.Client;

/// <summary>For scenes that turn units themselves, by angles instead of headings.</summary>
public sealed partial class UnitBattle
{
    /// <summary>Returns the angle of a direction on the ground: 90 is to the right on the screen, 360 is up.</summary>
    /// <param name="paramDot">How far the direction goes to the right.</param>
    public static float GetAngle(out float paramDot, Vector3 paramVel)
    {
        paramDot = (paramVel.X - paramVel.Z) / 2;
        return Compass.Angle(paramVel);
    }

    public static int GetDirSnap(float paramAngle) => GetDirSnap(ref paramAngle);

    /// <param name="paramAngle">Afterwards the angle is counted from the point at which heading 0 begins.</param>
    public static int GetDirSnap(ref float paramAngle)
    {
        paramAngle = Compass.FromFirstHeading(paramAngle);
        return Compass.Heading(paramAngle);
    }

    public static int GetFilpNum(int _num, SpriteView _sp) => Compass.Mirror(_num, _sp);

    public void ForceRotateBodyWithAngle(float _angle, int _frameIndex) => SetBodyDir(GetDirSnap(_angle), _frameIndex);

    public void ForceRotateBodyWithVector(Vector3 _dirVelocity, int _frameIndex)
    {
        ShowFrame(_frameIndex);
        ForceRotateBodyWithVector(_dirVelocity);
    }

    public void SetBodyDir(int _dirSnap, int _frameIndex)
    {
        ShowFrame(_frameIndex);
        SetBodyDir(_dirSnap);
    }

    /// <param name="_frameIndex">0 is the turret at rest; the others show its recoil.</param>
    public void SetHeadDir(int _dirSnap, Vector3 target, int _frameIndex)
    {
        headSprite?.Picture = headSteps[_frameIndex];
        SetHeadDir(_dirSnap % Headings.Count);
    }

    /// <summary>Keeps the turret pointed at the target, without the time that it usually takes to turn.</summary>
    public void StartUpdateHeadDirection() => Run(UpdateHeadDirection());

    public IEnumerator<Wait> UpdateHeadDirection()
    {
        while (!isDead)
        {
            if (HasAim)
                SetHeadToTarget(Aim);
            yield return Wait.Seconds(BodySeconds);
        }
    }

    /// <summary>Returns the headings that the turret passes on its way to an angle, the last one included.</summary>
    public int[] GetAngleIndex(float _angle)
    {
        var goal = GetDirSnap(_angle);
        var way = new List<int>();
        for (var heading = dirHeadSnap; heading != goal; way.Add(heading))
            heading = Headings.Next(heading, goal, 1);
        return [.. way];
    }
}
