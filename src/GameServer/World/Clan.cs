using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>A clan: what its leader has written about it, and who belongs to it.</summary>
public sealed class Clan(Json tree, Game game)
{
    public const int Leader = 1;
    public const int Deputy = 2;
    public const int Officer = 3;
    public const int Member = 4;
    public const int MostMembers = 30;

    /// <summary>Medals that the first level stands for; each further one takes more.</summary>
    const double MedalsOfLevel = 800;

    public Json Tree => tree;
    public int Number => tree["clan_idx"].Int;
    public string Name => tree["c_name"].Text;
    public string Mark => tree["c_mark"].Text;
    public string Code => tree["c_code"].Text;
    public int JoinType => tree["c_join_type"].Int;
    public int MedalsNeeded => tree["c_join_medal"].Int;

    /// <summary>Where its members talk, and what is pinned to its board.</summary>
    public string Room => string.Create(CultureInfo.InvariantCulture, $"clan-{Number}");

    /// <summary>Who belongs to it: "account", "grade" and "since".</summary>
    public Json Members => tree["_members"];

    /// <summary>Accounts of those who would like to.</summary>
    public Json Applications => tree["_applications"];

    public bool HasApplied(int account) => Applications.Any(one => one.Int == account);

    public bool HasRoom => Members.Count < MostMembers;
    public IEnumerable<int> Accounts => Members.Select(member => member["account"].Int);
    public IEnumerable<Player> People => Accounts.Select(game.Players.Look).OfType<Player>();

    public int GradeOf(int account) => Members.FirstOrDefault(member => member["account"].Int == account)?["grade"].Int ?? 0;

    /// <summary>What everybody may read about it; with it comes what somebody is there.</summary>
    /// <param name="member">Left out: the reader himself.</param>
    public Json Tell(Player reader, Player? member = null)
    {
        var clan = Json.NewObject();
        foreach (var key in tree.Keys.Where(key => !key.StartsWith('_')))
            clan[key] = tree[key].Text;
        clan["c_member_cnt"] = Members.Count;
        clan["c_member_max"] = MostMembers;
        clan["c_medal_cnt"] = Medals;
        clan["c_lv"] = Level;
        // Neighbours say it to everybody in his own language
        if (tree.Has("_words"))
            clan["c_introduce"] = game.Phrases.Say(reader, tree["_words"].Text);
        if (GradeOf((member ?? reader).Account) is > 0 and var grade)
        {
            clan["member_grade"] = grade;
            clan["c_application_cnt"] = grade < Member ? Applications.Count : 0;
        }
        return clan;
    }

    /// <summary>What its people have won together.</summary>
    int Medals => game.Store.Medals(Accounts);

    public int Level => Math.Max(1, (int)Math.Sqrt(Medals / MedalsOfLevel));

    /// <summary>Its people, the leader first; whoever asks stands before all.</summary>
    public Json List(int first = 0) =>
        Json.NewArray(
            Members
                .Select(member => (Member: member, Player: game.Players.Look(member["account"].Int)!))
                .OrderBy(one => one.Player.Account == first ? 0 : one.Member["grade"].Int)
                .ThenByDescending(one => one.Player.User["match_score"].Int)
                .Select(one => Row(one.Member, one.Player))
        );

    static Json Row(Json member, Player player)
    {
        var row = Json.NewObject();
        foreach (var key in (string[])["account_idx", "user_idx", "nick", "lv", "match_score"])
            row[key] = player.User[key].Text;
        row["shard_no"] = player.Tree["shard_no"].Int;
        row["member_grade"] = member["grade"].Int;
        row["reg_date"] = Date(member["since"].Long);
        row["past_time_from_active"] = player.Away;
        return row;
    }

    public static string Date(long second) =>
        DateTimeOffset.FromUnixTimeSeconds(second).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
}
