namespace Foothold.Client;

/// <summary>Sits on every copy and returns it to its pool.</summary>
public sealed class PoolCrt : Component, IFixedStep
{
    public PoolManager? p;

    /// <summary>Whether it is waiting in its pool, which keeps this up to date.</summary>
    internal bool IsFree;

    public void Init(PoolManager p) => this.p = p;

    public void Remove() => p?.PushObject(Object);

    /// <summary>Returns it after this many seconds of game time, unless it goes back earlier.</summary>
    public void Remove(float t) => Run(RemoveCrt(t));

    IEnumerator<Wait> RemoveCrt(float t)
    {
        yield return Wait.Seconds(t);
        Remove();
    }
}
