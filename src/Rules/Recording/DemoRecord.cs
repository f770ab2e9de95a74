using System.Numerics;

namespace Foothold.Rules;

/// <summary>One moment of a recorded battle. A battle has tens of thousands, so it is a value and leaves nothing to clean up.</summary>
public struct DemoRecord()
{
    public RecordType recordType;

    /// <summary>The template of what comes into being.</summary>
    public string? prefabId;

    /// <summary>Whom it happens to.</summary>
    public int recordId;

    /// <summary>Seconds since the battle began. AddRecord sets it.</summary>
    public float recordTime;
    public Vector3 objectPosition;
    public Vector3 targetPosition;

    /// <summary>A unit's state, a mine's kind, or 0 when a repair begins and 1 when it ends.</summary>
    public int state;

    /// <summary>What is left, from 0 to 1.</summary>
    public float health;

    /// <summary>More that only some kinds have, with | in between.</summary>
    public string? extraData;
    public string resData = "";

    /// <summary>A sixteenth of a turn.</summary>
    public int subDir;

    /// <summary>Which of a vehicle's smaller turrets.</summary>
    public int subIdx;
    public float timer;
    public float range;
}
