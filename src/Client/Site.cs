namespace Foothold.Client;

/// <summary>
/// The state of one field: everything that stands, fights or is selected on it. Each field starts with a new one, so nothing has
/// to be reset.
/// </summary>
sealed class Site : Belongings
{
    public static Site Now => Session.Now.Site;

    public static void Begin() => Session.Now.Site = new();
}
