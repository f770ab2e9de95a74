namespace Foothold.Client;

/// <summary>
/// The item that the player last selected in each list of things to order. It is selected again when the list is shown the next time,
/// even after a battle. Otherwise, the next press would pay for something else.
/// </summary>
sealed class LastChoices
{
    readonly Dictionary<string, object> items = [];

    public static void Set(string list, object item) => Session.Now.Of<LastChoices>().items[list] = item;

    /// <summary>Returns the item if it can still be ordered.</summary>
    public static T? Get<T>(string list, Func<T, bool> canBeOrdered)
        where T : class => Session.Now.Of<LastChoices>().items.GetValueOrDefault(list) is T item && canBeOrdered(item) ? item : null;
}
