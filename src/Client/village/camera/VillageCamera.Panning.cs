namespace Foothold.Client;

/// <summary>Drags the map with a finger. When released, the map glides on for a moment.</summary>
public sealed partial class VillageCamera
{
    /// <summary>The fraction of each move that is added to the map's speed.</summary>
    const float Push = 0.35f * 0.67f;

    /// <summary>How fast the map's speed dies away.</summary>
    const float Damping = 9;

    /// <summary>The square of a speed too slow to see.</summary>
    const float Still = 0.00001f;

    /// <summary>The point on the ground under the finger.</summary>
    Vector3 touchRayHitStartPos;
    Vector3 mMomentum;

    void TouchPanStart(Vector2 touchPos)
    {
        TwoTouchEnd();
        InputBlocks.Set(InputBlock.Gesture, true);
        clickable = false;
        curNavMode = NavMode.Pan;
        touchRayHitStartPos = ScreenHitGround(touchPos) ?? cameraPivot.Position;
    }

    void TouchPanMove(Vector2 touchPos)
    {
        if (ScreenHitGround(touchPos) is not { } hit)
            return;
        var offset = (touchRayHitStartPos - hit) with { Y = 0 };
        MovePivot(offset);
        mMomentum += offset * Push;
    }

    void TouchPanEnd()
    {
        if (curNavMode != NavMode.Pan)
            return;
        curNavMode = NavMode.None;
        InputBlocks.Set(InputBlock.Gesture, false);
    }

    void Glide()
    {
        if (curNavMode == NavMode.Pan)
            SpringDampen(ref mMomentum, Damping, Clock.RealFrameTime);
        else if (curNavMode == NavMode.None)
        {
            if (mMomentum.LengthSquared() > Still)
                MovePivot(SpringDampen(ref mMomentum, Damping, Clock.RealFrameTime));
            else
                mMomentum = Vector3.Zero;
        }
    }

    /// <summary>Returns how far something slides in this time while its speed dies away.</summary>
    public static Vector3 SpringDampen(ref Vector3 velocity, float strength, float deltaTime)
    {
        var ms = MathF.Round(MathF.Min(deltaTime, 1) * 1000, MidpointRounding.ToEven);
        var f = 1 - strength * 0.001f;
        var total = MathF.Pow(f, ms);
        var direction = velocity * ((total - 1) / MathF.Log(f) * 0.06f);
        velocity *= total;
        return direction;
    }
}
