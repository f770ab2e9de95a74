namespace Foothold.GameServer;

/// <summary>The players' file can't be opened. The message says why, in one line for the user.</summary>
public sealed class PlayersUnavailableException(string why, Exception cause) : Exception(why, cause);
