namespace Foothold.Client;

/// <summary>
/// Makes sure that one click too many never costs anything. For a moment after each payment, clicks at the same place are ignored:
/// whatever is there now, the player hasn't chosen it. The button that was pressed is disabled for as long, so that they see its new
/// price before they can pay again.
/// </summary>
static class Purchase
{
    /// <summary>Longer than a triple click, or a slow double click.</summary>
    const double PauseSeconds = 0.8;

    static Interface Screen => World.Current.Interface;

    /// <summary>Called when the player has agreed to pay.</summary>
    public static void Agree() => Screen.IgnoreClicks(Screen.LastClick, PauseSeconds);

    /// <summary>Called when the player has paid, which may take a while on a slow connection.</summary>
    /// <param name="button">The button that was pressed for it.</param>
    /// <param name="place">Where it was pressed.</param>
    public static void Complete(Button? button, Vector2 place)
    {
        Screen.IgnoreClicks(place, PauseSeconds);
        button.OrNull()?.Rest(PauseSeconds);
    }
}
