using System.Collections.Concurrent;

namespace Foothold.Client;

/// <summary>For developers: shows the last lines of the log on top of everything.</summary>
public sealed class LogConsole : Component
{
    const int Lines = 14;

    /// <summary>The lines that aren't shown yet. Any thread may write to the log.</summary>
    readonly ConcurrentQueue<string> newLines = new();
    readonly Queue<string> shown = new();
    Label text = null!;

    protected override void OnCreated()
    {
        Object.OnCanvas(Screens.Quitting).Add<Layer>(layer => layer.Touchable = false);
        text = this.Text("", Theme.OnField(Theme.Tiny), wrap: Wrap.Words).At(126, 180, 900, 0);
        text.Markup = false;
        Log.Written += OnLogged;
    }

    protected override void OnDestroyed() => Log.Written -= OnLogged;

    void OnLogged(LogLevel level, string line) => newLines.Enqueue(line);

    protected override void OnFrame()
    {
        if (newLines.IsEmpty)
            return;
        while (newLines.TryDequeue(out var line))
            shown.Enqueue(line.Split('\n')[0]);
        while (shown.Count > Lines)
            shown.Dequeue();
        text.Text = string.Join('\n', shown);
    }
}
