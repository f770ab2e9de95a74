namespace Foothold.Client;

/// <summary>A page of a window that is open now.</summary>
readonly record struct PlaceInWindow(Canvas Window, int Page)
{
    /// <summary>Whether the window has stayed open on this page ever since.</summary>
    public bool IsOpen => Window.Exists() && Window.Object.ActiveInTree && Window.Page == Page;

    /// <summary>The pages of all windows that the player has open. A window that is still loading has none yet.</summary>
    public static List<PlaceInWindow> AllOpen() =>
        [
            .. World
                .Current.All<Canvas>()
                .Where(window => window.Order is >= Screens.Popups and < Screens.Loading)
                .Where(window => !window.Object.GetInChildren<WifiAni>().Any())
                .Select(window => new PlaceInWindow(window, window.Page)),
        ];

    /// <summary>The place of a part of a window; null for parts of the field.</summary>
    public static PlaceInWindow? Of(Component? part) =>
        part.OrNull()?.Object.GetInParents<Canvas>() is { } window ? new(window, window.Page) : null;
}
