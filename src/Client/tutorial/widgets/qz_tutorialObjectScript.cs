namespace Foothold.Client;

/// <summary>Marks what belongs to the tour: the back key leaves it alone.</summary>
public sealed class qz_tutorialObjectScript : Component;
