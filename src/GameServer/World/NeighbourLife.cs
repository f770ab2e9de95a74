using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// The lives of the neighbours: they greet, grumble after a raid, answer, make friends, lead clans and climb the league.
/// Everything is planned ahead by the server's clock, and survives restarts. They have dice of their own, so none of this
/// affects a battle.
/// </summary>
public sealed partial class NeighbourLife
{
    /// <summary>Planned messages older than this are dropped.</summary>
    const double StaleSeconds = 600;

    /// <summary>
    /// Nothing is planned further ahead than the end of a season. A later time comes from a clock that was wrong, and counts as
    /// now.
    /// </summary>
    const double MaxSecondsAhead = 32 * Day;

    /// <summary>Longer than any evening, and shorter than the time until the next one.</summary>
    const double EveningSeconds = 12 * 3600;

    readonly Game game;
    readonly Random dice;
    readonly List<Errand> planned = [];
    readonly List<long> done = [];
    readonly List<(string What, int Whom)> outdated = [];
    readonly Dictionary<string, Action<Errand>> errands;

    /// <summary>Errands that are pointless when late. Small talk isn't: each sentence plans the next.</summary>
    static readonly HashSet<string> talk = [Greeting, Answer, Grumble, Reply, Echo, Cheer, ClanAnswer, Hello, SeasonEnd];

    public NeighbourLife(Game game, int seed)
    {
        this.game = game;
        dice = new(seed);
        errands = new()
        {
            [Greeting] = Greet,
            [Chat] = SmallTalk,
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

    /// <summary>Whether the disk was full a second ago. That is only reported once, because the log may be on the same disk.</summary>
    bool isDiskFull;

    /// <summary>Carries out whatever is due. Called every second, while no requests are being served.</summary>
    internal void Live()
    {
        try
        {
            DoWhatIsDue();
            isDiskFull = false;
        }
        catch (Exception e) when (PlayerFile.IsDiskFull(e))
        {
            game.Rollback();
            if (!isDiskFull)
                game.Report("The neighbours", e);
            isDiskFull = true;
        }
    }

    void DoWhatIsDue()
    {
        List<Errand> due = [];
        Try("The neighbours' errands", () => due = game.Store.Due(game.Clock.Now, game.Clock.Now + MaxSecondsAhead));
        foreach (var errand in due)
            Try(
                errand.What,
                () =>
                {
                    done.Add(errand.Id);
                    if (game.Clock.Now - errand.Due < StaleSeconds || !talk.Contains(errand.What))
                        errands[errand.What](errand);
                },
                () => game.Store.RemoveErrand(errand.Id)
            );
        Try("The climb", Climb);
        Try("The raids", game.Neighbours.PutOffRaids);
    }

    /// <summary>
    /// Runs an action, and logs its failure so that it doesn't affect the other neighbours. A full disk affects them all: nothing they
    /// do can be saved.
    /// </summary>
    void Try(string what, Action action, Action? otherwise = null)
    {
        try
        {
            action();
            game.Save();
        }
        catch (Exception e) when (!PlayerFile.IsDiskFull(e))
        {
            game.Rollback();
            game.Report(what, e);
            // What can't be done isn't retried for ever. Removing it can fail as well, but the others carry on
            if (otherwise is not null)
                Try(what, otherwise);
        }
    }

    /// <param name="min">Seconds from now.</param>
    void Plan(string what, double min, double max, int who = 0, int whom = 0, int more = 0) =>
        planned.Add(new(0, game.Clock.Now + min + (max - min) * dice.NextDouble(), what, who, whom, more));

    /// <summary>Plans an errand in place of any of the same kind, which may have been planned long ago.</summary>
    void Replan(string what, double min, double max, int whom = 0, int more = 0)
    {
        outdated.Add((what, whom));
        Plan(what, min, max, whom: whom, more: more);
    }

    /// <summary>Plans an errand, unless one of the same kind is already planned.</summary>
    void PlanOnce(string what, double min, double max, int who = 0, int whom = 0, int more = 0)
    {
        if (!IsPlanned(what, who, whom))
            Plan(what, min, max, who, whom, more);
    }

    /// <param name="who">0 for any neighbour.</param>
    bool IsPlanned(string what, int who, int whom) =>
        planned.Exists(errand => errand.What == what && errand.Whom == whom && (who == 0 || errand.Who == who))
        || game.Store.IsPlanned(what, who, whom);

    /// <summary>Neighbours about as strong as a player, different ones each time.</summary>
    IEnumerable<Player> Around(Player player) =>
        game
            .Store.Near(Math.Max(1, player.User.CentreLevel), player.User.Medals, 30, onlySimulated: true)
            .Select(game.Players.Peek)
            .OfType<Player>()
            .OrderBy(_ => dice.Next())
            .ToArray();

    /// <summary>A sentence from a group, about somebody; empty, and therefore never sent, if none is fresh.</summary>
    ChatRooms.Message Sentence(string group, string room, Player? about = null) =>
        Fresh(group, room) is { } number ? new ChatRooms.Message("", $"{group}_{number}", about?.User.Nick ?? "") : "";

    string Any(string group) => $"{group}_{dice.Next(game.Phrases.Count(group)) + 1}";

    /// <summary>
    /// The number of a sentence that hasn't been used in this room for a long time. Null if all of them were used in the last few
    /// hours: a joke isn't funny twice, so neighbours keep it to themselves then.
    /// </summary>
    int? Fresh(string group, string room)
    {
        var heard = new Dictionary<string, long>();
        foreach (var line in game.Store.Lines(room, ChatRooms.MaxLines).Select(Json.Parse))
            heard[line["key"].Text] = line["date"].Long;
        var fresh = Enumerable
            .Range(1, game.Phrases.Count(group))
            .Where(number => !game.Clock.IsRecent(LastUse(number), EveningSeconds))
            .OrderBy(LastUse)
            .ThenBy(_ => dice.Next())
            .ToArray();
        if (fresh.Length > 0)
            return fresh[dice.Next((fresh.Length + 1) / 2)];
        // A message is answered all the same
        return group == Replies ? Enumerable.Range(1, game.Phrases.Count(group)).MinBy(LastUse) : null;

        long LastUse(int number) => heard.GetValueOrDefault($"{group}_{number}");
    }

    /// <summary>One of a group's phrases as text in the reader's language, for letters.</summary>
    string Words(string group, Player reader) => game.Phrases.Text(reader, Any(group), reader.User.Nick);

    internal bool HasChanges => done.Count + outdated.Count + planned.Count > 0;

    internal void Write()
    {
        foreach (var id in done)
            game.Store.RemoveErrand(id);
        foreach (var (what, whom) in outdated)
            game.Store.RemoveErrand(what, whom);
        foreach (var errand in planned)
            game.Store.Write(errand);
    }

    internal void Clear()
    {
        planned.Clear();
        outdated.Clear();
        done.Clear();
    }
}
