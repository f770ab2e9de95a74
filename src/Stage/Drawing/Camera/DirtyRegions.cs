using System.Runtime.InteropServices;

namespace Foothold.Stage;

/// <summary>
/// Finds the parts of the field's picture that differ from the last one. The picture is divided into squares, each with a
/// checksum of everything drawn there, in order.
/// </summary>
sealed class DirtyRegions
{
    const int Side = 32;
    ulong[] now = [];
    ulong[] last = [];
    int width;
    int height;
    ulong frameNumber;

    /// <summary>The areas to be repainted, valid after End.</summary>
    public List<SKRectI> Changed { get; } = [];

    public void Begin(Vector2 size, SKColor background)
    {
        width = ((int)size.X + Side - 1) / Side;
        height = ((int)size.Y + Side - 1) / Side;
        if (now.Length != width * height)
        {
            now = new ulong[width * height];
            last = [];
        }
        now.AsSpan().Fill((uint)background);
        frameNumber++;
    }

    /// <summary>Adds something whose look isn't known. It counts as changed in every frame.</summary>
    public void Add(SKRect area) => Add(area, frameNumber);

    public void Add(SKRect area, ulong look)
    {
        // Anti-aliased edges extend one pixel farther
        int left = Cell(area.Left - 1, width);
        int right = Cell(area.Right + 1, width);
        int top = Cell(area.Top - 1, height);
        int bottom = Cell(area.Bottom + 1, height);
        for (var y = top; y <= bottom; y++)
            foreach (ref var sum in now.AsSpan(y * width + left, right - left + 1))
                sum = Mix(sum, look);
    }

    public static ulong Mix(ulong sum, ulong next)
    {
        sum = (sum ^ next) * 0x9e3779b97f4a7c15;
        return sum ^ sum >> 32;
    }

    public static ulong Mix<T>(ulong sum, T next)
        where T : unmanaged
    {
        foreach (var part in MemoryMarshal.Cast<T, uint>(new ReadOnlySpan<T>(in next)))
            sum = Mix(sum, (ulong)part);
        return sum;
    }

    public void End()
    {
        Changed.Clear();
        for (var y = 0; y < height; y++)
        for (var x = 0; x < width; x++)
        {
            if (!Differs(y * width + x))
                continue;
            var from = x;
            while (x + 1 < width && Differs(y * width + x + 1))
                x++;
            Put(new(from * Side, y * Side, (x + 1) * Side, (y + 1) * Side));
        }
        if (last.Length != now.Length)
            last = new ulong[now.Length];
        (now, last) = (last, now);
    }

    bool Differs(int cell) => last.Length != now.Length || now[cell] != last[cell];

    /// <summary>Adds a changed piece, or extends the one above if it has the same width.</summary>
    void Put(SKRectI piece)
    {
        foreach (ref var other in CollectionsMarshal.AsSpan(Changed))
            if (other.Bottom == piece.Top && other.Left == piece.Left && other.Right == piece.Right)
            {
                other.Bottom = piece.Bottom;
                return;
            }
        Changed.Add(piece);
    }

    static int Cell(float at, int count) => (int)Math.Clamp(at / Side, 0, count - 1);
}
