namespace Foothold.Client;

/// <summary>A building that houses units and trains new ones, which arrive one after another.</summary>
public sealed partial class BuildingUnitMake : Component
{
    static readonly string[] orderFields = ["act_spec_id", "act_state", "act_cnt", "act_start", "act_end", "cost_time_unit"];

    /// <summary>The units in the yard.</summary>
    public readonly List<SceneObject> yardUnits = [];

    Building Building => Object.Require<Building>();
    Json Record => Building.infoJson!;
    WorkBar Work => Object.GetOrAdd<WorkBar>();

    /// <summary>The number of additional guards of the current kind that fit.</summary>
    public int availableCount
    {
        get
        {
            var id = Record.GarrisonType;
            return Record.Level > 0 && id >= 0 ? CountThatFits(SpecUnit.GetSpecWithId(id)) : 0;
        }
    }

    /// <summary>The capacity of the building at its level.</summary>
    public int Capacity => Building.specBldInfo!.unitCapacity!.At(Record.Level - 1);

    /// <summary>The number of guards of this kind at the post.</summary>
    public int Held(SpecUnit.Info unit) => Record.GarrisonType == unit.id ? Record.GarrisonSize : 0;

    /// <summary>The number of additional guards of this kind that fit.</summary>
    public int CountThatFits(SpecUnit.Info unit) => Training.CountThatFits(unit.unitSize, Capacity, Held(unit));

    /// <summary>Says how many guards of this kind would join the post: "+5", or "5 instead" if others have to leave.</summary>
    internal string Gain(SpecUnit.Info unit)
    {
        var count = TFUtil.NumberFormat(CountThatFits(unit));
        return Record.GarrisonSize > 0 && Held(unit) == 0 ? Lang.Get("ui_guards_instead", count) : $"+{count}";
    }

    public void MakeUnitStart(int specId, int unitCount, int trainTimePerUnit, double endTime, int[]? cost) => CheckUnderUnitMaking();

    public void CtnUnitMaking() => CheckUnderUnitMaking();

    /// <summary>Follows the order in the building's record, if there is one.</summary>
    public void CheckUnderUnitMaking()
    {
        SetYardUnits(true);
        if (Record.ActionState == ActState.Training)
            Work.Follow(ActState.Training, AskForEnd, End, SegmentTimeCheck);
    }

    void AskForEnd(UserData.dataComplete answered) => UserData.instance!.UnitCheck(Record.UniqueId, answered);

    /// <summary>Ends the training, after all ordered units have arrived.</summary>
    void End()
    {
        SetUnderMaking(false);
        Work.Clear();
        SetYardUnits(true);
        if (Building.isSelected)
            ShowMenu();
        VillageMain.instance!.CheckShowDefenceBatch();
    }

    /// <summary>Adds the units that have arrived. True once all have arrived, and the server can complete the order.</summary>
    public bool SegmentTimeCheck()
    {
        var (arrived, due) = Arrivals;
        if (arrived > 0)
        {
            Record.LastUpdate += arrived * Record.SecondsPerUnit;
            AddUnit(arrived);
        }
        return Record.ActionEnd <= UserData.ServerTime() && arrived == due;
    }

    (int Arrived, int Due) Arrivals => Training.Arrivals(UserData.ServerTime(), Record.LastUpdate, Record.SecondsPerUnit, Record.ActionEnd);

    /// <summary>The number of ordered guards who haven't arrived yet.</summary>
    public int Expected => Arrivals.Due - Arrivals.Arrived;

    public void AddUnit(int amount) => SetUnit(Record.GarrisonType, Record.GarrisonSize + amount, false);

    public void SetUnit(int unitSpecId, int amount, bool doSave)
    {
        if (unitSpecId < 0)
            Log.Error($"A guard post can't hold unit {unitSpecId}");
        if (amount == Record.GarrisonSize)
            return;
        Record.GarrisonSize = amount;
        SetYardUnits(true);
    }

    public void SetUnderMaking(bool state) => Building.underUnitMaking = state;

    public void ShowMenu() => Building.ShowMenu();

    /// <summary>Ends the training after the player has paid gems for the rest.</summary>
    public bool CashCompleteMaking()
    {
        End();
        return true;
    }

    public void ActionCancel()
    {
        WWWHelper.instance!.ShowUntilConfirmed(Lang.Get("취소되었습니다."));
        ActReset();
        End();
    }

    /// <summary>Clears the order; units that have already arrived stay.</summary>
    public void ActReset()
    {
        foreach (var field in orderFields)
            Record[field] = 0;
    }

    public void RemoveYardUnits()
    {
        foreach (var one in yardUnits)
            one.OrNull()?.Destroy();
        yardUnits.Clear();
    }
}
