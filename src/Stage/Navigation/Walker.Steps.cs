namespace Foothold.Stage;

/// <summary>
/// The walking itself. It only uses basic arithmetic and square roots, which give the same result on every machine.
/// </summary>
public sealed partial class Walker
{
    /// <summary>The number of steps between two searches for the next corner.</summary>
    const int LookEvery = 12;

    /// <summary>Within this distance of its destination, a walker has arrived.</summary>
    const float ArrivalDistance = 0.05f;

    /// <summary>Within this distance of its destination, people in its way may be going there as well.</summary>
    const float QueueDistance = 4;

    /// <summary>For how many steps a walker this close tries to push through them.</summary>
    const int MaxPushingSteps = 25;

    /// <summary>
    /// After this many steps without progress, a walker slips through others for a while: if two tanks meet in an alley, one has to
    /// pass.
    /// </summary>
    const int MaxStuckSteps = 150;

    /// <summary>
    /// How far others can push a walker in one step. Walls must be thick enough to stop that plus the walker's own speed.
    /// </summary>
    const float MaxPush = 0.06f;

    /// <summary>How far the walker may turn aside when people in front of it don't move.</summary>
    const float MaxDetour = 2;

    /// <summary>How much that angle increases with each step.</summary>
    const float DetourStep = 0.03f;

    float x;
    float y;
    float z;
    float speedX;
    float speedZ;
    float nearest;
    float detour;
    int moves = -1;
    int aimedAt = -1;
    int looksIn;
    int tries;
    int calm;
    int returns;
    int slips;
    int side;
    bool isThere;
    Pathfinder.Goal goal;
    Pathfinder.Corner next;

    /// <summary>
    /// The distance that a walker keeps from a wall on each side. Everybody fits through the gap between two buildings.
    /// </summary>
    float Room => Math.Clamp(Radius, 0.1f, 0.4f);

    /// <summary>
    /// The walker's preferred distance from corners, if there is room: everybody has their own path, and wide vehicles swing
    /// out.
    /// </summary>
    float Aside => (Number * 37 & 63) / 64f + Radius - Room;

    /// <summary>Makes it different from the others, so that people who set out together don't all behave alike.</summary>
    internal int Number { get; set; }

    void GoTo(Vector3? place)
    {
        if (place == destination)
            return;
        if (place is { } known && !float.IsFinite(known.X + known.Z))
            throw new ArgumentException($"{Object} can't walk to {known}.");
        destination = place;
        aimedAt = -1;
        looksIn = 0;
        isThere = false;
        nearest = float.MaxValue;
        tries = 0;
        returns = 0;
        Remaining = place is { } to ? Terrain.Distance(Object.Position.X, Object.Position.Z, to.X, to.Z) : 0;
    }

    internal Crowd.Body Stand(Terrain terrain)
    {
        if (moves != Object.MoveCount)
        {
            x = Object.Position.X + terrain.ShiftX;
            y = Object.Position.Y;
            z = Object.Position.Z + terrain.ShiftZ;
            moves = Object.MoveCount;
            looksIn = 0;
        }
        var stays = destination is null || IsStopped || isThere;
        if (stays)
            slips = 0;
        return new(x, z, speedX, speedZ, slips > 0 ? 0 : Radius, stays, false);
    }

