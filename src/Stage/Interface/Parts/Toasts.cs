namespace Foothold.Stage;

/// <summary>Short news under the counters: at most two, the newest below, each for a few seconds.</summary>
public sealed class Toasts : Component
{
    const int Most = 2;
    const double Seconds = 4;

    /// <summary>Colour says how good the news is. An action has its own key and ends the toast.</summary>
    public SceneObject Show(string icon, string text, SKColor colour, string? action = null, Action? clicked = null)
    {
        if (Object.Children.Count == Most)
            Object[0].Destroy();
        var toast = this.Surface(Recipes.Toast(colour), "Toast").Sized(0, 66);
        toast.Object.Add<Row>(row =>
        {
            row.Spacing = 15;
            row.Padding = new(24, 6, action is null ? 24 : 9, 6);
        });
        toast.Picture(icon, 45);
        toast.Text(text, Look.OnDark(Look.Body));
        if (action is not null)
            toast
                .Key(
                    action,
                    Look.Steel,
                    () =>
                    {
                        toast.Object.Destroy();
                        clicked?.Invoke();
                    },
                    size: Look.Small
                )
                .Sized(135, 54);
        toast.Object.DestroyAfter(Seconds);
        return toast.Object;
    }
}
