namespace Foothold.Client;

/// <summary>The factory that makes parts.</summary>
public sealed partial class qz_buildingPartsMake : Component
{
    WorkBar Work => Object.GetOrAdd<WorkBar>();

    protected override void OnStarted() => CheckComplete();

    /// <summary>Follows the order in the building's record, or announces that it is finished.</summary>
    public void CheckComplete() => Work.Settle(ActState.Parts, Announce);

    /// <summary>Follows a new order. The part that was being made before was finished to make room for it.</summary>
    public void StartMakeParts()
    {
        Work.Finish(Announce);
        CheckComplete();
    }

    /// <summary>Announces that a part is finished.</summary>
    public void Announce(int id) => UI_VillageMenu.ShowToast(Lang.Get("ui_part_made", Lang.Get(SpecParts.GetSpecWithId(id).name)));
}
