namespace Foothold.Client;

/// <summary>A place to try films from.</summary>
public sealed class Admobtest : Component
{
    public void Caller() { }
}
