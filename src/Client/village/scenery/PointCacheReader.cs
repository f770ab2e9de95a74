namespace Foothold.Client;

/// <summary>
/// Moves a mesh's vertices as recorded. Everything is loaded at the start; while the mesh is out of view, it pauses.
/// </summary>
public sealed partial class PointCacheReader : Component
{
    /// <summary>How far the vertices may move from the mesh's position.</summary>
    const float Reach = 5;

    /// <summary>A path in the game's content, without ".pc2".</summary>
    public string pointCacheFilePath = "";
    public PointCacheFile? pcFile;
    public bool fileParsed;
    public float fps = 24;
    public float timeMeasure;
    public MeshView? mesh;
    public Vector3[] vertices = [];

    /// <summary>The index of the next frame.</summary>
    public int curFrame;

    /// <summary>The index of the next frame's first point among those of all frames.</summary>
    public int counter;

    public int startFrame;
    Camera? camera;
    double due;

    protected override void OnStarted()
    {
        mesh = Object.Require<MeshView>();
        camera = World.All<Camera>().FirstOrDefault();
        vertices = mesh.Vertices;
        timeMeasure = 1 / fps;
        pcFile = PointCacheFile.Read(Path.Combine(Game.Content, $"{pointCacheFilePath}.pc2"));
        fileParsed = pcFile is not null && pcFile.numPoints == vertices.Length && pcFile.numSamples > 0;
        if (!fileParsed)
        {
            Log.Warning($"{pointCacheFilePath} doesn't match the mesh of {Object.Path}, so it won't be animated");
            return;
        }
        curFrame = startFrame % pcFile!.numSamples;
        counter = curFrame * vertices.Length;
    }

    protected override void OnFrame()
    {
        if (!fileParsed || camera?.Sees(Object.Position, Reach) != true)
            return;
        for (due += Clock.FrameTime; due >= timeMeasure; due -= timeMeasure)
            Step();
    }

    void Step()
    {
        for (var i = 0; i < vertices.Length; i++)
            vertices[i] = pcFile!.vertexCoords[counter++];
        if (++curFrame >= pcFile!.numSamples)
            counter = curFrame = 0;
    }
}
