using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// The neighbours live: they greet, grumble after a raid, answer, ask to be friends, lead clans and climb the league. All of it is
/// planned ahead, by the server's clock, and outlives the server's end. They have dice of their own, so no battle depends on it.
/// </summary>
public sealed partial class Coast
{
    /// <summary>Talk that is older than this is no longer said.</summary>
    const double Stale = 600;

    readonly Game game;
    readonly Random dice;
    readonly List<Errand> planned = [];
    readonly List<long> done = [];
    readonly List<(string What, int Whom)> outdated = [];
    readonly Dictionary<string, Action<Errand>> errands;

    /// <summary>What nobody wants to hear later.</summary>
    static readonly HashSet<string> talk = [Greeting, Chat, Answer, Grumble, Reply, Echo, Cheer, ClanChat, ClanAnswer, Hello, SeasonEnd];

    public Coast(Game game, int seed)
    {
        this.game = game;
        dice = new(seed);
        errands = new()
        {
            [Greeting] = Greet,
            [Chat] = Say,
            [Answer] = SayBack,
            [Grumble] = SayAfterRaid,
            [Reply] = WriteBack,
            [Echo] = CallBack,
            [SeasonEnd] = CloseSeason,
            [Decision] = Decide,
            [Offer] = AskForFriendship,
            [Present] = SendPresent,
            [Admission] = Admit,
            [Application] = Apply,
            [ClanChat] = SayInClan,
            [ClanAnswer] = SayBackInClan,
            [Cheer] = SayCheer,
            [Hello] = SayHello,
            [Invitation] = Accept,
        };
    }

    /// <summary>Does whatever is due. Called each second, while nobody is served.</summary>
    internal void Live()
    {
        List<Errand> due = [];
        Try("What the neighbours have to do", () => due = game.Store.Due(game.Clock.Now));
        foreach (var errand in due)
            Try(
                errand.What,
                () =>
                {
                    done.Add(errand.Id);
                    if (game.Clock.Now - errand.Due < Stale || !talk.Contains(errand.What))
                        errands[errand.What](errand);
                },
                () => game.Store.Strike(errand.Id)
            );
        Try("The climb", Climb);
    }

    /// <summary>One neighbour's trouble isn't everybody's.</summary>
    void Try(string what, Action action, Action? otherwise = null)
    {
        try
        {
            action();
            game.Save();
        }
        catch (Exception e)
        {
            game.Forget();
            game.Report(what, e);
            // Nobody tries for ever what can't be done. That may fail as well, as on a full disk, and everybody else lives on
            if (otherwise is not null)
                Try(what, otherwise);
        }
    }

    /// <param name="least">Seconds from now.</param>
    void Plan(string what, double least, double most, int who = 0, int whom = 0, int more = 0) =>
        planned.Add(new(0, game.Clock.Now + least + (most - least) * dice.NextDouble(), what, who, whom, more));

    /// <summary>The same in place of whatever is planned of its kind: that may be from long ago.</summary>
    void PlanAnew(string what, double least, double most, int whom = 0, int more = 0)
    {
        outdated.Add((what, whom));
        Plan(what, least, most, whom: whom, more: more);
    }

    /// <summary>The same, unless it is planned already.</summary>
    void PlanOnce(string what, double least, double most, int who = 0, int whom = 0, int more = 0)
    {
        if (
            !planned.Exists(errand => errand.What == what && errand.Whom == whom && (who == 0 || errand.Who == who))
            && !game.Store.IsPlanned(what, who, whom)
        )
            Plan(what, least, most, who, whom, more);
    }

    /// <summary>Neighbours who are about as strong as a player, somebody else each time.</summary>
    IEnumerable<Player> Around(Player player) =>
        game
            .Store.Near(Math.Max(1, player.User["hq_lv"].Int), player.User["match_score"].Int, 30)
            .Select(game.Players.Look)
            .OfType<Player>()
            .Where(one => one.IsSimulated)
            .OrderBy(_ => dice.Next())
            .ToArray();

    /// <summary>One of the sentences of a group, about somebody.</summary>
    Rooms.Speech Sentence(string group, string room, Player? about = null) =>
        new("", $"{group}_{Fresh(group, room)}", about?.User["nick"].Text ?? "");

    string Any(string group) => $"{group}_{dice.Next(game.Phrases.Count(group)) + 1}";

    /// <summary>The number of a sentence that wasn't heard in this room for a long time.</summary>
    int Fresh(string group, string room)
    {
        var heard = game.Store.Lines(room, Rooms.Kept).Select(line => Json.Parse(line)["key"].Text).ToList();
        var all = Enumerable
            .Range(1, game.Phrases.Count(group))
            .OrderBy(number => heard.LastIndexOf($"{group}_{number}"))
            .ThenBy(_ => dice.Next())
            .ToArray();
        return all[dice.Next((all.Length + 1) / 2)];
    }

    /// <summary>The same as words in his own language, for letters.</summary>
    string Words(string group, Player reader) => game.Phrases.Say(reader, Any(group), reader.User["nick"].Text);

    internal void Write()
    {
        foreach (var id in done)
            game.Store.Strike(id);
        foreach (var (what, whom) in outdated)
            game.Store.Strike(what, whom);
        foreach (var errand in planned)
            game.Store.Write(errand);
    }

    internal void Settle()
    {
        planned.Clear();
        outdated.Clear();
        done.Clear();
    }
}
