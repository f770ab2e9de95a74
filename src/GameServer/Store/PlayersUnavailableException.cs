namespace Foothold.GameServer;

/// <summary>The players' file can't be opened. The message says why, in a line for whoever started the server.</summary>
public sealed class PlayersUnavailableException(string why, Exception cause) : Exception(why, cause);