    internal void Step(Terrain terrain, Pathfinder pathfinder, Crowd crowd, int index, float seconds)
    {
        var (wayX, wayZ, left) = Look(terrain, pathfinder);
        var touch = crowd.Sense(index, wayX, wayZ);
        var aside = Math.Clamp(touch.Aside, -1, 1) * 1.2f + side * detour;
        var speed = Pace(left, touch) / MathF.Sqrt(1 + aside * aside);
        // Nobody starts, stops or turns instantly
        var (gainX, gainZ) = AtMost(
            8 * MathF.Max(Speed, 1) * seconds,
            (wayX + wayZ * aside) * speed - speedX,
            (wayZ - wayX * aside) * speed - speedZ
        );
        var wanted = (speedX + gainX) * wayX + (speedZ + gainZ) * wayZ;
        (speedX, speedZ) = crowd.Yield(speedX + gainX, speedZ + gainZ);
        // If the people in front of it make no progress either, it tries to get around them, by more and more
        var isHeld = left > QueueDistance && speedX * wayX + speedZ * wayZ < wanted / 2;
        HasRoom = touch.HasRoom && (isHeld || !touch.IsFollowed);
        if (isHeld && detour == 0)
            side = crowd.FreeSide(wayX, wayZ);
        detour = Math.Clamp(detour + (isHeld ? DetourStep : -DetourStep), 0, MaxDetour);
        var (pushX, pushZ) = AtMost(MaxPush, touch.PushX * 0.2f, touch.PushZ * 0.2f);
        float toX = x + speedX * seconds + pushX;
        float toZ = z + speedZ * seconds + pushZ;
        float freeX = toX;
        float freeZ = toZ;
        terrain.KeepOff(ref freeX, ref freeZ, Room);
        var (backX, backZ) = AtMost(2 * MaxPush, freeX - toX, freeZ - toZ);
        (toX, toZ) = (toX + backX, toZ + backZ);
        if (toX == x && toZ == z)
            return;
        (x, z) = (toX, toZ);
        Object.Position = new(x - terrain.ShiftX, y, z - terrain.ShiftZ);
        moves = Object.MoveCount;
    }

    /// <summary>The direction to the next corner, and the distance. Zero if it doesn't want to go anywhere.</summary>
    (float X, float Z, float Left) Look(Terrain terrain, Pathfinder pathfinder)
    {
        if (destination is not { } to || IsStopped)
            return default;
        if (--looksIn < 0)
        {
            // After that, people who set out together take turns
            looksIn = aimedAt < 0 ? Number % LookEvery : LookEvery;
            if (aimedAt != terrain.Changes)
                goal = pathfinder.FindGoal(x, z, to.X + terrain.ShiftX, to.Z + terrain.ShiftZ, Room);
            aimedAt = terrain.Changes;
            var wasLast = next.IsLast;
            next = pathfinder.NextCorner(x, z, goal, Room, Aside);
            if (next.IsLast != wasLast)
            {
                nearest = float.MaxValue;
                tries = 0;
            }
        }
        var left = Terrain.Distance(x, z, next.X, next.Z);
        Remaining = left + next.Remaining;
        if (left < 0.3f && !next.IsLast)
            looksIn = 0;
        // It is waiting for a path, or has left a building on the other side: then a different goal may be closer
        if (left == 0 && !next.IsLast)
            aimedAt = -1;
        return left == 0 ? default : ((next.X - x) / left, (next.Z - z) / left, left);
    }

    /// <summary>The walker's preferred speed. If others have taken its place, it waits nearby until they make room.</summary>
    float Pace(float left, in Crowd.Surroundings touch)
    {
        if (left == 0)
            return 0;
        if (Remaining < nearest - 0.1f)
        {
            nearest = Remaining;
            tries = 0;
        }
        else if (!isThere)
            tries++;
        slips--;
        // With many people around, this is a queue rather than an alley
        if (tries > MaxStuckSteps * Math.Max(1, touch.Count - 1))
        {
            slips = MaxStuckSteps;
            tries = 0;
        }
        // A building has fallen, so it can get closer
        if (!next.IsLast || left > QueueDistance)
            isThere = false;
        if (!next.IsLast)
            return Speed;
        var end = MathF.Max(StoppingDistance, ArrivalDistance);
        isThere |= left <= end || left < QueueDistance && tries > MaxPushingSteps;
        calm = touch.IsFree ? calm + 1 : 0;
        // If pushed away, it comes back when it is left in peace; two who want the same place gradually give up
        if (isThere && left > end + 0.2f && calm > MaxPushingSteps << returns)
        {
            isThere = false;
            nearest = left;
            tries = 0;
            returns = Math.Min(returns + 1, 10);
        }
        return isThere ? 0 : MathF.Min(Speed, 0.2f + 4 * left);
    }

    static (float X, float Z) AtMost(float max, float x, float z)
    {
        var length = MathF.Sqrt(x * x + z * z);
        return length <= max ? (x, z) : (x * max / length, z * max / length);
    }
}
