namespace Foothold.Client;

/// <summary>The order in which each unit of a replay acts: to walk and aim in time, it has to know what it does next.</summary>
sealed class UnitRecords
{
    // No unit walks farther between two of its records than MaxStep, plus MaxSpeed for each second between them
    const float MaxStep = 3;
    const float MaxSpeed = 6;

    readonly int[] following;

    public UnitRecords(List<DemoRecord> records)
    {
        following = new int[records.Count];
        var latest = new Dictionary<int, int>();
        for (var i = records.Count - 1; i >= 0; i--)
        {
            if (records[i] is not { recordType: RecordType.GEN_UNIT or RecordType.ACT_UNIT, recordId: var unit })
                continue;
            following[i] = latest.GetValueOrDefault(unit, i);
            latest[unit] = i;
            HaveDestinations |= IsOutOfReach(records[i], records[following[i]]);
        }
    }

    /// <summary>
    /// Whether the records say where walking units were going, instead of where they were. That is how older versions of the server
    /// recorded raids on absent players.
    /// </summary>
    public bool HaveDestinations { get; }

    static bool IsOutOfReach(in DemoRecord from, in DemoRecord to) =>
        Vector3.Distance(from.objectPosition, to.objectPosition) > MaxStep + MaxSpeed * (to.recordTime - from.recordTime);

    /// <summary>Returns the index of the record in which the same unit acts next, or this index after its last one.</summary>
    public int After(int record) => following[record];
}
