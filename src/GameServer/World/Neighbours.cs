using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>A player's neighbours, and what they do in the player's absence: now and then somebody lands on the beach.</summary>
public sealed class Neighbours(Game game)
{
    /// <summary>Players below this command centre are left in peace.</summary>
    internal const int FirstRaidedCentre = 4;

    /// <summary>The maximum number of raids, however long the absence.</summary>
    const int MaxRaids = 3;

    /// <summary>Up to this command centre a player is a beginner, and only meets other beginners.</summary>
    const int LastBeginnerCentre = 3;

    /// <summary>The number of medals from which a player is no longer a beginner.</summary>
    const int BeginnerMedals = 60;

    /// <summary>From this command centre on, a player's victories decide how strong the next opponents are.</summary>
    const int FirstTestedCentre = 7;

    /// <summary>How many players are considered as opponents. With real players, there may be many more.</summary>
    const int MaxNear = 60;

    /// <summary>How many neighbours take turns in raiding a player.</summary>
    const int MaxRaiders = 10;
    const double ShortestPause = 6 * 3600;
    const double LongestPause = 30 * 3600;

    /// <summary>How many seconds ago the first raid can have taken place when a player returns after a long absence.</summary>
    const double MaxRaidAge = 10 * 86400;

    /// <summary>How many times as many soldiers raiders bring for each step of their caution, and how far it goes.</summary>
    const double CautionStep = 1.2;
    const int MinCaution = -4;
    const int MaxCaution = 8;

    /// <summary>
    /// How much of their caution is left when they hear of another raid. Because it fades, better defences hold more raids: otherwise
    /// raiders would win every other one, whatever the base is worth.
    /// </summary>
    const double Memory = 0.8;
    readonly PlayerFactory factory = new(game);

    /// <summary>The simulated neighbours of about the player's strength, the nearest first.</summary>
    public IEnumerable<Player> Around(Player player) => AccountsAround(player).Select(game.Players.Peek).OfType<Player>();

    IEnumerable<int> AccountsAround(Player player) =>
        Near(player, IsBeginner(player) ? 1 : Math.Clamp(player.User.CentreLevel, 1, BuildingTable.HighestLevel), onlySimulated: true);

    /// <summary>
    /// The accounts of players around this level of the command centre, those with about as many medals first. The player's friends,
    /// who may be many more than the others, come last.
    /// </summary>
    /// <param name="onlySimulated">Whether to leave out real players, of whom there may be hundreds.</param>
    IEnumerable<int> Near(Player player, int centre, bool onlySimulated)
    {
        Populate(Math.Max(1, centre - 1), Math.Min(centre + 1, BuildingTable.HighestLevel));
        return game
            .Store.Near(centre, player.User.Medals, MaxNear + FriendRules.MaxFriends, onlySimulated)
            .Where(account => account != player.Account)
            .OrderBy(player.IsFriend)
            .Take(MaxNear);
    }

    static bool IsBeginner(Player player) => player.User.CentreLevel <= LastBeginnerCentre && player.User.Medals < BeginnerMedals;

    /// <summary>
    /// The opponents that the player's next search can find: those whom the player hasn't raided for the longest time, and hasn't just
    /// turned down. None of them is much too strong for the player's army, if possible, and beginners meet other beginners.
    /// </summary>
    public List<Player> Opponents(Player player)
    {
        var shown = player.Tree.ShownOpponents.Select(opponent => opponent.Int).ToList();
        var reach = IsBeginner(player) ? 1 : Reach(player);
        var (lowest, highest) = NextLevels(player, reach);
        var free = Free(onlySimulated: false);
        if (free.Count == 0)
            free = Free(onlySimulated: true);
        var rested = Prefer(Prefer(free, other => !IsAlly(player, other.Account)), other => !other.IsShielded);
        var raided = player.Reports.Select(report => report["def_account_idx"].Int).Reverse().ToList();
        var fitting = Prefer(Prefer(rested, other => other.User.CentreLevel <= highest), other => other.User.CentreLevel >= lowest);
        var unseen = fitting.FindAll(other => !shown.Contains(other.Account));
        return unseen.Count > 0
            ? [.. unseen.OrderBy(other => raided.LastIndexOf(other.Account)).Take(6)]
            : [.. fitting.OrderBy(other => shown.IndexOf(other.Account)).Take(1)];

        List<Player> Free(bool onlySimulated) =>
            [
                .. Near(player, Math.Max(1, highest - 1), onlySimulated)
                    .Select(game.Players.Peek)
                    .OfType<Player>()
                    .Where(other =>
                        other.Account != shown.LastOrDefault() && Raids.ReasonAgainst(other) is null && !IsProtectedFrom(other, player)
                    ),
            ];
    }

