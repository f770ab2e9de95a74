namespace Foothold.GameServer;

/// <summary>Something that a neighbour is going to do.</summary>
/// <param name="Due">When, by the server's clock.</param>
/// <param name="What">The name that the coast knows it by.</param>
/// <param name="Who">The neighbour; 0 if it is decided then.</param>
/// <param name="Whom">The player or clan that it concerns; 0 for everybody.</param>
/// <param name="More">Stars, the number of a sentence, whatever else it takes.</param>
readonly record struct Errand(long Id, double Due, string What, int Who = 0, int Whom = 0, int More = 0);
