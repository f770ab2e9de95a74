namespace Foothold.Client;

/// <summary>
/// Says who stands somewhere, or which ship or skill it is, and what it
/// is good at, once the mouse rests there for a moment.
/// </summary>
sealed class UnitTip : Component
{
    const double Rest = 0.5;
    const float Width = 330;

    qz_skillinfoballoon balloon = null!;
    Routine? waiting;

    /// <param name="window">Whatever is put there later lies over the tip.</param>
    public static UnitTip Put(Component window) => window.Object.Add<UnitTip>(tip => tip.balloon = qz_skillinfoballoon.Put(window, Width));

    /// <summary>Explains whoever stands at a place while the mouse rests on its key. A press wants something else.</summary>
    /// <param name="who">His name and his description; nothing while nobody is there.</param>
    public static void Attend(Button key, SceneObject place, Func<(string? Name, string? Description)?> who)
    {
        key.Entered += () =>
        {
            if (who() is { } one)
                Tip()?.Explain(one.Name, one.Description, place);
        };
        key.Left += () => Tip()?.Release();
        key.Pressed += () => Tip()?.Release();

        UnitTip? Tip() => key.Object.GetInParents<UnitTip>();
    }

    public void Explain(string? name, string? description, SceneObject place)
    {
        Release();
        waiting = Run(Tell());

        IEnumerator<Wait> Tell()
        {
            yield return Wait.RealSeconds(Rest);
            balloon.Show(name, description, "", place);
            // The list may be scrolled away under the mouse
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
