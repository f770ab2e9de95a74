namespace Foothold.Client;

/// <summary>The server's time, which every countdown follows.</summary>
public sealed partial class UserData
{
    sealed class GameState
    {
        public double clientTime;
    }

    /// <summary>The server time at the last adjustment, in Unix seconds.</summary>
    public static ref double clientTime => ref World.Current.Of<GameState>().clientTime;

    public static double ServerTime() => clientTime + World.Current.Clock.RealTime - LoginMng.atReceiveServerTime;

    /// <summary>
    /// Adjusts the clock to an answer. The answer's time lies somewhere between the request and now, so it only limits the possible
    /// range: a slow answer doesn't set the clock back.
    /// </summary>
    /// <param name="time">The server's time when it answered.</param>
    /// <param name="waited">How many seconds ago the request was sent.</param>
    internal static void AdjustServerTime(double time, double waited) => SetServerTime(Math.Clamp(ServerTime(), time, time + waited));

    public static void SetServerTime(double _time)
    {
        clientTime = _time;
        LoginMng.atReceiveServerTime = World.Current.Clock.RealTime;
    }
}
