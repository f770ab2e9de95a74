namespace Foothold.Client;

/// <summary>The player's name, level and rank.</summary>
public sealed partial class qz_playerinfobinder : Component
{
    public static qz_playerinfobinder? instance;

    public void SetAsPlayerName(Json? data = null) { }
}
