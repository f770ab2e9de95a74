namespace Foothold.Client;

/// <summary>Keeps its object through all changes of the scene.</summary>
public sealed class AndroidManager : Component
{
    protected override void OnStarted() => Object.Persist();
}