    /// <summary>
    /// The levels of the next opponents: after a raid that brought every star, one or two more than the last opponent's, otherwise one or
    /// two less. So nobody wins everything without a thought, or loses again and again.
    /// </summary>
    (int Lowest, int Highest) NextLevels(Player player, int reach)
    {
        var raid = reach < FirstTestedCentre ? null : player.Reports.FirstOrDefault(report => report.Side == "A");
        if (raid is null || game.Players.Peek(raid["def_account_idx"].Int) is not { } last)
            return (reach - 2, reach);
        // Revenge may have led to a much stronger base
        var next = raid.Stars == 3 ? last.User.CentreLevel + 1 : Math.Min(last.User.CentreLevel - 2, reach - 1);
        var top = Math.Min(reach + 1, BuildingTable.HighestLevel);
        // Those who beat even the strongest don't only meet them again: there are just a few
        var lowest = next > top ? top - 1 : Math.Max(next, reach - 2);
        return (lowest, Math.Min(lowest + 1, top));
    }

    /// <summary>
    /// Whether somebody is the player's friend or in the same clan. Allies don't fight each other, unless there is nobody else.
    /// </summary>
    bool IsAlly(Player player, int account) => player.IsFriend(account) || game.Clans.Of(player)?.GradeOf(account) > 0;

    /// <summary>Returns the players who fit, or all of them if nobody does.</summary>
    static List<Player> Prefer(List<Player> players, Predicate<Player> fits) =>
        players.FindAll(fits) is { Count: > 0 } fitting ? fitting : players;

    /// <summary>
    /// Whether this raider has attacked the base too recently. Raids that bring little leave no shield; without this rule, the
    /// same raider could return until nothing is left.
    /// </summary>
    bool IsProtectedFrom(Player owner, Player raider) =>
        !owner.IsSimulated
        && owner.Reports.Any(report =>
            report["atk_account_idx"].Int == raider.Account && game.Clock.IsRecent(report["reg_date"].Long, Raids.ShieldSeconds)
        );

    /// <summary>
    /// The highest command centre that the player's army can beat: normally their own, unless the soldiers have fallen behind
    /// it.
    /// </summary>
    int Reach(Player player)
    {
        var deck = player.Tree.Army;
        var centre = Math.Clamp(player.User.CentreLevel, 1, BuildingTable.HighestLevel);
        int[] ranks =
        [
            .. from slot in Enumerable.Range(1, player.Squads)
            let unit = game.Tables.Unit(deck[$"id{slot}"].Int)
            where unit is not null
            select unit.techBuildingLv.At(player.TechLevel(unit.id) - 1),
        ];
        return ranks.Length == 0 ? centre : Math.Clamp((int)Math.Round(ranks.Average()) + 1, 1, centre);
    }

    /// <summary>Populates every level, so that players have others to compare themselves with.</summary>
    public void FillCoast() => Populate(1, BuildingTable.HighestLevel);

    /// <summary>Populates this level.</summary>
    internal void Populate(int level) => factory.PopulateLevel(level);

    /// <summary>Gives a neighbour an army of their own taste.</summary>
    internal void Equip(Player neighbour) => factory.FillArmy(neighbour, neighbour.User.CentreLevel);

    /// <summary>Lets a neighbour rise by a level.</summary>
    internal void Promote(Player neighbour) => factory.Promote(neighbour);

    void Populate(int from, int to)
    {
        for (var level = from; level <= to; level++)
            factory.PopulateLevel(level);
    }

    /// <summary>Fights the raids that took place in the player's absence.</summary>
    public void FightMissedRaids(Player player)
    {
        if (player.Seen == 0 || player.User.CentreLevel < FirstRaidedCentre)
            return;
        // The next raid is planned long in advance: players who log in often are raided just as much, unless they are online
        // at the time
        var time = player.Tree.NextRaid;
        var raids = 0;
        int[] raiders = [];
        // It was planned while the machine's clock was ahead, or the clock is behind now, and the plan is still good
        var isDoubtful = time > game.Clock.Now + Raids.LongestShieldSeconds + LongestPause;
        if (time == 0 || isDoubtful)
            time = player.Seen + Pause();
        time = Math.Max(time, game.Clock.Now - MaxRaidAge);
        for (; time <= game.Clock.Now; time = Math.Max(time, player.ShieldEnd) + Pause())
        {
            if (time < player.Seen || time < player.ShieldEnd || raids == MaxRaids)
                continue;
            if (raids++ == 0)
                raiders = Raiders(player);
            if (raiders.Length > 0)
                Raid(game.Players.Find(raiders[game.Dice.Next(raiders.Length)])!, player, time);
        }
        if (!isDoubtful || raids > 0)
            player.Tree.NextRaid = time;
    }

