namespace Foothold.Stage;

/// <summary>How it walks. Only plain arithmetic and square roots, which give the same result on every machine.</summary>
public sealed partial class Walker
{
    /// <summary>Steps between two looks for the next corner.</summary>
    const int LookEvery = 12;

    /// <summary>Nearer to its destination than this it has arrived.</summary>
    const float Close = 0.05f;

    /// <summary>So near to its destination others may be in its way because they want to go there, too.</summary>
    const float Queue = 4;

    /// <summary>For so many steps it pushes through them there.</summary>
    const int Patience = 25;

    /// <summary>
    /// Steps without getting on, after which it slips through the others for a while: two tanks meet in an alley, and one has to pass.
    /// </summary>
    const int Stuck = 150;

    /// <summary>How far others can push it in one step. A wall must be able to hold more than that, and its own speed.</summary>
    const float Shove = 0.06f;

    /// <summary>How far it turns aside at most behind others who don't get on.</summary>
    const float Widest = 2;

    /// <summary>How much farther it does so in each step.</summary>
    const float Turn = 0.03f;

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
    Guide.Goal goal;
    Guide.Corner next;

    /// <summary>What it needs on each side to pass a wall. The gap between two houses is open to everybody.</summary>
    float Room => Math.Clamp(Radius, 0.1f, 0.4f);

    /// <summary>How far beside a corner it likes to pass, where there is room: each has his own way, and what is wide swings out.</summary>
    float Aside => (Number * 37 & 63) / 64f + Radius - Room;

    /// <summary>Tells it from the others: who sets out together doesn't do everything alike.</summary>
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

    internal Crowd.Body Stand()
    {
        if (moves != Object.Moves)
        {
            x = Object.Position.X + Terrain.ShiftX;
            y = Object.Position.Y;
            z = Object.Position.Z + Terrain.ShiftZ;
            moves = Object.Moves;
            looksIn = 0;
        }
        var stays = destination is null || IsStopped || isThere;
        if (stays)
            slips = 0;
        return new(x, z, speedX, speedZ, slips > 0 ? 0 : Radius, stays, false);
    }

    internal void Step(Guide guide, Crowd crowd, int index, float seconds)
    {
        var (wayX, wayZ, left) = Look(guide);
        var touch = crowd.Feel(index, wayX, wayZ);
        var aside = Math.Clamp(touch.Aside, -1, 1) * 1.2f + side * detour;
        var speed = Pace(left, touch) / MathF.Sqrt(1 + aside * aside);
        // Nobody starts, stops or turns at once
        var (gainX, gainZ) = AtMost(
            8 * MathF.Max(Speed, 1) * seconds,
            (wayX + wayZ * aside) * speed - speedX,
            (wayZ - wayX * aside) * speed - speedZ
        );
        var wanted = (speedX + gainX) * wayX + (speedZ + gainZ) * wayZ;
        (speedX, speedZ) = crowd.Yield(speedX + gainX, speedZ + gainZ);
        // Behind others who don't get on either it tries to get round them, the longer the more
        var isHeld = left > Queue && speedX * wayX + speedZ * wayZ < wanted / 2;
        HasRoom = touch.HasRoom && (isHeld || !touch.IsFollowed);
        if (isHeld && detour == 0)
            side = crowd.FreeSide(wayX, wayZ);
        detour = Math.Clamp(detour + (isHeld ? Turn : -Turn), 0, Widest);
        var (pushX, pushZ) = AtMost(Shove, touch.PushX * 0.2f, touch.PushZ * 0.2f);
        float toX = x + speedX * seconds + pushX;
        float toZ = z + speedZ * seconds + pushZ;
        float freeX = toX;
        float freeZ = toZ;
        guide.Terrain.KeepOff(ref freeX, ref freeZ, Room);
        var (backX, backZ) = AtMost(2 * Shove, freeX - toX, freeZ - toZ);
        (toX, toZ) = (toX + backX, toZ + backZ);
        if (toX == x && toZ == z)
            return;
        (x, z) = (toX, toZ);
        Object.Position = new(x - Terrain.ShiftX, y, z - Terrain.ShiftZ);
        moves = Object.Moves;
    }

    /// <summary>The direction to the next corner, and how far it is. Nowhere, if it doesn't want to go.</summary>
    (float X, float Z, float Left) Look(Guide guide)
    {
        if (destination is not { } to || IsStopped)
            return default;
        if (--looksIn < 0)
        {
            // Those who set out together take turns from then on
            looksIn = aimedAt < 0 ? Number % LookEvery : LookEvery;
            if (aimedAt != guide.Terrain.Changes)
                goal = guide.Aim(x, z, to.X + Terrain.ShiftX, to.Z + Terrain.ShiftZ, Room);
            aimedAt = guide.Terrain.Changes;
            var wasLast = next.IsLast;
            next = guide.Look(x, z, goal, Room, Aside);
            if (next.IsLast != wasLast)
            {
                nearest = float.MaxValue;
                tries = 0;
            }
        }
        var left = Terrain.Distance(x, z, next.X, next.Z);
        Remaining = left + next.Behind;
        if (left < 0.3f && !next.IsLast)
            looksIn = 0;
        // It waits for a way, or has left a house on the other side: then another goal may be nearer
        if (left == 0 && !next.IsLast)
            aimedAt = -1;
        return left == 0 ? default : ((next.X - x) / left, (next.Z - z) / left, left);
    }

    /// <summary>How fast it wants to go. Where others have taken the place, it stands near them until they make room.</summary>
    float Pace(float left, in Crowd.Touch touch)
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
        // Among many it is a queue, and no alley
        if (tries > Stuck * Math.Max(1, touch.Count - 1))
        {
            slips = Stuck;
            tries = 0;
        }
        // A house has fallen, and it can get nearer
        if (!next.IsLast || left > Queue)
            isThere = false;
        if (!next.IsLast)
            return Speed;
        var end = MathF.Max(StoppingDistance, Close);
        isThere |= left <= end || left < Queue && tries > Patience;
        calm = touch.IsFree ? calm + 1 : 0;
        // Pushed away, it comes back when it is left in peace; two who want the same place give in by and by
        if (isThere && left > end + 0.2f && calm > Patience << returns)
        {
            isThere = false;
            nearest = left;
            tries = 0;
            returns = Math.Min(returns + 1, 10);
        }
        return isThere ? 0 : MathF.Min(Speed, 0.2f + 4 * left);
    }

    static (float X, float Z) AtMost(float most, float x, float z)
    {
        var length = MathF.Sqrt(x * x + z * z);
        return length <= most ? (x, z) : (x * most / length, z * most / length);
    }
}
