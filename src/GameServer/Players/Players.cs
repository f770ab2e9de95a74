using System.Text;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Everybody whom a request needs, read once and written back together.</summary>
public sealed class Players(Game game)
{
    const int Remembered = 300;
    readonly Dictionary<int, Player> known = [];
    readonly HashSet<Player> touched = [];

    /// <summary>Whoever is asked for may be changed, so he is saved with the answer.</summary>
    public Player? Find(int account)
    {
        if (Look(account) is not { } player)
            return null;
        touched.Add(player);
        return player;
    }

    /// <summary>Only to read: nothing of this player is saved.</summary>
    public Player? Look(int account)
    {
        if (known.TryGetValue(account, out var player))
            return player;
        if (game.Store.Tree(account) is not { } tree)
            return null;
        // Whoever is being changed stays: a second copy of him would know nothing of it
        if (known.Count >= Remembered)
            foreach (var old in known.Values.Except(touched).ToArray())
                known.Remove(old.Account);
        return known[account] = new(tree, game);
    }

    /// <summary>The key of what is wrong with a player's name, or null. Nobody is called as somebody else, or looks so.</summary>
    public string? FaultOf(string nick)
    {
        if (Nickname.Fault(nick) is { } fault)
            return fault;
        if (nick != nick.Trim() || !nick.IsNormalized(NormalizationForm.FormC))
            return "ui_nick_input_error_letter";
        var isTaken = Lookalike.AreOne(nick, Player.System) || !game.Store.IsNickFree(nick);
        return isTaken ? "ui_nick_input_error_taken" : null;
    }

    /// <summary>A number that nobody has, not even somebody who isn't written down yet.</summary>
    public int NextAccount() => touched.Select(player => player.Account + 1).Append(game.Store.NextAccount()).Max();

    public void Add(Player player)
    {
        known[player.Account] = player;
        touched.Add(player);
    }

    internal void Write()
    {
        foreach (var player in touched)
            game.Store.Write(player);
    }

    internal void Settle() => touched.Clear();

    /// <summary>The action didn't happen: whoever it touched is read anew from what was last saved.</summary>
    internal void Forget()
    {
        foreach (var player in touched)
            known.Remove(player.Account);
        touched.Clear();
    }
}
