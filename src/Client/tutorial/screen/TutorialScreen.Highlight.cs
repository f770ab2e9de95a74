using SkiaSharp;

namespace Foothold.Client;

/// <summary>The highlight around the only button or place that the player can press, with an arrow and a tip.</summary>
public sealed partial class TutorialScreen
{
    const float Hop = 15;
    const float ArrowSize = 84;
    const float ArrowGap = 12;
    const float ArrowRoom = ArrowSize + ArrowGap + Hop;

    /// <summary>The least room for an arrow that may overlap the button's lower edge, but not its words.</summary>
    const float MinArrowRoom = 72;

    /// <summary>
    /// The ratio of width to height from which a button in the lower half of the screen is taken for one of those that answer a
    /// window.
    /// </summary>
    const float AnswerShape = 2.5f;

    public qz_tutorialTipBalloon tipObject = null!;
    SceneObject guideArrow = null!;
    qz_tutorialInputBlock focusFrame = null!;
    Spotlight light = null!;
    Surface buttonParticle = null!;
    Box inputReceiver = null!;

    void BuildLight()
    {
        // This part is never mirrored, because the positions of buttons are read from the screen as it is
        var upright = this.Group("Pointer");
        upright.Object.Add<Layer>(layer => layer.IsUpright = true);
        light = upright.Put<Spotlight>("Light");
        var frame = upright.Group("Receiver").At(0, 0, 1, 1);
        focusFrame = frame.Object.Add<qz_tutorialInputBlock>();
        light.Bright = frame;
        buttonParticle = frame.Surface(TutorialSurfaces.Halo(false), "Halo");
        buttonParticle.StopsTouches = false;
        // All of the highlighted button can be pressed, and the surroundings of a small one
        frame.Object.Add<Tint>(tint => tint.Colour = SKColors.Transparent);
        frame.Object.Add<Button>().Clicked += frame.Object.Add<tutohelper>().Input;
        inputReceiver = frame.Tint(SKColors.Transparent).Object.Require<Box>();
        guideArrow = frame.Group("Arrow").Object;
        var arrow = guideArrow.Picture("chosen", ArrowSize).AnchorAt(.5f, 1, ArrowSize, ArrowSize, 0, ArrowSize);
        guideArrow.Add<qz_arrowmove>(move =>
        {
            move.arrow = arrow.Object.Require<Box>();
            move.offsetY = ArrowGap;
            move.upperMagnitude = Hop;
        });
        tipObject = qz_tutorialTipBalloon.Put(upright);
    }

    /// <summary>Highlights a button or a place to press; null switches the highlight off.</summary>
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
    /// Turns the arrow. It points from below if there is no room above, or if it would hide what the button is about: the prices
    /// and questions in a window, or the building over its own buttons.
    /// </summary>
    void TurnArrow()
    {
        var button = focusFrame.target!;
        var area = World.Interface.OnScreen(button);
        var scale = World.Interface.Scale;
        var lift = SignHeight(area) / scale;
        var top = (World.ScreenSize.Y - area.Top) / scale - lift;
        var bottom = area.Y / scale;
        var isAnswer = area.Width > AnswerShape * area.Height && area.Middle.Y < World.ScreenSize.Y / 2;
        var isBelow = top < ArrowRoom || (isAnswer || button.GetInParents<UI_Fixing>() is not null) && bottom > MinArrowRoom;
        guideArrow.Require<qz_arrowmove>().offsetY = isBelow ? MathF.Min(ArrowGap, bottom - ArrowSize - Hop) : ArrowGap + lift;
        guideArrow.LocalScale = new(1, isBelow ? -1 : 1, 1);
        if (tipObject.Object.Active)
            tipObject.Place(area.Middle.X / scale, top - ArrowSize - Hop - 2 * ArrowGap);
    }

    /// <summary>
    /// Returns how far the arrow has to move up so that it doesn't cover the sign above a row of buttons: the name of the
    /// selected building, the fleet's energy, or the price of missing soldiers.
    /// </summary>
    float SignHeight(Area target)
    {
        var button = focusFrame.target!;
        var sign =
            button.GetInParents<qz_actionbuttonmanager>()?.selectedInfo.Object
            ?? button.GetInParents<UI_MenuSkill>()?.energyPanel
            ?? button.GetInParents<qz_batchAssembleChecker>()?.costTag;
        if (sign is not { ActiveInTree: true })
            return 0;
        var area = World.Interface.OnScreen(sign);
        var scale = World.Interface.Scale;
        var isCovered =
            MathF.Abs(area.Middle.X - target.Middle.X) < (area.Width + ArrowSize * scale) / 2 && area.Y < target.Top + ArrowRoom * scale;
        return isCovered ? area.Top - target.Top : 0;
    }

    /// <summary>
    /// Sets the shape of the highlight, round for a place on the ground and rectangular for a button, and the area around its middle
    /// that always reacts to presses, however small the button is.
    /// </summary>
    public void SetFrame(qz_tutorialmanager.FrameSet frame)
    {
        buttonParticle.Recipe = TutorialSurfaces.Halo(frame.IsRound);
        light.Radius = frame.IsRound ? 75 : 27;
        light.Margin = frame.IsRound ? 9 : 12;
        inputReceiver.AnchorAt(.5f, .5f, frame.Size.X, frame.Size.Y);
    }
}
