using SkiaSharp;

namespace Foothold.Client;

/// <summary>One thing is highlighted, and pressing it is all that the player can do.</summary>
public sealed partial class TutorialScreen
{
    const float Hop = 15;
    const float ArrowSize = 84;
    const float ArrowAway = 12;
    const float ArrowRoom = ArrowSize + ArrowAway + Hop;

    /// <summary>In the lower half of the screen, only a window's main button has this ratio of width to height.</summary>
    const float MainButtonShape = 3;

    public qz_tutorialTipBalloon tipObject = null!;
    SceneObject guideArrow = null!;
    qz_tutorialInputBlock focusFrame = null!;
    Spotlight light = null!;
    Surface buttonParticle = null!;
    Button inputReceiver = null!;

    void BuildLight()
    {
        // Never mirrored: the buttons' positions are read from the screen as it is
        var upright = this.Group("Pointer");
        upright.Object.Add<Layer>(layer => layer.IsUpright = true);
        light = upright.Put<Spotlight>("Light");
        var frame = upright.Group("Frame").At(0, 0, 1, 1);
        focusFrame = frame.Object.Add<qz_tutorialInputBlock>();
        light.Bright = frame;
        buttonParticle = frame.Surface(TutorialSurfaces.Halo(false), "Halo");
        buttonParticle.StopsTouches = false;
        inputReceiver = frame.Put<Button>("Receiver");
        inputReceiver.Object.Add<Tint>(tint => tint.Colour = SKColors.Transparent);
        inputReceiver.Clicked += inputReceiver.Object.Add<tutohelper>().Input;
        guideArrow = frame.Group("Arrow").Object;
        var arrow = guideArrow.Picture("chosen", ArrowSize).AnchorAt(.5f, 1, ArrowSize, ArrowSize, 0, ArrowSize);
        guideArrow.Add<qz_arrowmove>(move =>
        {
            move.arrow = arrow.Object.Require<Box>();
            move.offsetY = ArrowAway;
            move.upperMagnitude = Hop;
        });
        tipObject = qz_tutorialTipBalloon.Put(upright);
    }

    /// <summary>Highlights what is to be pressed; null switches the highlight off.</summary>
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
    /// The arrow points from below if there is no room above, and at the main button of a small window, so as not to cover the
    /// question above it.
    /// </summary>
    void TurnArrow()
    {
        var area = World.Interface.OnScreen(focusFrame.target!);
        var scale = World.Interface.Scale;
        var top = (World.ScreenSize.Y - area.Top) / scale;
        var isMainKey = area.Width > MainButtonShape * area.Height && area.Middle.Y < World.ScreenSize.Y / 2;
        var isBelow = top < ArrowRoom || isMainKey && area.Y / scale > ArrowRoom;
        guideArrow.LocalScale = new(1, isBelow ? -1 : 1, 1);
        if (tipObject.Object.Active)
            tipObject.Stand(area.Middle.X / scale, top - ArrowSize - Hop - 2 * ArrowAway);
    }

    /// <summary>A place on the ground gets a round frame, a button a rectangular one. Near misses count for both.</summary>
    public void SetFrame(qz_tutorialmanager.FrameSet frame)
    {
        buttonParticle.Recipe = TutorialSurfaces.Halo(frame.IsRound);
        light.Radius = frame.IsRound ? 75 : 27;
        light.Margin = frame.IsRound ? 9 : 12;
        inputReceiver.AnchorAt(.5f, .5f, frame.Size.X, frame.Size.Y);
    }
}
