namespace Foothold.Client;

/// <summary>Whom one kind of eye or blast finds: the same list for all of them in a game, so that looking makes no new ones.</summary>
sealed class Near<T> : List<Collider>;
