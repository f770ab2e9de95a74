namespace Foothold.Client;

/// <summary>The server's time, which every countdown follows.</summary>
public sealed partial class UserData
{
    sealed class GameState
    {
        public double clientTime;
    }

    /// <summary>The last server time that came, in Unix seconds.</summary>
    public static ref double clientTime => ref World.Current.Of<GameState>().clientTime;

    public static double ServerTime() => clientTime + World.Current.Clock.RealTime - LoginMng.atReceiveServerTime;

    public static void SetServerTime(double _time)
    {
        clientTime = _time;
        LoginMng.atReceiveServerTime = World.Current.Clock.RealTime;
    }
}
