using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What every request works with.</summary>
public sealed class Game
{
    readonly Action<string, Exception?> report;

    public Game(
        LinkSettings link,
        TableShelf shelf,
        PlayerStore store,
        ReplayShelf replays,
        TimeProvider clock,
        int seed,
        Action<string, Exception?> report
    )
    {
        Link = link;
        Store = store;
        Replays = replays;
        this.report = report;
        Clock = new(clock);
        Tables = new(shelf);
        Phrases = new(shelf);
        Players = new(this);
        Dice = new(seed);
        Rewards = new(this);
        Raids = new(this);
        Campaign = new(this);
        Neighbours = new(this);
        Market = new(this);
        Clans = new(this);
        Rooms = new(this);
        Coast = new(this, seed);
    }

    public LinkSettings Link { get; }
    public GameTables Tables { get; }
    public Phrases Phrases { get; }
    public PlayerStore Store { get; }
    public ReplayShelf Replays { get; }
    public ServerClock Clock { get; }
    public Players Players { get; }
    public Random Dice { get; }
    public Rewards Rewards { get; }
    public Raids Raids { get; }
    public Campaign Campaign { get; }
    public Neighbours Neighbours { get; }
    public Market Market { get; }
    public Clans Clans { get; }
    public Rooms Rooms { get; }
    public Coast Coast { get; }

    /// <summary>Where this server can be reached; known once it listens.</summary>
    public Uri Address { get; set; } = new("http://127.0.0.1");

    /// <summary>
    /// Writes down everything that the action touched, and what was answered; then it may be told. It counts as touched until it is
    /// on the disk: if that fails, <see cref="Forget"/> still knows what to read anew.
    /// </summary>
    internal void Save(int account = 0, string key = "", string answer = "")
    {
        Store.Together(() =>
        {
            Players.Write();
            Clans.Write();
            Rooms.Write();
            Coast.Write();
            if (key.Length > 0)
                Store.KeepAnswer(account, key, answer);
        });
        Players.Settle();
        Clans.Settle();
        Coast.Settle();
        Rooms.Send();
    }

    /// <summary>The action didn't happen: whatever it touched is as it was last saved, and nobody hears of it.</summary>
    internal void Forget()
    {
        Players.Forget();
        Clans.Forget();
        Coast.Settle();
        Rooms.Forget();
    }

    public void Report(string what, Exception? cause = null) => report(what, cause);
}
