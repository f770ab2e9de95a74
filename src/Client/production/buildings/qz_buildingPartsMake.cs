namespace Foothold.Client;

/// <summary>The factory that makes parts.</summary>
public sealed partial class qz_buildingPartsMake : Component
{
    internal const int Making = 5;

    /// <summary>It has asked for the end, and waits for the answer.</summary>
    bool waitingServer;

    Building Home => Object.Need<Building>();
    Json Record => Home.infoJson!;
    WorkBar Work => Object.GetOrAdd<WorkBar>();

    protected override void OnStarted() => CheckComplete();

    /// <summary>Follows the order in the building's record, or tells that it is over.</summary>
    public void CheckComplete()
    {
        if (waitingServer) return;
        if (Record["act_state"].Int == Making) Work.Follow(Making, AskForEnd);
        else Work.Finish(Announce);
        if (Home.isSelected) Home.ShowMenu();
    }

    void AskForEnd()
    {
        if (Record["act_state"].Int != Making)
        {
            CheckComplete();
            return;
        }
        waitingServer = true;
        var fields = Json.NewObject();
        (fields["bd_idx"], fields["is_cash"], fields["exp"]) = (Record["bd_idx"], 0, 0);
        WWWHelper.PostQueue("Building/Complete", fields, answer =>
        {
            if (answer.IsRefused || IsDestroyed) return;
            waitingServer = false;
            CheckComplete();
        }, true);
    }

    /// <summary>Another order has begun. What was being made before it was finished for that.</summary>
    public void StartMakeParts()
    {
        Work.Finish(Announce);
        CheckComplete();
    }

    /// <summary>A part is ready.</summary>
    public void Announce(int id) => UI_VillageMenu.SayOverWindows(Lang.Get("ui_part_made", Lang.Get(SpecParts.GetSpecWithId(id).name)));
}
