namespace Foothold.Client;

/// <summary>The factory that makes parts.</summary>
public sealed class qz_buildingPartsMake : Component
{
    WorkBar Work => Object.GetOrAdd<WorkBar>();

    protected override void OnStarted() => CheckComplete();

    /// <summary>Follows the order in the building's record, or tells that it is over.</summary>
    public void CheckComplete() => Work.Settle(ActState.Parts, Announce);

    /// <summary>Another order has begun. What was being made before it was finished for that.</summary>
    public void StartMakeParts()
    {
        Work.Finish(Announce);
        CheckComplete();
    }

    /// <summary>A part is ready.</summary>
    public void Announce(int id) => UI_VillageMenu.SayOverWindows(Lang.Get("ui_part_made", Lang.Get(SpecParts.GetSpecWithId(id).name)));
}
