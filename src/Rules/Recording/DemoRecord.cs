using System.Numerics;

namespace Foothold.Rules;

/// <summary>One event of a recorded battle. A battle has tens of thousands, so it is a struct and creates no garbage.</summary>
public struct DemoRecord()
{
    public RecordType recordType;

    /// <summary>The template of an object being created.</summary>
    public string? prefabId;

    /// <summary>The number of the object that the event is about.</summary>
    public int recordId;

    /// <summary>The seconds since the start of the battle. Set by AddRecord.</summary>
    public float recordTime;
    public Vector3 objectPosition;
    public Vector3 targetPosition;

    /// <summary>A unit's state, a mine's kind, or 0 when a repair begins and 1 when it ends.</summary>
    public int state;

    /// <summary>The fraction of health left, from 0 to 1.</summary>
    public float health;

    /// <summary>Additional data that only some types have, separated by |.</summary>
    public string? extraData;

    /// <summary>The loot taken so far, by resource, separated by |.</summary>
    public string resData = "";

    /// <summary>A direction, in sixteenths of a turn.</summary>
    public int subDir;

    /// <summary>The number of one of a vehicle's smaller turrets.</summary>
    public int subIdx;

    // Of a mine that explodes: how long the effect lasts, and how far it reaches
    public float timer;
    public float range;
}
