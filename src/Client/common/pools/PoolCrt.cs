namespace Foothold.Client;

/// <summary>A component of every copy in a pool, which returns the copy to that pool.</summary>
public sealed class PoolCrt : Component, IFixedStep
{
    public PoolManager? p;

    /// <summary>Whether the copy is free. Its pool keeps this up to date.</summary>
    internal bool IsFree;

    public void Init(PoolManager p) => this.p = p;

    public void Remove() => p?.PushObject(Object);

    /// <summary>Returns the copy after this many seconds of game time, unless it goes back earlier.</summary>
    public void Remove(float t) => Run(RemoveCrt(t));

    IEnumerator<Wait> RemoveCrt(float t)
    {
        yield return Wait.Seconds(t);
        Remove();
    }
}
