using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The services shared by all requests.</summary>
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
        Ranking = new(this);
        Clans = new(this);
        ChatRooms = new(this);
        NeighbourLife = new(this, seed);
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
    public Ranking Ranking { get; }
    public Clans Clans { get; }
    public ChatRooms ChatRooms { get; }
    public NeighbourLife NeighbourLife { get; }

    /// <summary>The server's address; known once it is listening.</summary>
    public Uri Address { get; set; } = new("http://127.0.0.1");

    /// <summary>
    /// Saves everything that the action has changed, together with the answer; only then may the answer be sent. Changed
    /// objects are remembered until they are on disk: if that fails, <see cref="Rollback"/> still knows what to reload.
    /// </summary>
    internal void Save(int account = 0, string key = "", string answer = "")
    {
        // Most of what a noisy client sends changes nothing, and mustn't keep the others waiting for the disk
        if (key.Length > 0 || Players.HasChanges || Clans.HasChanges || ChatRooms.HasChanges || NeighbourLife.HasChanges)
            Write(account, key, answer);
        Players.Commit();
        Clans.Commit();
        NeighbourLife.Clear();
        ChatRooms.Send();
    }

    void Write(int account, string key, string answer) =>
        Store.InTransaction(() =>
        {
            Players.Write();
            Clans.Write();
            ChatRooms.Write();
            NeighbourLife.Write();
            if (key.Length > 0)
                Store.KeepAnswer(account, key, answer);
        });

    /// <summary>
    /// Undoes an action: everything it touched is reset to the last saved state, and its messages are discarded.
    /// </summary>
    internal void Rollback()
    {
        Players.Rollback();
        Clans.Rollback();
        NeighbourLife.Clear();
        ChatRooms.Forget();
    }

    /// <summary>
    /// Logs a problem. A full disk doesn't mean that anything is wrong here, so the place where it was noticed is left out.
    /// </summary>
    public void Report(string what, Exception? cause = null)
    {
        if (PlayerFile.IsDiskFull(cause))
            report($"{what}: the disk is full", null);
        else
            report(what, cause);
    }
}
