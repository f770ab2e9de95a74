namespace Foothold.Client;

/// <summary>Marks parts of the tutorial: the back button ignores them.</summary>
public sealed class qz_tutorialObjectScript : Component;
