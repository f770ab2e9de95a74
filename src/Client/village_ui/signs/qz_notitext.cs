namespace Foothold.Client;

/// <summary>One line of news. It goes by itself.</summary>
public sealed class qz_notitext : Component
{
    public static readonly Template Template = new("UI New/NotiText", root => root.Add<qz_notitext>().Build())
    {
        Sample = root => root.Need<qz_notitext>().Say(Lang.Get("Toast_TransportReturn")),
    };

    public const float High = 66;

    Label text = null!;

    public float lifetime = 3;
    public Vector3 fadeOutScale = new(0.2f);

    void Build()
    {
        Object.Add<Box>().Sized(0, High);
        Object.Add<Surface>(surface =>
        {
            surface.Recipe = Recipes.Toast(Look.FillGood);
            surface.StopsTouches = false;
        });
        Object.Add<Row>(row =>
        {
            row.Padding = new(30, 6);
            row.Along = Align.Center;
        });
        text = this.Text("", Look.OnDark(Look.Body));
    }

    public void Say(string msg) => TFUtil.SetUiText(text, msg);

    protected override void OnCreated()
    {
        Object.LocalScale = new(0.4f);
        World.Tweens.Scale(Object).To(Vector3.One, 0.25, Ease.OutBack);
    }

    protected override void OnStarted() =>
        CallAfter(lifetime, () => World.Tweens.Scale(Object).To(fadeOutScale, 0.1, Ease.InQuad).Then(Object.Destroy));
}
