namespace Foothold.Stage;

/// <summary>A window: a steel case with its name on a plate, a page for everything to read, and a key to close it.</summary>
public sealed class Case : Component
{
    /// <summary>A question with at most two answers, one thing in detail, and lists or tabs.</summary>
    public static readonly Vector2 Small = new(840, 480), Medium = new(1260, 888), Full = new(1824, 1008);

    /// <summary>The player wants it closed. Whoever opened it decides what that means.</summary>
    public event Action? Closing;

    public Label Title { get; internal set; } = null!;
    public Box Page { get; internal set; } = null!;

    /// <summary>The strip above the page, for tabs.</summary>
    public Box Strip { get; internal set; } = null!;
    public Button? CloseKey { get; internal set; }

    public void Close() => Closing?.Invoke();
}
