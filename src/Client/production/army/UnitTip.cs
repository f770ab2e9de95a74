namespace Foothold.Client;

/// <summary>
/// Says who is standing somewhere, or which ship or skill it is, and what it is good at, after the mouse has rested there for
/// a moment.
/// </summary>
sealed class UnitTip : Component
{
    const double Rest = 0.5;
    const float Width = 330;

    qz_skillinfoballoon balloon = null!;
    Routine? waiting;

    /// <param name="window">Anything added later is drawn over the tip.</param>
    public static UnitTip Put(Component window) => window.Object.Add<UnitTip>(tip => tip.balloon = qz_skillinfoballoon.Put(window, Width));

    /// <summary>Explains who is in a slot while the mouse rests on its button. Pressing the button hides the tip.</summary>
    /// <param name="who">Their name and description; null while the slot is empty.</param>
    public static void AddTo(Button button, SceneObject place, Func<(string? Name, string? Description)?> who)
    {
        button.Entered += () =>
        {
            if (who() is { } one)
                Tip()?.Explain(one.Name, one.Description, place);
        };
        button.Left += () => Tip()?.Release();
        button.Pressed += () => Tip()?.Release();

        UnitTip? Tip() => button.Object.GetInParents<UnitTip>();
    }

    public void Explain(string? name, string? description, SceneObject place)
    {
        Release();
        waiting = Run(ShowAfterRest());

        IEnumerator<Wait> ShowAfterRest()
        {
            yield return Wait.RealSeconds(Rest);
            balloon.Show(name, description, "", place);
            // The list may scroll away from under the mouse
            var stood = place.MiddleOnScreen();
            yield return Wait.Until(() => place.MiddleOnScreen() != stood);
            balloon.Release();
        }
    }

    public void Release()
    {
        waiting?.Stop();
        balloon.Release();
    }

    protected override void OnDisabled() => Release();
}
