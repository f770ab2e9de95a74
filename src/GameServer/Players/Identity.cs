namespace Foothold.GameServer;

/// <summary>Who somebody is at his sign-in: a platform, and its name for him. "AN:" is a device.</summary>
static class Identity
{
    const int Longest = 200;
    const string Neighbours = "local";
    const string Stages = "stage";

    public static string OfNeighbour(int centre, int which) => $"{Neighbours}:{centre}-{which}";

    /// <summary>Who lives in a stage of the campaign while somebody draws it.</summary>
    public static string OfStage(string stage) => $"{Stages}:{stage}";

    public static bool IsStage(string identity) => identity.StartsWith($"{Stages}:", StringComparison.Ordinal);

    /// <summary>Empty if it is none. Nobody signs in as somebody who was made up.</summary>
    /// <param name="which">How the names of the two fields begin.</param>
    public static string Read(Fields fields, string which = "")
    {
        var platform = fields.Text($"{which}platform_type");
        var name = fields.Text($"{which}platform_user_id");
        var identity = $"{platform}:{name}";
        return platform is "" or Neighbours or Stages || name.Length == 0 || identity.Length > Longest ? "" : identity;
    }
}
