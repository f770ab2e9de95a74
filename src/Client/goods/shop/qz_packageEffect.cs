namespace Foothold.Client;

/// <summary>Everything that was in a box, in one row or two. The items pop out one after another.</summary>
public sealed partial class qz_packageEffect : Component
{
    const int MaxPerRow = 6;
    const int MaxShown = 11;
    const double SecondsBetweenItems = 0.12;

    public readonly List<qz_packageItem> rewards = [];

    /// <summary>Hidden until everything has been shown.</summary>
    public SceneObject okayButton = null!;

    /// <summary>How many items have popped out.</summary>
    int jumped;

    /// <summary>The real time at which the next item pops out.</summary>
    double nextJump = double.PositiveInfinity;

    public void SetData(IReadOnlyCollection<Goods> ar)
    {
        okayButton.Active = false;
        var shown = ar.Take(MaxShown).ToArray();
        var lines = shown.Chunk(shown.Length > MaxPerRow ? (shown.Length + 1) / 2 : MaxPerRow).ToArray();
        var size = lines.Length > 1 ? 168f : 204f;
        foreach (var (line, items) in lines.Index())
        {
            var row = this.Row(30, along: Align.Center, name: "Items")
                .AtTop((lines.Length > 1 ? 183 : 240) + line * (size + 66), size + 54);
            foreach (var one in items)
            {
                var item = row.Group(one.Code).Sized(size + 36, size + 54).Object.Add<qz_packageItem>();
                item.SetData(one, size);
                rewards.Add(item);
            }
        }
    }

    public void StartAni() => nextJump = Clock.RealTime;

    /// <summary>Lets the items pop out. A visit may interrupt this, because it hides all windows; a routine would end then.</summary>
    protected override void OnFrame()
    {
        if (Clock.RealTime < nextJump)
            return;
        if (jumped < rewards.Count)
        {
            rewards[jumped++].Jump();
            nextJump = Clock.RealTime + SecondsBetweenItems;
            return;
        }
        nextJump = double.PositiveInfinity;
        AnimEnd();
    }

    public void AnimEnd() => okayButton.Active = true;
}
