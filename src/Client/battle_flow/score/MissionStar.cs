namespace Foothold.Client;

/// <summary>The stars that a battle has brought so far.</summary>
public sealed class MissionStar : Component
{
    public static MissionStar? instance => World.The<MissionStar>();

    public SceneObject[] star = [];

    protected override void OnCreated() => SetStar();

    public static int GetStarCount()
    {
        if (qz_battleresource.currentStageResource is not { } stage)
            return 0;
        string[] missions = [stage.mission_a, stage.mission_b, stage.mission_c];
        return missions.Count(won => won.Contains('Y'));
    }

    public void SetStar()
    {
        var won = GetStarCount();
        for (var i = 0; i < star.Length; i++)
            star[i].Active = i < won;
    }
}
