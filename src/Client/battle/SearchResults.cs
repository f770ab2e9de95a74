namespace Foothold.Client;

/// <summary>
/// The results of a search in the surroundings. All objects of a class share one list, so that searching allocates nothing; it
/// is only valid until the next search.
/// </summary>
sealed class SearchResults<T> : List<Collider>;
