namespace Foothold.Client;

public static partial class qz_pvedata
{
    /// <summary>Discards all rows, so that the next lookup reads the tables again.</summary>
    public static void Init()
    {
        stages.Forget();
        missions.Forget();
        stories.Forget();
    }

    public static PVEStorySpec ParseJsonToStory(Json _specstory) => new(_specstory);

    public static PVEStageSpec ParseJSONToStage(Json _specitem) => new(_specitem);

    public static MissionSpec ParseJSONToMission(Json _specitem) => new(_specitem);
}
