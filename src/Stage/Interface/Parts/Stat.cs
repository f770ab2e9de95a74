namespace Foothold.Stage;

/// <summary>A value, and the one that follows it.</summary>
public sealed class Stat : Component
{
    public Label Now { get; internal set; } = null!;
    public Label Next { get; internal set; } = null!;
    public Bar Bar { get; internal set; } = null!;
    internal Image Arrow = null!;

    /// <summary>Part and more are the lengths of the bar today and later.</summary>
    public void Show(string now, string next = "", float part = 0, float more = 0)
    {
        (Now.Text, Next.Text) = (now, next);
        Arrow.Object.Active = Next.Object.Active = next.Length > 0;
        (Bar.Value, Bar.Other) = (part, more);
    }
}
