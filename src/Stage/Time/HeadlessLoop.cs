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
    readonly Func<SocketLine, bool> lineIsQuiet;

    /// <param name="lineIsQuiet">Whether everything that was said on a line that stands has reached both sides.</param>
    public HeadlessLoop(World world, GameClock clock, Func<SocketLine, bool>? lineIsQuiet = null)
    {
        this.world = world;
        this.clock = clock;
        this.lineIsQuiet = lineIsQuiet ?? (_ => true);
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
            // A line that is being tied is a question like any other
            var unanswered = world.Transfers.Unanswered + (world.Line.IsConnecting ? 1 : 0);
            var quiet = unanswered <= clock.Waiting && (!world.Line.Stands || lineIsQuiet(world.Line));
            if (quiet && world.Transfers.AllSent)
                return;
            if (quiet)
                world.Transfers.SendNext();
            else if (Environment.TickCount64 > end)
                throw new TimeoutException("A request has hung for 30 s of real time.");
            else
                WaitHandle.WaitAny(changes, 1);
        }
    }
}
