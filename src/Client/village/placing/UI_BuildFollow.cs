namespace Foothold.Client;

/// <summary>The keys beside a building whose place is being picked.</summary>
public sealed class UI_BuildFollow : Component
{
    public delegate void ButtonCallback();

    const float High = 96;
    const float Apart = 150;

    public static readonly Template Template = new("UI New/Build Confirm", root => root.Add<UI_BuildFollow>().Build());

    public ButtonCallback? OnCompleteCallback;
    public ButtonCallback? OnCancelCallback;
    public ButtonCallback? OnSwapCallback;
    public SceneObject swapbutton = null!;
    public SceneObject OKBUtton = null!;
    public SceneObject face = null!;

    void Build()
    {
        Object.Add<Box>().Sized(0, 0);
        Object.Add<UI_Fixing>();
        var keys = this.Row(15).Hang(.5f, .5f, 0, High, 0, -Apart);
        face = keys.Object;
        keys.IconKey("cross", "", Look.Red, OnButtonCancel).Sized(96, 96);
        swapbutton = keys.IconKey("again", "", Look.Steel, OnSwap).Sized(96, 96).Object;
        OKBUtton = keys.IconKey("check", "", Look.Green, OnButtonComplete).Sized(96, 96).Object;
    }

    public void OnButtonComplete() => OnCompleteCallback?.Invoke();

    public void OnButtonCancel() => OnCancelCallback?.Invoke();

    public void OnSwap() => OnSwapCallback?.Invoke();

    protected override void OnLateFrame()
    {
        // At the lower edge of the screen they stand over the building
        var below = Object.Parent!.Need<Box>().Area.Height + Object.Need<Box>().Position.Y;
        face.Need<Box>().Position = new(0, below > (Apart + High / 2) * Object.LocalScale.Y + Look.Margin ? -Apart : Apart);
    }
}
