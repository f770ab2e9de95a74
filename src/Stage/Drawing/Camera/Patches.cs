using System.Runtime.InteropServices;

namespace Foothold.Stage;

/// <summary>
/// Which parts of the field's picture differ from the last one. The picture is cut into squares, and each keeps a sum of all
/// that was laid down on it, in this order.
/// </summary>
sealed class Patches
{
    const int Side = 32;
    ulong[] now = [];
    ulong[] last = [];
    int wide;
    int high;
    ulong moment;

    /// <summary>What has to be painted anew, after End.</summary>
    public List<SKRectI> Changed { get; } = [];

    public void Begin(Vector2 size, SKColor background)
    {
        wide = ((int)size.X + Side - 1) / Side;
        high = ((int)size.Y + Side - 1) / Side;
        if (now.Length != wide * high)
        {
            now = new ulong[wide * high];
            last = [];
        }
        now.AsSpan().Fill((uint)background);
        moment++;
    }

    /// <summary>Something whose looks are nobody's business but its own: perhaps it changes all the time.</summary>
    public void Add(SKRect place) => Add(place, moment);

    public void Add(SKRect place, ulong look)
    {
        // A smooth edge reaches one pixel farther
        int left = Cell(place.Left - 1, wide);
        int right = Cell(place.Right + 1, wide);
        int top = Cell(place.Top - 1, high);
        int bottom = Cell(place.Bottom + 1, high);
        for (var y = top; y <= bottom; y++)
            foreach (ref var sum in now.AsSpan(y * wide + left, right - left + 1))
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
        for (var y = 0; y < high; y++)
        for (var x = 0; x < wide; x++)
        {
            if (!Differs(y * wide + x))
                continue;
            var from = x;
            while (x + 1 < wide && Differs(y * wide + x + 1))
                x++;
            Put(new(from * Side, y * Side, (x + 1) * Side, (y + 1) * Side));
        }
        if (last.Length != now.Length)
            last = new ulong[now.Length];
        (now, last) = (last, now);
    }

    bool Differs(int cell) => last.Length != now.Length || now[cell] != last[cell];

    /// <summary>Grows the piece above, if it is as wide.</summary>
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
