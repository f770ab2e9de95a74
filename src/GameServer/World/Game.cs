using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What every request works with.</summary>
public sealed class Game
{
    readonly Action<string, Exception?> report;

    public Game(LinkSettings link, TableShelf shelf, PlayerStore store, ReplayShelf replays, TimeProvider clock, int seed, Action<string, Exception?> report)
    {
        (Link, Store, Replays, this.report) = (link, store, replays, report);
        Clock = new(clock);
        Tables = new(shelf);
        Players = new(this);
        Dice = new(seed);
        (Rewards, Raids, Neighbours, Market) = (new(this), new(this), new(this), new(this));
    }

    public LinkSettings Link { get; }
    public GameTables Tables { get; }
    public PlayerStore Store { get; }
    public ReplayShelf Replays { get; }
    public ServerClock Clock { get; }
    public Players Players { get; }
    public Random Dice { get; }
    public Rewards Rewards { get; }
    public Raids Raids { get; }
    public Neighbours Neighbours { get; }
    public Market Market { get; }

    /// <summary>Where this server can be reached; known once it listens.</summary>
    public Uri Address { get; set; } = new("http://127.0.0.1");

    public void Report(string what, Exception? cause = null) => report(what, cause);
}
