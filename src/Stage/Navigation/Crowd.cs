namespace Foothold.Stage;

/// <summary>
/// Everybody standing or walking, as of the start of a step, and how they affect each other: people who touch are pushed
/// apart, and those on a collision course turn aside in time.
/// </summary>
sealed class Crowd(Terrain terrain)
{
    /// <summary>How far ahead people look, in cells.</summary>
    const int LookaheadCells = 2;

    /// <summary>At this distance, a walker slows down behind another.</summary>
    const float Gap = 0.4f;

    /// <summary>How fast walkers close the gap: this many times the remaining distance, per second.</summary>
    const float ClosingRate = 5;

    /// <summary>At this fraction of their combined radius, two people stand close enough.</summary>
    const float MinSpacing = 0.95f;

    /// <summary>People walking past somebody who is standing turn their shoulders, and need this much less room.</summary>
    const float PassingRoom = 0.32f;

    /// <summary>The fraction of their room that they need to stop beside somebody.</summary>
    const float StoppingRoom = 0.85f;

    readonly int[] first = Enumerable.Repeat(-1, terrain.Cells).ToArray();
    Body[] bodies = new Body[256];
    int count;

    /// <summary>The people close to the one examined last.</summary>
    Contact[] contacts = new Contact[16];
    int contactCount;

    /// <param name="Radius">0 if others can walk through it.</param>
    /// <param name="Stays">Whether it has reached its destination.</param>
    /// <param name="IsFirm">Whether it can't be pushed.</param>
    public record struct Body(float X, float Z, float SpeedX, float SpeedZ, float Radius, bool Stays, bool IsFirm)
    {
        internal int Cell;
        internal int Next;
        internal readonly bool Stands => SpeedX == 0 && SpeedZ == 0;
    }

    public void Clear()
    {
        for (var i = 0; i < count; i++)
            first[bodies[i].Cell] = -1;
        count = 0;
    }

    public void Add(in Body body)
    {
        if (count == bodies.Length)
            Array.Resize(ref bodies, 2 * count);
        ref var added = ref bodies[count];
        added = body;
        added.Cell = terrain.CellAt(body.X, body.Z);
        added.Next = first[added.Cell];
        first[added.Cell] = count++;
    }

    /// <summary>How the others affect one person.</summary>
    /// <param name="PushX">How hard they push, and in which direction.</param>
    /// <param name="Aside">How far to turn to avoid them: positive is right, negative left.</param>
    /// <param name="IsBlocked">Whether somebody is right in front.</param>
    /// <param name="HasRoom">Whether there is room to stop here.</param>
    /// <param name="IsFollowed">Whether somebody who wants to move on is right behind.</param>
    /// <param name="Count">How many are close, on all sides.</param>
    public readonly record struct Surroundings(
        float PushX,
        float PushZ,
        float Aside,
        bool IsBlocked,
        bool HasRoom,
        bool IsFollowed,
        int Count
    )
    {
        public bool IsFree => !IsBlocked && PushX == 0 && PushZ == 0;
    }

    /// <param name="X">The direction to the other.</param>
    /// <param name="Speed">The maximum speed in that direction.</param>
    record struct Contact(float X, float Z, float Speed);

