using System.Text;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>All players involved in a request, read once and written back together.</summary>
public sealed class Players(Game game)
{
    /// <summary>
    /// The maximum length of the data kept in memory, as text on disk. Each character takes about 8 bytes. That is enough for
    /// hundreds of large bases, or a thousand small ones.
    /// </summary>
    const int MaxCharacters = 10_000_000;

    readonly Dictionary<int, Player> known = [];
    readonly HashSet<Player> touched = [];
    int characters;

    /// <summary>Returns a player who may be changed, and who is saved together with the answer.</summary>
    public Player? Find(int account)
    {
        if (Peek(account) is not { } player)
            return null;
        touched.Add(player);
        return player;
    }

    /// <summary>Returns a player for reading only: changes aren't saved.</summary>
    public Player? Peek(int account)
    {
        if (known.TryGetValue(account, out var player))
            return player;
        if (game.Store.TextOf(account) is not { } text)
            return null;
        // Players being changed are kept: a second copy would miss the changes
        if (characters > MaxCharacters)
        {
            foreach (var old in known.Values.Except(touched).ToArray())
                known.Remove(old.Account);
            characters = 0;
        }
        characters += text.Length;
        return known[account] = new(Json.Parse(text), game);
    }

    /// <summary>
    /// Returns the text key for what is wrong with a player's name, or null. Names must not be the same as another player's, or
    /// look like it.
    /// </summary>
    /// <param name="account">Who wants the name; 0 for a new player.</param>
    public string? FaultOf(string nick, int account = 0)
    {
        if (Nickname.Fault(nick) is { } fault)
            return fault;
        if (nick != nick.Trim() || !nick.IsNormalized(NormalizationForm.FormC))
            return "ui_nick_input_error_letter";
        var isTaken = Lookalike.AreAlike(nick, Player.System) || !game.Store.IsNickFree(nick, account);
        return isTaken ? "ui_nick_input_error_taken" : null;
    }

    /// <summary>Returns an unused account number. Players who haven't been saved yet are considered.</summary>
    public int NextAccount() => touched.Select(player => player.Account + 1).Append(game.Store.NextAccount()).Max();

    public void Add(Player player)
    {
        known[player.Account] = player;
        touched.Add(player);
    }

    internal bool HasChanges => touched.Count > 0;

    internal void Write()
    {
        foreach (var player in touched)
            game.Store.Write(player);
    }

    internal void Commit() => touched.Clear();

    /// <summary>Undoes an action: all players it touched are reloaded from the last saved state.</summary>
    internal void Rollback()
    {
        foreach (var player in touched)
            known.Remove(player.Account);
        touched.Clear();
    }
}
