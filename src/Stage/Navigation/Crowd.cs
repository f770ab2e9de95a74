namespace Foothold.Stage;

/// <summary>Walkers that follow their way downhill and keep apart. An old way is used until its turn to be found anew comes.</summary>
public sealed class Crowd(Terrain terrain)
{
    const float Room = 0.6f;
    readonly List<Walker> walkers = [];
    readonly List<Way> ways = [];
    readonly int[] first = new int[terrain.Size * terrain.Size];
    int turn;

    public sealed class Walker
    {
        public Vector2 At;
        public required Way Way;
        public float Speed = 2;
        public bool Arrived;
        internal int Next;
    }

    /// <summary>How many ways may be found anew in one step. The rest keep their old one for a few steps.</summary>
    public int WaysEachStep { get; set; } = 1;

    public void Add(Walker walker)
    {
        walkers.Add(walker);
        if (!ways.Contains(walker.Way)) ways.Add(walker.Way);
    }

    public void Step(float time)
    {
        for (int tried = 0, found = 0; tried < ways.Count && found < WaysEachStep; tried++)
        {
            var way = ways[turn++ % ways.Count];
            if (way.Seen == terrain.Changes) continue;
            way.Find();
            found++;
        }
        Array.Fill(first, -1);
        for (var i = 0; i < walkers.Count; i++)
        {
            var cell = CellOf(walkers[i].At);
            (walkers[i].Next, first[cell]) = (first[cell], i);
        }
        for (var i = 0; i < walkers.Count; i++) Move(i, time);
    }

    void Move(int index, float time)
    {
        var walker = walkers[index];
        var cell = CellOf(walker.At);
        walker.Arrived = walker.Way.From(cell) == 0;
        var step = walker.Arrived ? Vector2.Zero : Downhill(walker.Way, cell, walker.At);
        var target = walker.At + (step * walker.Speed + Apart(index, cell) * 3) * time;
        var limit = new Vector2(terrain.Size - 0.01f);
        target = Vector2.Clamp(target, Vector2.Zero, limit);
        if (terrain.Open(CellOf(target)) || !terrain.Open(cell)) walker.At = target;
        else if (terrain.Open(CellOf(new(target.X, walker.At.Y)))) walker.At.X = target.X;
        else if (terrain.Open(CellOf(new(walker.At.X, target.Y)))) walker.At.Y = target.Y;
    }

    Vector2 Downhill(Way way, int cell, Vector2 at)
    {
        int size = terrain.Size, x = cell % size, z = cell / size, best = cell;
        for (var j = Math.Max(0, z - 1); j <= Math.Min(size - 1, z + 1); j++)
            for (var i = Math.Max(0, x - 1); i <= Math.Min(size - 1, x + 1); i++)
            {
                var there = j * size + i;
                if (way.From(there) >= way.From(best)) continue;
                if (i != x && j != z && !(terrain.Open(z * size + i) && terrain.Open(j * size + x))) continue;
                best = there;
            }
        if (best == cell) return Vector2.Zero;
        return Vector2.Normalize(new Vector2(best % size + 0.5f, best / size + 0.5f) - at);
    }

    Vector2 Apart(int index, int cell)
    {
        var push = Vector2.Zero;
        int size = terrain.Size, x = cell % size, z = cell / size;
        for (var j = Math.Max(0, z - 1); j <= Math.Min(size - 1, z + 1); j++)
            for (var i = Math.Max(0, x - 1); i <= Math.Min(size - 1, x + 1); i++)
                for (var other = first[j * size + i]; other >= 0; other = walkers[other].Next)
                {
                    var away = walkers[index].At - walkers[other].At;
                    var distance = away.Length();
                    if (other == index || distance >= Room) continue;
                    push += distance > 0.001f ? away / distance * (Room - distance) : new Vector2(index % 2 - 0.5f, other % 2 - 0.5f) * Room;
                }
        return push;
    }

    int CellOf(Vector2 at) => (int)at.Y * terrain.Size + (int)at.X;
}
