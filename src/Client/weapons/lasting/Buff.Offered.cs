namespace Foothold.Client;

public sealed partial class Buff
{
    /// <summary>Restarts its burning time.</summary>
    public void ReSetTime() => lifeTime = maxLifeTime;
}
