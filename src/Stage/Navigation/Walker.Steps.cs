namespace Foothold.Stage;

/// <summary>
/// The walking itself. It only uses basic arithmetic and square roots, which give the same result on every machine.
/// </summary>
public sealed partial class Walker
{
    /// <summary>The number of steps between two searches for the next corner.</summary>
    const int SearchInterval = 12;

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

    /// <summary>The shortest distance to the destination so far.</summary>
    float leastRemaining;

    /// <summary>How far the walker turns aside to get around people who don't move, and to which side: -1 or 1.</summary>
    float detour;
    int side;

    /// <summary>The object's MoveCount after the walker's last step. If it has changed, something else has moved the object.</summary>
    int settledMoveCount = -1;

    /// <summary>The terrain's number of changes when the goal was found; -1 if there is no goal yet.</summary>
    int goalVersion = -1;
    int stepsUntilSearch;

    /// <summary>The number of steps without progress.</summary>
    int stuckSteps;
    int undisturbedSteps;

    /// <summary>How often the walker has come back to its destination after being pushed away.</summary>
    int returnCount;

    /// <summary>For how many more steps the walker slips through others.</summary>
    int slippingSteps;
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

    /// <summary>A different number for each walker, so that people who set out together don't all behave alike.</summary>
    internal int Number { get; set; }

    void GoTo(Vector3? place)
    {
        if (place == destination)
            return;
        if (place is { } known && !float.IsFinite(known.X + known.Z))
            throw new ArgumentException($"{Object} can't walk to {known}.");
        destination = place;
        goalVersion = -1;
        stepsUntilSearch = 0;
        HasArrived = false;
        leastRemaining = float.MaxValue;
        stuckSteps = 0;
        returnCount = 0;
        Remaining = place is { } to ? Terrain.Distance(Object.Position.X, Object.Position.Z, to.X, to.Z) : 0;
    }

    internal Crowd.Body BodyIn(Terrain terrain)
    {
        if (settledMoveCount != Object.MoveCount)
        {
            x = Object.Position.X + terrain.ShiftX;
            y = Object.Position.Y;
            z = Object.Position.Z + terrain.ShiftZ;
            settledMoveCount = Object.MoveCount;
            stepsUntilSearch = 0;
        }
        var stays = destination is null || IsStopped || HasArrived;
        if (stays)
            slippingSteps = 0;
        return new(x, z, speedX, speedZ, slippingSteps > 0 ? 0 : Radius, stays, false);
    }

    internal void Step(Terrain terrain, Pathfinder pathfinder, Crowd crowd, int index, float seconds)
    {
        var (wayX, wayZ, left) = Search(terrain, pathfinder);
        var others = crowd.Sense(index, wayX, wayZ);
        var aside = Math.Clamp(others.Aside, -1, 1) * 1.2f + side * detour;
        var speed = Pace(left, others) / MathF.Sqrt(1 + aside * aside);
        // Nobody starts, stops or turns instantly
        var (gainX, gainZ) = AtMost(
            8 * MathF.Max(Speed, 1) * seconds,
            (wayX + wayZ * aside) * speed - speedX,
            (wayZ - wayX * aside) * speed - speedZ
        );
        var wanted = (speedX + gainX) * wayX + (speedZ + gainZ) * wayZ;
        (speedX, speedZ) = crowd.Yield(speedX + gainX, speedZ + gainZ);
        // If the people in front make no progress either, the walker turns aside more and more to get around them
        var isHeld = left > QueueDistance && speedX * wayX + speedZ * wayZ < wanted / 2;
        HasRoom = others.HasRoom && (isHeld || !others.IsFollowed);
        if (isHeld && detour == 0)
            side = crowd.FreeSide(wayX, wayZ);
        detour = Math.Clamp(detour + (isHeld ? DetourStep : -DetourStep), 0, MaxDetour);
        var (pushX, pushZ) = AtMost(MaxPush, others.PushX * 0.2f, others.PushZ * 0.2f);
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
        settledMoveCount = Object.MoveCount;
    }

    /// <summary>The direction to the next corner, and the distance. All are zero for a walker without a destination.</summary>
    (float X, float Z, float Left) Search(Terrain terrain, Pathfinder pathfinder)
    {
        if (destination is not { } to || IsStopped)
            return default;
        if (--stepsUntilSearch < 0)
        {
            // People who set out together take turns with their later searches
            stepsUntilSearch = goalVersion < 0 ? Number % SearchInterval : SearchInterval;
            if (goalVersion != terrain.Changes)
                goal = pathfinder.FindGoal(x, z, to.X + terrain.ShiftX, to.Z + terrain.ShiftZ, Room);
            goalVersion = terrain.Changes;
            var wasLast = next.IsLast;
            next = pathfinder.NextCorner(x, z, goal, Room, Aside);
            if (next.IsLast != wasLast)
            {
                leastRemaining = float.MaxValue;
                stuckSteps = 0;
            }
        }
        var left = Terrain.Distance(x, z, next.X, next.Z);
        Remaining = left + next.Remaining;
        if (left < 0.3f && !next.IsLast)
            stepsUntilSearch = 0;
        // In a corner between buildings, a new path often ends exactly where the walker stands
        if (left == 0 && next.IsLast)
            HasArrived = true;
        // The walker is waiting for a path, or has left a building on the other side: then a different goal may be closer
        if (left == 0 && !next.IsLast)
            goalVersion = -1;
        return left == 0 ? default : ((next.X - x) / left, (next.Z - z) / left, left);
    }

    /// <summary>The walker's preferred speed. If others have taken its place, it waits nearby until they make room.</summary>
    float Pace(float left, in Crowd.Surroundings others)
    {
        if (left == 0)
            return 0;
        if (Remaining < leastRemaining - 0.1f)
        {
            leastRemaining = Remaining;
            stuckSteps = 0;
        }
        else if (!HasArrived)
            stuckSteps++;
        slippingSteps--;
        // With many people around, this is a queue rather than an alley
        if (stuckSteps > MaxStuckSteps * Math.Max(1, others.Count - 1))
        {
            slippingSteps = MaxStuckSteps;
            stuckSteps = 0;
        }
        // There is a way on: a building has fallen, so the walker can get closer
        if (!next.IsLast || left > QueueDistance)
            HasArrived = false;
        if (!next.IsLast)
            return Speed;
        var end = MathF.Max(StoppingDistance, ArrivalDistance);
        HasArrived |= left <= end || left < QueueDistance && stuckSteps > MaxPushingSteps;
        undisturbedSteps = others.IsFree ? undisturbedSteps + 1 : 0;
        // A walker that was pushed away comes back when nobody is near; two who want the same place gradually give up
        if (HasArrived && left > end + 0.2f && undisturbedSteps > MaxPushingSteps << returnCount)
        {
            HasArrived = false;
            leastRemaining = left;
            stuckSteps = 0;
            returnCount = Math.Min(returnCount + 1, 10);
        }
        return HasArrived ? 0 : MathF.Min(Speed, 0.2f + 4 * left);
    }

    static (float X, float Z) AtMost(float max, float x, float z)
    {
        var length = MathF.Sqrt(x * x + z * z);
        return length <= max ? (x, z) : (x * max / length, z * max / length);
    }
}
