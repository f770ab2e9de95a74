namespace Foothold.Client;

/// <summary>The buttons beside a building that is being placed.</summary>
public sealed class UI_BuildFollow : Component
{
    public delegate void ButtonCallback();

    const float Height = 96;
    const float ButtonDistance = 150;

    public static readonly Template Template = new("UI New/Build Confirm", root => root.Add<UI_BuildFollow>().Build());

    public ButtonCallback? OnCompleteCallback;
    public ButtonCallback? OnCancelCallback;
    public ButtonCallback? OnSwapCallback;

    /// <summary>Called at the end of each frame while the buttons are shown.</summary>
    public ButtonCallback? OnLateUpdate;
    public SceneObject swapbutton = null!;
    public SceneObject OKBUtton = null!;
    public SceneObject face = null!;

    /// <summary>The building that the buttons are about.</summary>
    internal Building? placed;

    void Build()
    {
        Object.Add<Box>().Sized(0, 0);
        Object.Add<UI_Fixing>();
        var buttons = this.Row(15).AnchorAt(.5f, .5f, 0, Height, 0, -ButtonDistance);
        face = buttons.Object;
        buttons.IconButton("cross", "", Theme.Red, OnButtonCancel).Sized(96, 96);
        swapbutton = buttons.IconButton("again", "", Theme.Steel, OnSwap).Sized(96, 96).Object;
        OKBUtton = buttons.IconButton("check", "", Theme.Green, OnButtonComplete).Sized(96, 96).Object;
    }

    public void OnButtonComplete() => OnCompleteCallback?.Invoke();

    public void OnButtonCancel() => OnCancelCallback?.Invoke();

    public void OnSwap() => OnSwapCallback?.Invoke();

    protected override void OnLateFrame()
    {
        OnLateUpdate?.Invoke();
        // Where there is no room the tick is grey, and still says why
        OKBUtton.Require<Button>().ShownAs = placed.OrNull()?.isValid == false ? State.Disabled : null;
        var (screen, at) = (Object.Parent!.Require<Box>().Area, Object.Require<Box>().Position);
        var buttons = face.Require<Box>();
        // At the sides of the screen, the buttons stay on it as long as the building does
        var side = buttons.Area.Width / 2 * Object.LocalScale.X + Theme.Margin;
        var shift = Math.Clamp(side - at.X, 0, side) - Math.Clamp(at.X - screen.Width + side, 0, side);
        // Near the bottom, they move above the building
        var hasRoomBelow = screen.Height + at.Y > (ButtonDistance + Height / 2) * Object.LocalScale.Y + Theme.Margin;
        buttons.Position = new(shift / Object.LocalScale.X, hasRoomBelow ? -ButtonDistance : ButtonDistance);
    }
}
