using Foothold.Client;
using Foothold.GameServer;

namespace Foothold.Journeys;

/// <summary>Who plays, on what machine, and when.</summary>
static class GameSteps
{
    const string Name = "Harper";

    public static void Add(Vocabulary words)
    {
        // This machine has an account already: film, nation and name are behind the player
        words.Step("player", line =>
        {
            var (nation, centre) = (line.Text("The nation"), line.AtEnd ? 1 : (int)line.Number("The command centre's level"));
            return play =>
            {
                var game = play.ServerRoom.Server.Game;
                play.ServerRoom.Server.Door.Between(players =>
                {
                    var player = Player.Create(game, game.Store.NextAccount(), Name, nation);
                    player.Identity = $"AN:{play.World.Settings.DeviceId}";
                    if (centre > 1) new VillageMaker(game).Grow(player, centre, new(centre));
                    players.Add(player);
                });
            };
        });
        // What the machine speaks, for a player who has never chosen
        words.Step("language", line =>
        {
            var code = line.Text("The language's code");
            return play =>
            {
                play.World.Settings.SetText("language", code);
                Lang.langCode = code;
            };
        });
        // The time of day, not the game's: nobody has been idle. Both sides know of it at once
        words.Step("skip", line =>
        {
            var time = TimeSpan.FromSeconds(line.Number("The time"));
            return play =>
            {
                play.Clock.Skip(time);
                UserData.clientTime += time.TotalSeconds;
            };
        });
    }
}
