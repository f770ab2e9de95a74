namespace Foothold.GameServer;

/// <summary>Identifies a person signing in: a platform, and its name for them. "AN:" is a device.</summary>
static class Identity
{
    const int MaxLength = 200;
    const string Neighbours = "local";
    const string Stages = "stage";

    public static string OfNeighbour(int centre, int which) => $"{Neighbours}:{centre}-{which}";

    /// <summary>The identity of a campaign stage's inhabitant while the stage is being edited.</summary>
    public static string OfStage(string stage) => $"{Stages}:{stage}";

    public static bool IsStage(string identity) => identity.StartsWith($"{Stages}:", StringComparison.Ordinal);

    /// <summary>Reads an identity; empty if it is invalid. Nobody can sign in as a simulated player.</summary>
    /// <param name="which">The prefix of the two field names.</param>
    public static string Read(Fields fields, string which = "")
    {
        var platform = fields.Text($"{which}platform_type");
        var name = fields.Text($"{which}platform_user_id");
        var identity = $"{platform}:{name}";
        return platform is "" or Neighbours or Stages || name.Length == 0 || identity.Length > MaxLength ? "" : identity;
    }
}
