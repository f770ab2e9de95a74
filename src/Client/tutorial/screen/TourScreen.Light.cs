using SkiaSharp;

namespace Foothold.Client;

/// <summary>One thing lies in the light, and a press there is all there is to do.</summary>
public sealed partial class TourScreen
{
    const float Hop = 15;
    const float ArrowSize = 84;
    const float ArrowAway = 12;
    const float ArrowRoom = ArrowSize + ArrowAway + Hop;

    /// <summary>In the lower half only the main key of a window is so many times as wide as it is high.</summary>
    const float MainKeyShape = 3;

    public qz_tutorialTipBalloon tipObject = null!;
    SceneObject guideArrow = null!;
    qz_tutorialInputBlock focusFrame = null!;
    Spotlight light = null!;
    Surface buttonParticle = null!;
    Button inputReceiver = null!;

    void BuildLight()
    {
        // Never mirrored: the places of keys are taken from the screen as it is
        var upright = this.Group("Pointer");
        upright.Object.Add<Layer>(layer => layer.IsUpright = true);
        light = upright.Put<Spotlight>("Light");
        var frame = upright.Group("Frame").At(0, 0, 1, 1);
        focusFrame = frame.Object.Add<qz_tutorialInputBlock>();
        light.Bright = frame;
        buttonParticle = frame.Surface(TourSurfaces.Halo(false), "Halo");
        buttonParticle.StopsTouches = false;
        inputReceiver = frame.Put<Button>("Receiver");
        inputReceiver.Object.Add<Tint>(tint => tint.Colour = SKColors.Transparent);
        inputReceiver.Clicked += inputReceiver.Object.Add<tutohelper>().Input;
        guideArrow = frame.Group("Arrow").Object;
        var arrow = guideArrow.Picture("chosen", ArrowSize).Hang(.5f, 1, ArrowSize, ArrowSize, 0, ArrowSize);
        guideArrow.Add<qz_arrowmove>(move =>
        {
            move.arrow = arrow.Object.Need<Box>();
            move.offsetY = ArrowAway;
            move.upperMagnitude = Hop;
        });
        tipObject = qz_tutorialTipBalloon.Put(upright);
    }

    /// <summary>What is to be pressed; none, and the light goes out.</summary>
    public void PointAt(SceneObject? target)
    {
        focusFrame.target = target;
        var isSeen = focusFrame.HasTarget;
        focusFrame.Object.Active = isSeen;
        light.Object.Active = isSeen;
        tipObject.Object.Active = isSeen && tipObject.HasWords;
        if (isSeen)
            TurnArrow();
    }

    /// <summary>
    /// It points from below where there is no room above, and at the main key of a small window, over which stands what is asked.
    /// </summary>
    void TurnArrow()
    {
        var area = World.Interface.OnScreen(focusFrame.target!);
        var scale = World.Interface.Scale;
        var top = (World.ScreenSize.Y - area.Top) / scale;
        var isMainKey = area.Width > MainKeyShape * area.Height && area.Middle.Y < World.ScreenSize.Y / 2;
        var isBelow = top < ArrowRoom || isMainKey && area.Y / scale > ArrowRoom;
        guideArrow.LocalScale = new(1, isBelow ? -1 : 1, 1);
        if (tipObject.Object.Active)
            tipObject.Stand(area.Middle.X / scale, top - ArrowSize - Hop - 2 * ArrowAway);
    }

    /// <summary>A place on the ground is round, a key isn't. Both can be missed by a little.</summary>
    public void SetFrame(qz_tutorialmanager.FrameSet frame)
    {
        buttonParticle.Recipe = TourSurfaces.Halo(frame.IsRound);
        light.Radius = frame.IsRound ? 75 : 27;
        light.Margin = frame.IsRound ? 9 : 12;
        inputReceiver.Hang(.5f, .5f, frame.Size.X, frame.Size.Y);
    }
}
