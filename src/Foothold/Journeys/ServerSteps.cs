using Foothold.GameServer;
using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>What has happened before, or elsewhere, as far as the game server knows. Between two frames nobody asks it anything.</summary>
static class ServerSteps
{
    const string Name = "Harper";

    public static void Add(Vocabulary words)
    {
        // Comes first: this machine has an account, with a village as its command centre allows
        words.Step("player", line =>
        {
            var nation = line.Text("The nation");
            if (nation is not ("U" or "G")) throw new JourneyFailure($"The nation is U or G, not {nation}.");
            var centre = line.AtEnd ? 1 : (int)line.Number("The level of the command centre");
            return play => new VillageMaker(ServerOf(play).Game).Settle($"AN:{play.World.Settings.DeviceId}", Name, nation, centre);
        });
        words.Step("server set", line =>
        {
            var (path, value) = (line.Text("What is to be set"), line.Text("Its value"));
            return play => Set(ServerOf(play).Game, path, value);
        });
    }

    static LocalServer ServerOf(Play play) => play.Server ?? throw new JourneyFailure("The settings name no local server.");

    /// <summary>A place in the player's tree, such as "user.res_0" or "building.3.lv". "now+60" is a time.</summary>
    static void Set(Game game, string path, string value)
    {
        var player = game.Players.Find(game.Store.NextAccount() - 1) ?? throw new JourneyFailure("There is no player yet.");
        var (steps, node) = (path.Split('.'), player.Tree);
        foreach (var step in steps[..^1]) node = node.IsArray ? node[int.Parse(step, System.Globalization.CultureInfo.InvariantCulture)] : node[step];
        if (!node.Exists) throw new JourneyFailure($"The player has no {path}.");
        node[steps[^1]] = value.StartsWith("now", StringComparison.Ordinal) ? game.Clock.Second + int.Parse(value[3..], System.Globalization.CultureInfo.InvariantCulture) : (Json)value;
        game.Players.Save();
    }
}
