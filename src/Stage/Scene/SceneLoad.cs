namespace Foothold.Stage;

/// <summary>A scene being loaded. It waits at 0.9 until MayShow allows it to replace the old one.</summary>
public sealed class SceneLoad(Action show) : IWaitable, IProgress<float>
{
    const float PreparationPart = 0.9f;

    float prepared;

    internal Task Ready = Task.CompletedTask;

    public bool MayShow { get; set; } = true;
    public bool IsDone { get; private set; }
    public float Progress => IsDone ? 1 : PreparationPart * (IsReady ? 1 : Volatile.Read(ref prepared));

    public event Action? Done;

    /// <summary>Whether the scene is prepared, and can replace the old one.</summary>
    public bool IsReady => Ready.IsCompleted;

    void IProgress<float>.Report(float part) => Volatile.Write(ref prepared, Math.Clamp(part, 0, 1));

    internal void Finish()
    {
        if (Ready.Exception is { } failure)
            Log.Error("A scene could only be partly prepared", failure.InnerException);
        show();
        IsDone = true;
        Done?.Invoke();
    }
}
