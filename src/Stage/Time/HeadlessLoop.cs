namespace Foothold.Stage;

/// <summary>
/// Runs the game as fast as the machine allows, one physics step per frame. Time stops while a request is under way, except
/// when the server itself is waiting for the clock, as it does when delaying an answer: then the game continues, and its
/// time-outs can be tested. That makes every run with the same input identical.
/// </summary>
public sealed class HeadlessLoop
{
    const int TimeoutMilliseconds = 30_000;
    readonly World world;
    readonly ManualClock clock;
    readonly Func<ServerConnection, bool> isConnectionQuiet;

    /// <param name="isConnectionQuiet">Whether everything sent over an open connection has reached both sides.</param>
    public HeadlessLoop(World world, ManualClock clock, Func<ServerConnection, bool>? isConnectionQuiet = null)
    {
        this.world = world;
        this.clock = clock;
        this.isConnectionQuiet = isConnectionQuiet ?? (_ => true);
        world.Transfers.OneByOne = true;
    }

    public void Step()
    {
        clock.Advance(TimeSpan.FromSeconds(Clock.Step));
        world.BackgroundTasks.Finish();
        Settle();
        world.Advance(Clock.Step);
    }

    void Settle()
    {
        WaitHandle[] changes = [world.Transfers.Changed, clock.Changed];
        var end = Environment.TickCount64 + TimeoutMilliseconds;
        while (true)
        {
            // Connecting counts as an unanswered request, too
            var unanswered = world.Transfers.Unanswered + (world.Connection.IsConnecting ? 1 : 0);
            var quiet = unanswered <= clock.Waiting && (!world.Connection.IsConnected || isConnectionQuiet(world.Connection));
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