    /// <param name="wayX">The direction in which the person wants to go.</param>
    public Surroundings Sense(int index, float wayX, float wayZ)
    {
        contactCount = 0;
        ref readonly var one = ref bodies[index];
        float pushX = 0;
        float pushZ = 0;
        float aside = 0;
        var isBlocked = false;
        var hasRoom = true;
        var isFollowed = false;
        var stride = terrain.Stride;
        var (row, column) = Math.DivRem(one.Cell, stride);
        for (var z = Math.Max(0, row - LookaheadCells); z <= Math.Min(stride - 1, row + LookaheadCells); z++)
        for (var x = Math.Max(0, column - LookaheadCells); x <= Math.Min(stride - 1, column + LookaheadCells); x++)
        for (var next = first[z * stride + x]; next >= 0; next = bodies[next].Next)
        {
            ref readonly var other = ref bodies[next];
            if (next == index || one.Radius == 0 || other.Radius == 0)
                continue;
            float toX = other.X - one.X;
            float toZ = other.Z - one.Z;
            float room = one.Radius + other.Radius;
            var distance = MathF.Sqrt(toX * toX + toZ * toZ);
            if (one.Stays != other.Stays)
            {
                hasRoom &= distance > room * StoppingRoom;
                room -= MathF.Min(PassingRoom, room / 2);
            }
            if (distance < room)
            {
                if (distance < 0.001f)
                    (toX, toZ, distance) = SmallOffset(index);
                var press = (room - distance) / distance * Share(one, other);
                pushX -= toX * press;
                pushZ -= toZ * press;
            }
            isFollowed |= !other.Stays && distance < room + Gap && toX * wayX + toZ * wayZ < -distance / 2;
            isBlocked |= distance < room + 0.2f && toX * wayX + toZ * wayZ > distance / 2;
            aside += Avoid(one, other, toX, toZ, room);
            if (distance < room + Gap)
                AddContact(other, toX / distance, toZ / distance, distance - room * MinSpacing);
        }
        return new(pushX, pushZ, aside, isBlocked, hasRoom, isFollowed, contactCount);
    }

    void AddContact(in Body other, float x, float z, float gap)
    {
        if (contactCount == contacts.Length)
            Array.Resize(ref contacts, 2 * contactCount);
        contacts[contactCount++] = new(x, z, MathF.Max(0, other.SpeedX * x + other.SpeedZ * z) + MathF.Max(0, gap) * ClosingRate);
    }

    /// <summary>
    /// Nobody walks into the people around them: they wait behind them, or slide along them. If everybody kept pushing, each
    /// row would push harder than the one before it, and all of them would end up in one heap.
    /// </summary>
    public (float X, float Z) Yield(float speedX, float speedZ)
    {
        // Turning away from one may mean turning towards another
        for (var round = 0; round < 2; round++)
        for (var i = 0; i < contactCount; i++)
        {
            ref readonly var contact = ref contacts[i];
            var excess = speedX * contact.X + speedZ * contact.Z - contact.Speed;
            if (excess <= 0)
                continue;
            speedX -= contact.X * excess;
            speedZ -= contact.Z * excess;
        }
        return (speedX, speedZ);
    }

    /// <summary>The side with fewer people on it: 1 is right, -1 left.</summary>
    public int FreeSide(float wayX, float wayZ)
    {
        float right = 0;
        for (var i = 0; i < contactCount; i++)
            right += contacts[i].X * wayZ - contacts[i].Z * wayX;
        return right > 0 ? -1 : 1;
    }

    /// <summary>
    /// The fraction of the overlap by which the first of two people gives way. People who are standing move little.
    /// </summary>
    static float Share(in Body one, in Body other) =>
        other.IsFirm ? 1
        : one.Stands == other.Stands ? 0.5f
        : one.Stands ? 0.2f
        : 0.8f;

    /// <summary>How far to turn aside, based on where the two will be closest to each other.</summary>
    static float Avoid(in Body one, in Body other, float toX, float toZ, float room)
    {
        const float Foresight = 1.2f;
        float speedX = one.SpeedX - other.SpeedX;
        float speedZ = one.SpeedZ - other.SpeedZ;
        var closing = toX * speedX + toZ * speedZ;
        var speed = speedX * speedX + speedZ * speedZ;
        if (closing <= 0 || closing >= Foresight * speed)
            return 0;
        var time = closing / speed;
        float missX = toX - speedX * time;
        float missZ = toZ - speedZ * time;
        var miss = MathF.Sqrt(missX * missX + missZ * missZ);
        if (miss >= room)
            return 0;
        // People on a head-on course pass each other on the right
        var isOnRight = one.SpeedX * missZ - one.SpeedZ * missX < -0.05f * room;
        return (1 - time / Foresight) * (1 - miss / room) * (isOnRight ? -1 : 1);
    }

    /// <summary>Two people in exactly the same place are separated in directions that differ from pair to pair.</summary>
    static (float X, float Z, float Distance) SmallOffset(int index)
    {
        var slope = (index * 37 & 63) / 32f - 1;
        var length = MathF.Sqrt(1 + slope * slope);
        var side = (index & 1) == 0 ? 0.001f : -0.001f;
        return (side / length, side * slope / length, 0.001f);
    }
}
