using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>A clan: the details set by its leader, and its members.</summary>
public sealed class Clan(Json tree, Game game)
{
    public const int Leader = 1;
    public const int Deputy = 2;
    public const int Officer = 3;
    public const int Member = 4;
    public const int MaxMembers = 30;

    /// <summary>The medals needed for the first level; each further one takes more.</summary>
    const double MedalsOfLevel = 800;

    public Json Tree => tree;
    public int Number => tree.ClanId;
    public string Name => tree.ClanName;
    public string Mark => tree.ClanEmblem;
    public string Code => tree.ClanCode;
    public int JoinType => tree.JoinType;
    public int MedalsNeeded => tree.MedalsNeeded;

    /// <summary>The name of the clan's chat room and board.</summary>
    public string Room => string.Create(CultureInfo.InvariantCulture, $"clan-{Number}");

    /// <summary>The clan's members: "account", "grade" and "since".</summary>
    public Json Members => tree.Members;

    /// <summary>The accounts of applicants.</summary>
    public Json Applications => tree.Applicants;

    public bool HasApplied(int account) => Applications.Any(one => one.Int == account);

    public bool HasRoom => Members.Count < MaxMembers;
    public IEnumerable<int> Accounts => Members.Select(member => member["account"].Int);
    public IEnumerable<Player> People => Accounts.Select(game.Players.Peek).OfType<Player>();

    public int GradeOf(int account) => Members.FirstOrDefault(member => member["account"].Int == account)?.Grade ?? 0;

    /// <summary>The clan's public details, together with one member's rank.</summary>
    /// <param name="member">The member; by default, the reader.</param>
    public Json Describe(Player reader, Player? member = null)
    {
        var clan = Json.NewObject();
        foreach (var key in tree.Keys.Where(key => !key.StartsWith('_')))
            clan[key] = tree[key].Text;
        clan.MemberCount = Members.Count;
        clan.MaxMembers = MaxMembers;
        clan.ClanMedals = Medals;
        clan.ClanLevel = Level;
        // Neighbours describe their clan to everybody in their own language
        if (tree.IntroductionKey is { Length: > 0 } about)
            clan.Introduction = game.Phrases.Text(reader, about);
        if (GradeOf((member ?? reader).Account) is > 0 and var grade)
        {
            clan.MemberRank = grade;
            clan.ApplicationCount = grade < Member ? Applications.Count : 0;
        }
        return clan;
    }

    /// <summary>The total medals of the clan's members.</summary>
    int Medals => game.Store.Medals(Accounts);

    public int Level => Math.Max(1, (int)Math.Sqrt(Medals / MedalsOfLevel));

    /// <summary>The clan's members, the leader first, except that the reader comes before everyone.</summary>
    public Json List(int first = 0) =>
        Json.NewArray(
            Members
                .Select(member => (Member: member, Player: game.Players.Peek(member["account"].Int)!))
                .OrderBy(one => one.Player.Account == first ? 0 : one.Member.Grade)
                .ThenByDescending(one => one.Player.User.Medals)
                .Select(one => Row(one.Member, one.Player))
        );

    static Json Row(Json member, Player player)
    {
        var row = Json.NewObject();
        foreach (var key in (string[])["account_idx", "user_idx", "nick", "lv", "match_score"])
            row[key] = player.User[key].Text;
        row.Shard = player.Tree.Shard;
        row.MemberRank = member.Grade;
        row["reg_date"] = Date(member["since"].Long);
        player.DescribePresence(row);
        return row;
    }

    public static string Date(long second) =>
        DateTimeOffset.FromUnixTimeSeconds(second).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
}
