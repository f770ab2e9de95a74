using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Clans and chat, and searching for people.</summary>
public sealed partial class PlayerStore
{
    /// <summary>The account of the player with this code; 0 if there is none.</summary>
    public int AccountWithCode(string code) =>
        Number("SELECT account FROM player WHERE json_extract(tree, '$.player_code') = $code", ("$code", code.ToUpperInvariant()));

    static bool HasPart(string name, string part) => name.Contains(part, StringComparison.OrdinalIgnoreCase);

    /// <summary>The accounts of players whose name contains this text, the best first.</summary>
    public List<int> AccountsNamedLike(string part, int count) =>
        part.Length == 0
            ? []
            : Numbers(
                "SELECT account FROM player WHERE has_part(nick, $part) ORDER BY medals DESC, account LIMIT $count",
                ("$part", part),
                ("$count", count)
            );

    /// <summary>Whether there are any real players.</summary>
    public bool HasPlayers => Number("SELECT count(*) FROM player WHERE simulated = 0") > 0;

    /// <summary>All simulated neighbours, the strongest last.</summary>
    public List<int> SimulatedAccounts() => Numbers("SELECT account FROM player WHERE simulated = 1 ORDER BY hq, account");

    /// <summary>The total medals of these accounts.</summary>
    public int Medals(IEnumerable<int> accounts) =>
        Number($"SELECT sum(medals) FROM player WHERE account IN ({string.Join(',', accounts)})");

    public Json? ClanTree(int clan_idx) =>
        Ask("SELECT tree FROM clan WHERE clan_idx = $clan", ("$clan", clan_idx)).FirstOrDefault() is [string tree]
            ? Json.Parse(tree)
            : null;

    public int NextClan() => Number("SELECT coalesce(max(clan_idx), 0) + 1 FROM clan");

    /// <summary>Whether no clan has this name, or one that looks like it.</summary>
    public bool IsClanNameFree(string name) => Number("SELECT count(*) FROM clan WHERE are_one(name, $name)", ("$name", name)) == 0;

    /// <summary>Clans whose name contains one text or whose code is the other; all clans if both are empty.</summary>
    public List<int> Clans(string name, string code) =>
        Numbers(
            "SELECT clan_idx FROM clan WHERE has_part(name, $name) AND ($code = '' OR code = $code) ORDER BY clan_idx",
            ("$name", name),
            ("$code", code.ToUpperInvariant())
        );

    internal void Write(Clan clan) =>
        Run(
            "INSERT OR REPLACE INTO clan VALUES ($clan, $code, $name, $tree); INSERT OR REPLACE INTO print VALUES (-$clan, $print)",
            ("$clan", clan.Number),
            ("$code", clan.Code),
            ("$name", clan.Name),
            ("$tree", clan.Tree.ToString()),
            ("$print", Cipher.Sha1(clan.Tree.ToString()))
        );

    internal void Remove(Clan clan)
    {
        Run("DELETE FROM clan WHERE clan_idx = $clan; DELETE FROM print WHERE account = -$clan", ("$clan", clan.Number));
        Empty(clan.Room);
    }

    /// <summary>Deletes everything that has been said in a room.</summary>
    internal void Empty(string room) => Run("DELETE FROM line WHERE room = $room", ("$room", room));

    /// <summary>Appends a line to a room, and deletes the oldest ones.</summary>
    internal void Write(string room, string line, int kept)
    {
        Run("INSERT INTO line (room, text) VALUES ($room, $text)", ("$room", room), ("$text", line));
        Run(
            "DELETE FROM line WHERE room = $room AND id <= (SELECT id FROM line WHERE room = $room ORDER BY id DESC LIMIT 1 OFFSET $kept)",
            ("$room", room),
            ("$kept", kept)
        );
    }

    /// <summary>The last lines said in a room, the newest at the end. Damaged lines are left out.</summary>
    internal List<string> Lines(string room, int count, int before = 0) =>
        [
            .. Ask(
                    "SELECT text FROM line WHERE room = $room ORDER BY id DESC LIMIT $count OFFSET $before",
                    ("$room", room),
                    ("$count", count),
                    ("$before", before)
                )
                .Select(row => (string)row[0])
                .Where(text => Json.TryParse(text) is not null)
                .Reverse(),
        ];

    /// <summary>The neighbours' errands that are due by now, in chronological order.</summary>
    /// <param name="furthest">Errands planned for a later time are due as well.</param>
    internal List<Errand> Due(double now, double furthest) =>
        [
            .. Ask(
                    "SELECT id, due, what, who, whom, more FROM errand WHERE due <= $now OR due > $furthest ORDER BY due, id",
                    ("$now", now),
                    ("$furthest", furthest)
                )
                .Select(row => new Errand(
                    (long)row[0],
                    (double)row[1],
                    (string)row[2],
                    (int)(long)row[3],
                    (int)(long)row[4],
                    (int)(long)row[5]
                )),
        ];

    internal bool IsPlanned(string what, int who, int whom) =>
        Number(
            "SELECT count(*) FROM errand WHERE what = $what AND ($who = 0 OR who = $who) AND whom = $whom",
            ("$what", what),
            ("$who", who),
            ("$whom", whom)
        ) > 0;

    internal void Write(Errand errand) =>
        Run(
            "INSERT INTO errand (due, what, who, whom, more) VALUES ($due, $what, $who, $whom, $more)",
            ("$due", errand.Due),
            ("$what", errand.What),
            ("$who", errand.Who),
            ("$whom", errand.Whom),
            ("$more", errand.More)
        );

    internal void RemoveErrand(string what, int whom) =>
        Run("DELETE FROM errand WHERE what = $what AND whom = $whom", ("$what", what), ("$whom", whom));

    internal void RemoveErrand(long errand) => Run("DELETE FROM errand WHERE id = $id", ("$id", errand));
}
