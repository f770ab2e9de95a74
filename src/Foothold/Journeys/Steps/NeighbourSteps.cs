using Foothold.GameServer;
using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>Steps for the actions of simulated neighbours, whose lives are paused until a journey resumes them.</summary>
static class NeighbourSteps
{
    public static void Add(Vocabulary words)
    {
        // Sends a message to everybody, in the public chat
        words.Steps["neighbour says"] = line => Speak(line, (game, neighbour, _, text) => game.ChatRooms.SendToAll(neighbour, text));
        // Sends a message to everybody, from a member of a clan that anybody can join
        words.Steps["member says"] = line => Speak(line, (game, _, _, text) => game.ChatRooms.SendToAll(FindMember(game), text));
        // Sends a message to the player alone, from a friend or a neighbour who becomes one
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
        // Accepts a friend request, even if the player hasn't sent one
        words.Steps["neighbour befriends"] = _ =>
            With(
                (game, neighbour, player) =>
                {
                    player.Befriend(neighbour);
                    game.ChatRooms.Signal(neighbour, player, FriendRules.HasAccepted, "friend accept");
                }
            );
        words.Steps["neighbour asks"] = _ => With((game, neighbour, player) => game.NeighbourLife.AskFor(neighbour, player));
        // Lets a neighbour join the player's clan: as an applicant, or directly if it is open
        words.Steps["neighbour comes"] = _ =>
            With(
                (game, neighbour, player) =>
                    game.NeighbourLife.Come(
                        neighbour,
                        game.Clans.Find(player.User.ClanId) ?? throw new JourneyException("The player has no clan.")
                    )
            );
        // Resumes the neighbours' lives; with a time, that much of them passes at once
        words.Steps["neighbours live"] = line =>
        {
            var time = line.AtEnd ? 0 : line.Number("The time");
            return play => play.LetNeighboursLive(time);
        };
        words.Steps["neighbours rest"] = _ => play => play.PauseNeighbours();
        // Has to come before the login: all neighbours get a base that follows this plan, whatever other plans there are
        words.Steps["neighbours follow"] = line =>
        {
            var plan = line.Text("The plan's name");
            return play =>
            {
                var tables = play.Backend.Server.Game.Tables;
                tables.NeighbourPlans = Array.FindAll(tables.NeighbourPlans, one => one.Name == plan);
                if (tables.NeighbourPlans.Length == 0)
                    throw new JourneyException($"No neighbour follows the plan {plan}.");
            };
        };
        // Sends a parcel without a sender, given by the code of its contents
        words.Steps["server mail"] = line =>
        {
            var code = line.Text("The goods");
            var count = (int)line.Number("How many");
            return play =>
                ServerSteps.Change(
                    play,
                    player =>
                    {
                        if (Goods.Read(code, count) is not { Kind: not GoodsKind.Unknown } goods)
                            throw new JourneyException($"There are no goods {code}.");
                        player.Deliver(Player.Parcel, "mail_reward", "", null, goods);
                    }
                );
        };
        // Founds a clan for the player
        words.Steps["server clan"] = line =>
        {
            var name = line.Text("The name");
            return play =>
                ServerSteps.Change(
                    play,
                    player => play.Backend.Server.Game.Clans.Found(player, name, "1|3|1", name, ClanRules.OnRequest, 1)
                );
        };
        // Breaks the chat's connection, and nothing else
        words.Steps["server cut"] = _ => play => play.Backend.Server.Chat.Cut();
    }

    static Player FindMember(Game game) =>
        game
            .Store.Clans("", "")
            .Select(game.Clans.Peek)
            .OfType<Clan>()
            .First(clan => clan is { JoinType: ClanRules.Open, MedalsNeeded: 0 })
            .People.First();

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
                var all = game.Neighbours.Around(player).ToArray();
                var neighbour =
                    all.FirstOrDefault(one =>
                        !player.IsFriend(one.Account) && player.RequestOf(one.Account) is null && one.User.ClanId == 0
                    ) ?? all[0];
                act(game, players.Find(neighbour.Account)!, player);
            });
}
