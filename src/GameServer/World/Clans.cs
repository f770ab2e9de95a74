using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// All clans, and who joins and leaves them. An action's changes are saved together with its players, or discarded with them.
/// </summary>
public sealed class Clans(Game game)
{
    readonly Dictionary<int, Clan> known = [];
    readonly HashSet<Clan> touched = [];
    readonly List<Clan> gone = [];

    /// <summary>Returns a clan that may be changed, and is saved together with the answer.</summary>
    public Clan? Find(int clan_idx)
    {
        if (Peek(clan_idx) is not { } clan)
            return null;
        touched.Add(clan);
        return clan;
    }

    public Clan? Peek(int clan_idx)
    {
        if (clan_idx < 1)
            return null;
        if (known.TryGetValue(clan_idx, out var clan))
            return clan;
        return game.Store.ClanTree(clan_idx) is { } tree ? known[clan_idx] = new(tree, game) : null;
    }

    /// <summary>The player's clan, if there is one.</summary>
    public Clan? Of(Player player) => Peek(player.User.ClanId);

    /// <summary>The clan with this number, if the player is a member with sufficient rank.</summary>
    /// <param name="grade">The lowest rank allowed to do this.</param>
    public Clan? FindOwn(Player player, int clan_idx, int grade) =>
        Find(clan_idx) is { } clan && clan.GradeOf(player.Account) is > 0 and var own && own <= grade ? clan : null;

    public Clan Found(Player leader, string name, string mark, string about, int joinType, int medals)
    {
        var tree = Json.NewObject();
        var number = Math.Max(game.Store.NextClan(), known.Keys.DefaultIfEmpty(0).Max() + 1);
        tree.ClanId = number;
        tree.ClanCode = Cipher.Sha1($"clan {number}")[..6].ToUpperInvariant();
        tree.ClanName = name;
        tree["c_world_idx"] = 0;
        tree.ClanWins = 0;
        tree.WinStreak = 0;
        tree.Members = Json.NewArray();
        tree.Applicants = Json.NewArray();
        var clan = known[number] = new(tree, game);
        touched.Add(clan);
        Write(clan, mark, about, joinType, medals);
        Enter(clan, leader, Clan.Leader);
        return clan;
    }

    public static void Write(Clan clan, string mark, string about, int joinType, int medals)
    {
        clan.Tree.ClanEmblem = mark;
        clan.Tree.Introduction = about;
        clan.Tree.JoinType = joinType;
        clan.Tree.MedalsNeeded = medals;
    }

    /// <summary>Adds the player as a member. All their other applications are withdrawn.</summary>
    public void Enter(Clan clan, Player player, int grade = Clan.Member)
    {
        foreach (var other in player.Tree.AppliedClans.Select(one => Find(one.Int)).OfType<Clan>())
        {
            Player.RemoveAccount(other.Applications, player.Account);
            foreach (var officer in Officers(other))
                officer.AddNews("clan", 0);
        }
        player.Tree.AppliedClans = null;
        var member = Json.NewObject();
        member["account"] = player.Account;
        member.Grade = grade;
        member["since"] = game.Clock.Second;
        clan.Members.Add(member);
        player.User.ClanId = clan.Number;
        player.AddNews("clan", 0);
    }

    /// <summary>Applies to a clan for the player. Everyone who can accept them is notified.</summary>
    public void Apply(Clan clan, Player player)
    {
        player.MarkPresent();
        clan.Applications.Add(player.Account);
        player.Tree.AppliedClans.Add(clan.Number);
        // Repeated applications from the same person are only announced now and then
        var isAnnounced = game.ChatRooms.TryUseAllowance(player);
        foreach (var officer in Officers(clan))
        {
            officer.AddNews("clan", 0);
            if (isAnnounced)
                game.ChatRooms.Notice(officer, "ui_chat_applicant_waits");
        }
    }

    /// <summary>The members who can accept applicants.</summary>
    IEnumerable<Player> Officers(Clan clan) =>
        clan.Members.Where(member => member.Grade < Clan.Member).Select(member => game.Players.Find(member["account"].Int)!);

    /// <summary>Tells applicants whether they are in, by letter, and at once if they are online.</summary>
    public void Decide(Clan clan, Player applicant, Player by, bool isAccepted, string words = "")
    {
        Player.RemoveAccount(clan.Applications, applicant.Account);
        Player.RemoveAccount(applicant.Tree.AppliedClans, clan.Number);
        if (isAccepted)
        {
            Enter(clan, applicant);
            game.ChatRooms.Pin(clan, "MRA", applicant, by);
            game.NeighbourLife.OnJoined(applicant, clan, by);
        }
        var answer = isAccepted ? "mail_clan_accepted" : "mail_clan_refused";
        applicant.Post(Player.News, answer, words.Length > 0 ? words : clan.Name, by);
        game.ChatRooms.Notice(applicant, answer);
    }

    /// <summary>
    /// Removes a player from a clan. If it was the leader, the highest-ranking member takes over; if it was the last member,
    /// the clan ends.
    /// </summary>
    public void Leave(Clan clan, Player player)
    {
        clan.Members.Remove(clan.Members.First(member => member["account"].Int == player.Account));
        player.User.ClanId = 0;
        if (clan.Members.Count == 0)
        {
            foreach (var applicant in clan.Applications)
                Player.RemoveAccount(game.Players.Find(applicant.Int)!.Tree.AppliedClans, clan.Number);
            gone.Add(clan);
            return;
        }
        if (clan.Members.Any(member => member.Grade == Clan.Leader))
            return;
        var next = clan.Members.OrderBy(member => member.Grade).ThenBy(member => member["since"].Long).First();
        next.Grade = Clan.Leader;
        game.Players.Find(next["account"].Int)!.AddNews("clan", 0);
    }

    /// <summary>Counts a member's raid for the clan, whose level may rise.</summary>
    public void Count(Player raider, bool won)
    {
        if (Of(raider) is null || Find(raider.User.ClanId) is not { } clan)
            return;
        clan.Tree.ClanWins += won ? 1 : 0;
        clan.Tree.WinStreak = won ? clan.Tree.WinStreak + 1 : 0;
        var level = clan.Level;
        if (clan.Tree.LevelReached is > 0 and var before && level > before)
            game.ChatRooms.Pin(clan, "LVU", null, level: level);
        clan.Tree.LevelReached = Math.Max(level, clan.Tree.LevelReached);
    }

    internal bool HasChanges => touched.Count + gone.Count > 0;

    internal void Write()
    {
        foreach (var clan in touched.Except(gone))
            game.Store.Write(clan);
        foreach (var clan in gone)
            game.Store.Remove(clan);
    }

    internal void Commit()
    {
        foreach (var clan in gone)
            known.Remove(clan.Number);
        touched.Clear();
        gone.Clear();
    }

    internal void Rollback()
    {
        foreach (var clan in touched)
            known.Remove(clan.Number);
        touched.Clear();
        gone.Clear();
    }
}
