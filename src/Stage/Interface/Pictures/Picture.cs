namespace Foothold.Stage;

/// <summary>A picture as it was made, before anybody knows how large it will be seen.</summary>
public abstract record Picture(SKSize Size)
{
    /// <summary>It points along the reading direction, and is mirrored with it.</summary>
    public bool Directs { get; init; }

    /// <summary>Any thread may call this.</summary>
    public abstract void Paint(SKCanvas canvas, SKRect place);
}
