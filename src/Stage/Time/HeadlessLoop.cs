namespace Foothold.Stage;

/// <summary>
/// Runs the game as fast as the machine allows, one physics step a frame. Time stands still while a request is under way,
/// except when the server itself waits for the clock, as it does for an answer that it holds back: then the game goes on,
/// and its time-outs can be seen. So every run with the same input is the same.
/// </summary>
public sealed class HeadlessLoop
{
    const int Patience = 30_000;
    readonly World world;
    readonly GameClock clock;
    readonly Func<bool> lineIsQuiet;

    /// <param name="lineIsQuiet">Whether every chat line has reached both sides.</param>
    public HeadlessLoop(World world, GameClock clock, Func<bool>? lineIsQuiet = null)
    {
        (this.world, this.clock, this.lineIsQuiet) = (world, clock, lineIsQuiet ?? (() => true));
        world.Transfers.OneByOne = true;
    }

    public void Step()
    {
        clock.Advance(TimeSpan.FromSeconds(Clock.Step));
        world.Chores.Finish();
        Settle();
        world.Advance(Clock.Step);
    }

    void Settle()
    {
        WaitHandle[] changes = [world.Transfers.Changed, clock.Changed];
        var end = Environment.TickCount64 + Patience;
        while (true)
        {
            var quiet = world.Transfers.Unanswered <= clock.Waiting && lineIsQuiet();
            if (quiet && world.Transfers.AllSent) return;
            if (quiet) world.Transfers.SendNext();
            else if (Environment.TickCount64 > end) throw new TimeoutException("A request has hung for 30 s of real time.");
            else WaitHandle.WaitAny(changes, 1);
        }
    }
}
