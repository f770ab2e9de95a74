namespace Foothold.Stage;

/// <summary>
/// The messages of a chat, each as tall as necessary, the newest at the bottom. Only messages that have been scrolled to are
/// measured. If the newest one is visible, the next one scrolls into view; a player reading farther up keeps their place.
/// </summary>
public sealed class MessageList : VirtualList
{
    /// <summary>
    /// The number of messages at the start: more than fill the screen, but few enough for the frame in which the window opens.
    /// </summary>
    const int InitialCount = 14;

    /// <summary>Messages added per frame while the player scrolls up: nobody scrolls faster.</summary>
    const int AddedPerFrame = 4;

    /// <summary>The distance from the first message at which more are loaded.</summary>
    const float LoadDistance = 600;

    /// <summary>A player this close to the newest message is reading it.</summary>
    const float ReadingDistance = 90;

    /// <summary>The heights of the newest messages, from the last one upwards.</summary>
    readonly List<float> heights = [];

    /// <summary>The visible messages, from the last one upwards, with their lower edges.</summary>
    readonly List<(int Index, float Low, float Height)> seen = [];
    SceneObject? measuringRow;
    float width;
    int count;

    public float Spacing
    {
        get;
        set => Set(ref field, value);
    } = 9;

    /// <summary>The number of messages; the oldest comes first. Increasing it adds new ones at the end.</summary>
    public int Count
    {
        get => count;
        set
        {
            if (value == count)
                return;
            var follows = count == 0 || IsReadingNewest;
            if (value < count)
                heights.Clear();
            for (var i = count; i < value && heights.Count > 0; i++)
                heights.Insert(0, Measure(i));
            count = value;
            Object.Change();
            if (follows)
                View.Normalized = Vector2.Zero;
        }
    }

    bool IsReadingNewest => View.Range.Y - View.Offset.Y < ReadingDistance;

    /// <summary>Messages that arrived while the chat was hidden weren't laid out then.</summary>
    protected override void OnEnabled()
    {
        if (count > 0 && IsReadingNewest)
            View.Normalized = Vector2.Zero;
    }

    /// <summary>Shows another chat: measures and fills everything again, and scrolls to the newest message.</summary>
    public void Begin(int lines)
    {
        count = lines;
        width = 0;
        heights.Clear();
        Keep(0, 0);
        Object.Change();
        View.Normalized = Vector2.Zero;
    }

    public override float PreferredWidth => 0;

    public override float HeightFor(float room)
    {
        if (room != width)
            Resize(room);
        else if (heights.Count == 0)
            MeasureMore(InitialCount);
        return Height;
    }

    float Height => heights.Sum() + Math.Max(0, heights.Count - 1) * Spacing + Padding.Height;

    /// <summary>
    /// Measures the messages again. When the window changes its size, players keep their place: the lowest visible message stays where
    /// it is, however many lines the others take now.
    /// </summary>
    void Resize(float room)
    {
        var follows = IsReadingNewest;
        var lowest = seen.Count > 0 ? seen[0].Index : count - 1;
        var top = View.Offset.Y - LowerEdge(lowest);
        var measured = heights.Count;
        heights.Clear();
        width = room;
        MeasureMore(Math.Max(InitialCount, measured));
        top = follows ? Height - View.Object.Require<Box>().Area.Height : LowerEdge(lowest) + top;
        View.Offset = new(0, Math.Max(0, top));
    }

    float LowerEdge(int index) => Height - Padding.Bottom - heights.Take(count - 1 - index).Sum(height => height + Spacing);

    void MeasureMore(int lines)
    {
        for (var i = 0; i < lines && heights.Count < count; i++)
            heights.Add(Measure(count - 1 - heights.Count));
    }

    float Measure(int index)
    {
        measuringRow ??= Template.Make(Object);
        measuringRow.Active = false;
        Fill(measuringRow, index);
        var box = World.Interface.BoxOf(measuringRow);
        box.FitsHeight = true;
        return box.HeightFor(width - Padding.Width);
    }

    protected override void OnFrame()
    {
        if (heights.Count == count || width == 0 || View.Offset.Y > LoadDistance)
            return;
        var before = heights.Count;
        MeasureMore(AddedPerFrame);
        View.Follow(new(0, heights.Skip(before).Sum(height => height + Spacing)));
        Object.Change();
    }

    protected internal override void Arrange(Vector2 size)
    {
        var top = View.Offset.Y;
        var end = top + View.Object.Require<Box>().Area.Height;
        var low = size.Y - Padding.Bottom;
        seen.Clear();
        for (var i = 0; i < heights.Count; i++)
        {
            if (low - heights[i] < end && low > top)
                seen.Add((count - 1 - i, low, heights[i]));
            low -= heights[i] + Spacing;
        }
        if (seen.Count > 0)
            Keep(seen[^1].Index, seen[0].Index + 1);
        else
            Keep(0, 0);
        foreach (var (index, lower, height) in seen)
            World.Interface.BoxOf(RowAt(index)).Put(new(Padding.Left, size.Y - lower), new(size.X - Padding.Width, height));
        HideSpare();
    }
}
