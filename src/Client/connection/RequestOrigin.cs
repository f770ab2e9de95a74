namespace Foothold.Client;

/// <summary>
/// Where the player was when something was requested. Answers can take a while: before one opens a window or shows a message, this
/// says whether the player is still there.
/// </summary>
/// <param name="caller">The component that sends the request. By default, the button being pressed.</param>
sealed class RequestOrigin(Component? caller = null)
{
    readonly Site site = Site.Now;
    readonly Canvas? window = (caller ?? World.Current.Interface.TappedControl)?.Object.GetInParents<Canvas>();

    /// <summary>Whether the player is still on the same field, and hasn't gone to another one, such as a battle.</summary>
    public bool IsOnField => site == Site.Now;

    /// <summary>Whether the window is still open, too.</summary>
    public bool IsThere => IsOnField && (window is null || window.Exists() && window.Object.ActiveInTree);
}