    /// <summary>The accounts of the neighbours who may raid a player in their absence.</summary>
    internal int[] Raiders(Player player)
    {
        var around = AccountsAround(player).ToArray();
        var strangers = Array.FindAll(around, account => !IsAlly(player, account));
        return [.. (strangers.Length > 0 ? strangers : around).Take(MaxRaiders)];
    }

    /// <summary>
    /// Puts off the raids that are due on players who are at home. Those who only look at their village send no requests, so this
    /// can't be told later.
    /// </summary>
    internal void PutOffRaids()
    {
        foreach (var player in game.ChatRooms.AtHome)
            if (player.Tree.NextRaid is > 0 and var time && time <= game.Clock.Now)
                game.Players.Find(player.Account)!.Tree.NextRaid = game.Clock.Now + Pause();
    }

    double Pause() => ShortestPause + (LongestPause - ShortestPause) * game.Dice.NextDouble();

    /// <summary>Fights a raid on an absent player. Its consequences are the same as for any other.</summary>
    void Raid(Player attacker, Player player, double time)
    {
        player.Settle(time);
        // Raids in earlier seasons still count for the last one in which the player took part
        var season = Season.At(time);
        if (season.Number == Season.At(game.Clock).Number)
            player.TurnSeason(season);
        var stakes = Raids.StakesOf(attacker, player);
        attacker.BeginRaid(stakes);
        var deck = attacker.Tree.Army.Copy();
        var squads = Squads(attacker, player);
        foreach (var squad in squads)
            attacker.Send(squad["slot"].Int, squad["id"].Int, squad.Sent);
        var fight = new Fight(game.Tables, attacker, player, squads, new(game.Dice.Next()), (long)time);
        fight.Play();
        var report = player.Report(game.Raids.End(attacker, fight.Report(), time).Data["opponent_report_idx"].Int)!;
        attacker.Tree.Army = deck;
        SpreadWord(attacker, player, report.Stars == 0);
        Record(fight, report, stakes["win"].Int, stakes["lose"].Int);
    }

    /// <summary>
    /// Lets the neighbours hear how a raid ended. After one that failed, the next raiders bring more soldiers, above all those with
    /// the same kind of army; after a victory, fewer.
    /// </summary>
    static void SpreadWord(Player raider, Player player, bool isHeld)
    {
        var caution = player.Tree.Caution;
        for (var taste = 1; taste <= PlayerFactory.Tastes; taste++)
        {
            var change = taste == raider.Tree.Taste ? 2 : 1;
            var now = Memory * caution[$"{taste}"].Double + (isHeld ? change : -change);
            caution[$"{taste}"] = Math.Round(Math.Clamp(now, MinCaution, MaxCaution), 2);
        }
    }

    /// <summary>The part of their soldiers that neighbours send, after all they have heard about the player.</summary>
    double ShareOf(Player raider, Player player) =>
        Math.Min(
            1,
            game.Tables.Raiding(player.User.CentreLevel) * Math.Pow(CautionStep, player.Tree.Caution[$"{raider.Tree.Taste}"].Double)
        );

    /// <summary>The squads that a neighbour sends to raid an absent player.</summary>
    internal Json Squads(Player raider, Player player)
    {
        var deck = raider.Tree.Army;
        var share = ShareOf(raider, player);
        var squads = Json.NewArray();
        // Half a tank stays at home, and counts for the next squad
        var due = 0.5;
        for (var slot = 1; slot <= raider.Squads; slot++)
        {
            due += deck[$"n{slot}"].Int * share;
            var count = (int)due;
            if (count < 1)
                continue;
            due -= count;
            var squad = Json.NewObject();
            squad["slot"] = slot;
            squad["id"] = deck[$"id{slot}"].Int;
            squad.Sent = count;
            squads.Add(squad);
        }
        return squads;
    }

    void Record(Fight fight, Json report, int win, int lose)
    {
        var told = report.Copy();
        try
        {
            report.ReplayId = game.Replays.Add(report["atk_account_idx"].Int, () => fight.Pack(told, win, lose));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            game.Report("A raid has no recording", e);
        }
    }
}
