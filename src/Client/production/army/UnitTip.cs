namespace Foothold.Client;

/// <summary>
/// A tooltip with the name and the description of a unit, a ship or a skill, after the mouse has rested there for a moment.
/// </summary>
sealed class UnitTip : Component
{
    const double RestSeconds = 0.5;
    const float Width = 330;

    qz_skillinfoballoon balloon = null!;
    Routine? waiting;

    /// <param name="window">The window to add the tip to. Anything added later is drawn over the tip.</param>
    public static UnitTip Put(Component window) => window.Object.Add<UnitTip>(tip => tip.balloon = qz_skillinfoballoon.Put(window, Width));

    /// <summary>
    /// Explains the unit or ship in a slot, or anything else, while the mouse rests on it. A press hides the tip.
    /// </summary>
    /// <param name="words">Returns the name and the description; null while the slot is empty.</param>
    public static void AddTo(Control control, SceneObject place, Func<(string Name, string Description)?> words)
    {
        control.Entered += () =>
        {
            if (words() is { } text)
                Tip()?.Explain(text.Name, text.Description, place);
        };
        control.Left += () => Tip()?.Release();
        control.Pressed += () => Tip()?.Release();

        UnitTip? Tip() => control.Object.GetInParents<UnitTip>();
    }

    public void Explain(string name, string description, SceneObject place)
    {
        Release();
        waiting = Run(ShowAfterRest());

        IEnumerator<Wait> ShowAfterRest()
        {
            yield return Wait.RealSeconds(RestSeconds);
            balloon.Show(name, description, "", place);
            // The cards in the list replace what is shown above it
            if (place.GetInParents<ScrollView>() is { } list)
                balloon.StayIn(list, place);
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
