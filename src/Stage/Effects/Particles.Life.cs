using System.Buffers;

namespace Foothold.Stage;

/// <summary>How particles appear, move and disappear.</summary>
public sealed partial class Particles
{
    struct Particle
    {
        public Vector3 At;
        public Vector3 Speed;
        public float Age;
        public float Life;
        public float Size;
        public bool Mirrored;
    }

    Particle[] all = [];
    int count;
    float dueParticles;
    float playedSeconds;
    Vector3 lastPosition;

    /// <summary>The number of new particles per second.</summary>
    public float Rate { get; set; }

    /// <summary>The number of new particles per unit that the object moves, for wakes and trails.</summary>
    public float RatePerUnit { get; set; }

    /// <summary>The number of particles that appear at once at the start, and again on each loop.</summary>
    public int Burst { get; set; }

    /// <summary>For how many seconds new particles appear.</summary>
    public float Seconds { get; set; } = 1;

    /// <summary>Whether the effect starts again after that time.</summary>
    public bool Loops { get; set; }

    /// <summary>The maximum number of particles at a time.</summary>
    public int MaxCount { get; set; } = 1000;

    /// <summary>Whether new particles appear. Existing ones continue in any case.</summary>
    public bool Emits { get; set; } = true;

    /// <summary>Whether the effect plays whenever it becomes active.</summary>
    public bool PlaysByItself { get; set; } = true;

    /// <summary>The speed relative to game time. 1 / Clock.Scale gives real time, even while game time is stopped.</summary>
    public float Pace { get; set; } = 1;

    internal int Count => count;
    public bool IsPlaying { get; private set; }

    /// <summary>Whether more particles will appear, or some are still visible.</summary>
    public bool IsAlive => IsPlaying || count > 0;

    /// <summary>The maximum lifetime of a particle. After Seconds plus this, everything is over.</summary>
    public float LongestLife => Life.To;

    /// <summary>Starts, or continues if it is already playing.</summary>
    public void Play()
    {
        if (IsPlaying)
            return;
        IsPlaying = true;
        playedSeconds = 0;
        dueParticles = 0;
        lastPosition = Object.Position;
        if (Emits)
            Emit(Burst, lastPosition);
    }

    /// <summary>Stops creating particles. Existing ones live to their end.</summary>
    public void Stop() => IsPlaying = false;

    public void Clear()
    {
        IsPlaying = false;
        count = 0;
        GiveBack();
    }

    public void Restart()
    {
        Clear();
        Play();
    }

    public void Emit(int more) => Emit(more, Object.Position);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlaysByItself)
            Play();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Clear();
    }

    protected override void OnFrame()
    {
        var clock = World.Clock;
        var passed = float.IsFinite(Pace) ? clock.FrameTime * Pace : clock.RealFrameTime;
        if (passed <= 0 || !IsAlive)
            return;
        Move(passed);
        if (IsPlaying)
            Emit(passed);
        if (count == 0)
            GiveBack();
    }

    void Move(float passed)
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            ref var one = ref all[i];
            one.Age += passed;
            if (one.Age >= one.Life)
                continue;
            one.At += one.Speed * passed;
            all[kept++] = one;
        }
        count = kept;
    }

    void Emit(float passed)
    {
        var now = Object.Position;
        if (Emits)
        {
            dueParticles +=
                Rate * (Loops ? passed : MathF.Min(passed, Seconds - playedSeconds)) + RatePerUnit * Vector3.Distance(lastPosition, now);
            // Almost a whole particle counts as one; otherwise rounding errors would swallow the last of a series
            var many = (int)(dueParticles + 0.001f);
            dueParticles -= many;
            // Spread along the distance covered in this frame; otherwise fast objects would leave clumps behind
            for (var i = 1; i <= many; i++)
                Emit(1, Vector3.Lerp(lastPosition, now, (float)i / many));
        }
        lastPosition = now;
        playedSeconds += passed;
        if (playedSeconds < Seconds)
            return;
        playedSeconds %= Seconds;
        if (!Loops)
            IsPlaying = false;
        else if (Emits)
            Emit(Burst, now);
    }

    void Emit(int more, Vector3 from)
    {
        more = Math.Min(more, MaxCount - count);
        if (more <= 0)
            return;
        Reserve(count + more);
        var dice = World.CosmeticDice;
        var turned = Object.Rotation * Angles.Towards(Direction);
        for (; more > 0; more--)
        {
            var aside = dice.InCircle();
            var place = dice.InCircle() * Radius;
            var direction = Vector3.Transform(Vector3.Normalize(new(aside * MathF.Tan(Math.Min(Spread, 89) * MathF.PI / 180), 1)), turned);
            all[count++] = new()
            {
                At = new Vector3(place.X, 0, place.Y) + (Follows ? Vector3.Zero : from),
                Speed = direction * Speed.Draw(dice),
                Life = MathF.Max(0.001f, Life.Draw(dice)),
                Size = Size.Draw(dice),
                Mirrored = Varies && dice.Next() < 0.5f,
            };
        }
    }

    /// <summary>The memory is shared by all particle systems: most are inactive most of the time.</summary>
    void Reserve(int needed)
    {
        if (needed <= all.Length)
            return;
        var larger = ArrayPool<Particle>.Shared.Rent(needed);
        all.AsSpan(0, count).CopyTo(larger);
        GiveBack();
        all = larger;
    }

    void GiveBack()
    {
        if (all.Length > 0)
            ArrayPool<Particle>.Shared.Return(all);
        all = [];
    }
}
