namespace Foothold.Client;

/// <summary>
/// Where the player was when something was requested. Answers can take a while: before one opens or closes a window, turns a page or
/// shows a message, this says whether the player is still there.
/// </summary>
/// <param name="caller">The component that sends the request. By default, the button being pressed.</param>
sealed class RequestOrigin(Component? caller = null)
{
    readonly Site site = Site.Now;
    readonly PlaceInWindow? place = PlaceInWindow.Of(caller ?? World.Current.Interface.TappedControl);

    /// <summary>Whether the player is still on the same field, and hasn't gone to another one, such as a battle.</summary>
    public bool IsOnField => site == Site.Now;

    /// <summary>
    /// Whether the window is still open on the same page, too. If the player has closed it and opened it again, that is another visit.
    /// </summary>
    public bool IsThere => IsOnField && place?.IsOpen != false;
}
