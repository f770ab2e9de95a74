using Foothold.GameServer;
using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>Steps for the actions of simulated neighbours, whose lives are paused until a journey resumes them.</summary>
static class NeighbourSteps
{
    public static void Add(Vocabulary words)
    {
        // For everybody to read, in the world's chat
        words.Steps["neighbour says"] = line => Speak(line, (game, neighbour, _, text) => game.ChatRooms.SendToAll(neighbour, text));
        // To the player alone, from a friend or somebody who becomes one
        words.Steps["neighbour writes"] = line =>
            Speak(
                line,
                (game, neighbour, player, text) =>
                {
                    var friend = player.Friends.Select(game.Players.Peek).OfType<Player>().FirstOrDefault(one => one.IsSimulated);
                    if (friend is null)
                        player.Befriend(neighbour);
                    game.ChatRooms.SendTo(friend ?? neighbour, player, text);
                }
            );
        words.Steps["neighbour befriends"] = _ => With((_, neighbour, player) => player.Befriend(neighbour));
        words.Steps["neighbour asks"] = _ => With((game, neighbour, player) => game.NeighbourLife.AskFor(neighbour, player));
        // A neighbour joins the player's clan: as an applicant, or directly if it is open
        words.Steps["neighbour comes"] = _ =>
            With(
                (game, neighbour, player) =>
                    game.NeighbourLife.Come(
                        neighbour,
                        game.Clans.Find(player.User["clan_idx"].Int) ?? throw new JourneyException("The player has no clan.")
                    )
            );
        // Resumes them, once a second; with a time, that much passes at once
        words.Steps["neighbours live"] = line =>
        {
            var time = line.AtEnd ? 0 : line.Number("The time");
            return play => play.LetNeighboursLive(time);
        };
        // A parcel without a sender, given by the code of its contents
        words.Steps["server mail"] = line =>
        {
            var code = line.Text("The goods");
            var count = (int)line.Number("How many");
            return play =>
                play.Backend.Server.Handler.BetweenRequests(players =>
                {
                    if (Goods.Read(code, count) is not { Kind: not GoodsKind.Unknown } goods)
                        throw new JourneyException($"There are no goods {code}.");
                    ServerSteps.Owner(play, players).Deliver(Player.Parcel, "mail_reward", "", null, goods);
                });
        };
        // The player has founded a clan
        words.Steps["server clan"] = line =>
        {
            var name = line.Text("The name");
            return play =>
                play.Backend.Server.Handler.BetweenRequests(players =>
                    play.Backend.Server.Game.Clans.Found(ServerSteps.Owner(play, players), name, "1|3|1", name, ClanRules.OnRequest, 1)
                );
        };
        // Breaks the chat's connection, and nothing else
        words.Steps["server cut"] = _ => play => play.Backend.Server.Chat.Cut();
    }

    static Action<Play> Speak(Words line, Action<Game, Player, Player, string> say)
    {
        var text = line.Text("The message");
        return With((game, neighbour, player) => say(game, neighbour, player, text));
    }

    /// <summary>Runs an action with a different neighbour each time, as long as there are any.</summary>
    static Action<Play> With(Action<Game, Player, Player> act) =>
        play =>
            play.Backend.Server.Handler.BetweenRequests(players =>
            {
                var game = play.Backend.Server.Game;
                var player = ServerSteps.Owner(play, players);
                var all = game.Neighbours.Around(player).Where(one => one.IsSimulated).ToArray();
                var neighbour =
                    all.FirstOrDefault(one =>
                        !player.IsFriend(one.Account) && player.RequestOf(one.Account) is null && one.User["clan_idx"].Int == 0
                    ) ?? all[0];
                act(game, players.Find(neighbour.Account)!, ServerSteps.Owner(play, players));
            });
}
