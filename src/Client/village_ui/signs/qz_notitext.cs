namespace Foothold.Client;

/// <summary>A news message. It disappears by itself.</summary>
public sealed class qz_notitext : Component
{
    public static readonly Template Template = new("UI New/NotiText", root => root.Add<qz_notitext>().Build())
    {
        Sample = root => root.Require<qz_notitext>().SetText(Lang.Get("Toast_TransportReturn")),
    };

    public const float Height = 66;

    /// <summary>The seconds that it takes to read a message.</summary>
    const double ReadingSeconds = 1.5;

    Label text = null!;
    double since;

    internal News News { get; private set; } = new("", null);
    internal bool WasRead => Clock.RealTime - since > ReadingSeconds;

    public float lifetime = 3;
    public Vector3 fadeOutScale = new(0.2f);

    void Build()
    {
        Object.Add<Box>().Sized(0, Height);
        Object.Add<Surface>(surface =>
        {
            surface.Recipe = Recipes.Toast(Theme.FillGood);
            surface.StopsTouches = false;
        });
        this.AsRow(padding: new(30, 6), along: Align.Center);
        text = this.Text("", Theme.OnDark(Theme.Body));
    }

    /// <param name="about">What the message is about, such as one of the buildings.</param>
    public void SetText(string msg, object? about = null)
    {
        News = new(msg, about);
        TFUtil.SetUiText(text, msg);
    }

    protected override void OnCreated()
    {
        since = Clock.RealTime;
        Object.LocalScale = new(0.4f);
        World.Tweens.Scale(Object).To(Vector3.One, 0.25, Ease.OutBack);
    }

    protected override void OnStarted() =>
        CallAfter(lifetime, () => World.Tweens.Scale(Object).To(fadeOutScale, 0.1, Ease.InQuad).Then(Object.Destroy));
}
