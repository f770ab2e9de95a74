namespace Foothold.GameServer;

/// <summary>Something a neighbour is going to do.</summary>
/// <param name="Due">When, by the server's clock.</param>
/// <param name="What">The kind of errand, by its name in NeighbourLife.</param>
/// <param name="Who">The neighbour; 0 to decide when it is due.</param>
/// <param name="Whom">The player or clan that it concerns; 0 for everybody.</param>
/// <param name="More">Further details: stars, the number of a sentence, and so on.</param>
readonly record struct Errand(long Id, double Due, string What, int Who = 0, int Whom = 0, int More = 0);
