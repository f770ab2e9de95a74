namespace Foothold.Client;

/// <summary>The cover during a change of scene: a painting, a tip and the progress.</summary>
public sealed class LoadingUi : Component
{
    public static readonly Template Template = new("UI/LoadingUI", root => root.OnCanvas(Screens.Loading).Add<LoadingUi>().Build())
    {
        Sample = root =>
        {
            var loading = root.Require<LoadingUi>();
            loading.TipText.Text = Lang.Get("ui_loading_battle_tip_1");
            loading.Percent.Text = "64 %";
            loading.Slider.Value = .64f;
        },
    };

    public Backdrop Background { get; private set; } = null!;
    public Layer Curtain { get; private set; } = null!;
    public SceneObject Tip { get; private set; } = null!;
    public Label TipText { get; private set; } = null!;
    public SceneObject Progress { get; private set; } = null!;
    public Label Percent { get; private set; } = null!;
    public Bar Slider { get; private set; } = null!;

    void Build()
    {
        Background = this.Put<Backdrop>();
        Curtain = Background.Object.Add<Layer>();
        var tip = this.Group("Tip").AtBottom(24, 42, 90, 90);
        TipText = tip.Text("", Theme.OnField(Theme.Small, Weight.Bold), Align.Center).Fill();
        Tip = tip.Object;
        var progress = this.Group("Progress").AtBottom(78, 36, 480, 480);
        Slider = progress.Progress(0, Theme.Brass, " ", stripes: true, size: Theme.Small).Fill();
        Percent = Slider.Object.GetInChildren<Label>().First();
        Progress = progress.Object;
    }
}
