namespace Foothold.Client;

/// <summary>
/// Moves the corners of a mesh as they were once recorded. Everything is in memory from the start; while nobody sees the mesh,
/// it rests.
/// </summary>
public sealed partial class PointCacheReader : Component
{
    /// <summary>So far from its place its corners may move.</summary>
    const float Reach = 5;

    /// <summary>A place in the game's content, without ".pc2".</summary>
    public string pointCacheFilePath = "";
    public PointCacheFile? pcFile;
    public bool fileParsed;
    public float fps = 24;
    public float timeMeasure;
    public MeshView? mesh;
    public Vector3[] vertices = [];

    /// <summary>The frame that comes next.</summary>
    public int curFrame;

    /// <summary>Its first point, among those of all frames.</summary>
    public int counter;

    public int startFrame;
    Camera? camera;
    double due;

    protected override void OnStarted()
    {
        mesh = Object.Need<MeshView>();
        camera = World.All<Camera>().FirstOrDefault();
        vertices = mesh.Corners;
        timeMeasure = 1 / fps;
        pcFile = PointCacheFile.Read(Path.Combine(Game.Content, $"{pointCacheFilePath}.pc2"));
        fileParsed = pcFile is not null && pcFile.numPoints == vertices.Length && pcFile.numSamples > 0;
        if (!fileParsed)
        {
            Log.Warning($"{pointCacheFilePath} doesn't fit the mesh of {Object.Path}, which keeps its shape");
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
