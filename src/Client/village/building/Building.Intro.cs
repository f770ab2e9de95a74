namespace Foothold.Client;

/// <summary>The opening battle has its own rules, so that it goes the way it is told.</summary>
public sealed partial class Building
{
    const int Tower = 25;
    const int Howitzer = 32;
    const int Mortar = 31;
    const int Radar = 55;
    const float Step = 0.016f;
    const float SufferEvery = 0.5f;
    const float SufferPart = 0.1f;
    const float LastPart = 0.1f;
    const float Eager = 3;

    public static bool isAirforceAttacked;
    public static bool tfdestroyCheckOnce;
    public static bool tfAllDestroyed;
    public static bool wtdestroyed;
    public static bool isRadarDown;
    public static bool mineDestroyed;
    public float effectResourceTime;
    public float tutorialDOTTimestack = 9999;
    public bool isAttackedInIntro;

    /// <summary>Each battle tells its own story.</summary>
    static void ForgetStory() =>
        isAirforceAttacked = tfdestroyCheckOnce = tfAllDestroyed = wtdestroyed = isRadarDown = mineDestroyed = false;

    float SoftenIntro(float damage)
    {
        if (specId is Howitzer or Tower)
            isAttackedInIntro = true;
        if (specId == Radar && wtdestroyed && !isAirforceAttacked)
        {
            isAirforceAttacked = true;
            qz_tutorialmanager.instance.OrNone()?.TriggerOnce();
        }
        return specId != Tower ? damage : damage * (ud!.MyNation().Contains('G') ? 0.025f : 0.05f);
    }

    /// <summary>
    /// The tower on the beach stops everybody who comes on foot, however many they are: it stands until the base gives up.
    /// </summary>
    /// <remarks>And nobody has to watch for long how two paratroopers take down a command centre.</remarks>
    float SoftenTutorial(float damage) =>
        specBldInfo!.isCommandCenter ? damage * Eager
        : specBldInfo.ex_type == SpecBuilding.exType.DFB && specId != Mortar ? Math.Min(damage, hp - maxHp * LastPart)
        : damage;

    void FallInIntro()
    {
        var tutorial = qz_tutorialmanager.instance.OrNone();
        switch (specId)
        {
            case Howitzer:
                if (tfdestroyCheckOnce)
                {
                    tutorial?.TriggerNextTutorial();
                    tutorial?.KillSpecificUnits(3);
                    tutorial?.KillSpecificUnits(28);
                    tfAllDestroyed = true;
                }
                tfdestroyCheckOnce = true;
                break;
            case Radar:
                isRadarDown = true;
                tutorial?.TriggerOnce();
                break;
            case Tower:
                tutorial?.TriggerOnce();
                wtdestroyed = true;
                break;
        }
    }

    void FallInTutorial()
    {
        var tutorial = qz_tutorialmanager.instance!;
        if (health?.isMine == true)
        {
            if (tfdestroyCheckOnce)
                tfAllDestroyed = true;
            if (!mineDestroyed)
                tutorial.TriggerNextTutorial();
            mineDestroyed = tfdestroyCheckOnce = true;
        }
        if (specId == Mortar)
            tutorial.TriggerNextTutorial();
        // Nobody has to watch two paratroopers take down a whole base
        if (specBldInfo!.isCommandCenter)
            GiveUp();
    }

    /// <summary>The first own battle ends with a victory.</summary>
    public static void GiveUp()
    {
        qz_battleresource.currentStageResource?.Surrender();
        EndBattle();
    }

    /// <summary>Once hit, a building of the opening battle goes on falling apart by itself.</summary>
    IEnumerator<Wait> SufferIntro()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            tutorialDOTTimestack += Step;
            effectResourceTime += Clock.FrameTime;
            if (!qz_tutorialmanager.playIntro || !isAttackedInIntro || tutorialDOTTimestack <= SufferEvery)
                continue;
            tutorialDOTTimestack = 0;
            AddDamage(maxHp * SufferPart);
        }
    }
}
