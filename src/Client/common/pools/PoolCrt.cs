namespace Foothold.Client;

/// <summary>The way back to its pool, on every copy.</summary>
public sealed class PoolCrt : Component, ISteady
{
    public PoolManager? p;

    /// <summary>It waits in its pool, which keeps this up to date.</summary>
    internal bool IsFree;

    public void Init(PoolManager p) => this.p = p;

    public void Remove() => p?.PushObject(Object);

    /// <summary>After so many seconds of game time, unless it goes back before.</summary>
    public void Remove(float t) => Run(RemoveCrt(t));

    IEnumerator<Wait> RemoveCrt(float t)
    {
        yield return Wait.Seconds(t);
        Remove();
    }
}
