namespace Foothold.Client;

public sealed partial class Buff
{
    /// <summary>Makes the fire burn for its full time again.</summary>
    public void ReSetTime() => lifeTime = maxLifeTime;
}
