namespace Foothold.Client;

/// <summary>The stars that a battle has brought so far.</summary>
public sealed class MissionStar : Component
{
    public static MissionStar? instance;

    public SceneObject[] star = [];

    protected override void OnCreated()
    {
        instance = this;
        SetStar();
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    public static int GetStarCount() =>
        qz_battleresource.currentStageResource is { } stage
            ? ((string[])[stage.mission_a, stage.mission_b, stage.mission_c]).Count(won => won.Contains('Y'))
            : 0;

    public void SetStar()
    {
        var won = GetStarCount();
        for (var i = 0; i < star.Length; i++)
            star[i].Active = i < won;
    }
}
