namespace Foothold.Client;

public sealed partial class Buff
{
    /// <summary>It burns as long again.</summary>
    public void ReSetTime() => lifeTime = maxLifeTime;
}
