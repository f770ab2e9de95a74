namespace Foothold.Client;

/// <summary>The opening battle and the first own one have rules of their own for buildings, so that they go the way they are told.</summary>
sealed class OpeningRules(Building building)
{
    const int Tower = 25;
    const int Mortar = 31;
    const int Howitzer = 32;
    const int Radar = 55;

    /// <summary>Crews of the opening that leave with the last howitzer.</summary>
    static readonly int[] howitzerGuards = [3, 28];

    /// <summary>The part of a hit that the tower of the opening feels.</summary>
    const float TowerTakes = 0.05f;

    /// <summary>The same if the player fights for Galdria.</summary>
    const float GaldriasTowerTakes = 0.025f;

    /// <summary>How many times a hit counts for the command centre of the first own battle.</summary>
    const float CentreTakes = 3;

    /// <summary>The part of its points that the tower of that battle keeps.</summary>
    const float LastPart = 0.1f;

    /// <summary>What a frame adds to the clock of the opening, however long it took: so nobody misses a part of the story.</summary>
    const float FrameCounts = 0.016f;

    /// <summary>By that clock: how often a building that was hit loses points by itself.</summary>
    const float SufferEvery = 0.5f;

    /// <summary>The part of its points that it loses then.</summary>
    const float SufferPart = 0.1f;

    /// <summary>Since it last lost some; the first time comes at once.</summary>
    float tutorialDOTTimestack = 9999;
    bool isAttackedInIntro;

    static OpeningStory Story => BattleCourse.Now.Story;
    static qz_tutorialmanager? Tour => qz_tutorialmanager.instance.OrNone();

    /// <summary>What a hit does here.</summary>
    public float Soften(float damage) =>
        qz_tutorialmanager.playIntro ? SoftenIntro(damage)
        : qz_tutorialmanager.isTutorialRunning ? SoftenTutorial(damage)
        : damage;

    float SoftenIntro(float damage)
    {
        if (building.specId is Howitzer or Tower)
            isAttackedInIntro = true;
        if (building.specId == Radar && Story.wtdestroyed && !Story.isAirforceAttacked)
        {
            Story.isAirforceAttacked = true;
            Tour?.TriggerOnce();
        }
        if (building.specId != Tower)
            return damage;
        return damage * (Nations.IsGaldria ? GaldriasTowerTakes : TowerTakes);
    }

    float SoftenTutorial(float damage)
    {
        var row = building.specBldInfo!;
        // Nobody has to watch for long how two paratroopers take it down
        if (row.isCommandCenter)
            return damage * CentreTakes;
        // The tower on the beach stops everybody who comes on foot, however many they are, until the base gives up
        var isTower = row.ex_type == SpecBuilding.exType.DFB && building.specId != Mortar;
        return isTower ? Math.Min(damage, building.hp - building.maxHp * LastPart) : damage;
    }

    public void FallInIntro()
    {
        switch (building.specId)
        {
            case Howitzer:
                if (Story.tfdestroyCheckOnce)
                {
                    Tour?.TriggerNextTutorial();
                    foreach (var guard in howitzerGuards)
                        Tour?.KillSpecificUnits(guard);
                    Story.tfAllDestroyed = true;
                }
                Story.tfdestroyCheckOnce = true;
                break;
            case Radar:
                Story.isRadarDown = true;
                Tour?.TriggerOnce();
                break;
            case Tower:
                Tour?.TriggerOnce();
                Story.wtdestroyed = true;
                break;
        }
    }

    public void FallInTutorial()
    {
        if (building.health?.isMine == true)
        {
            if (Story.tfdestroyCheckOnce)
                Story.tfAllDestroyed = true;
            if (!Story.mineDestroyed)
                Tour?.TriggerNextTutorial();
            Story.mineDestroyed = true;
            Story.tfdestroyCheckOnce = true;
        }
        if (building.specId == Mortar)
            Tour?.TriggerNextTutorial();
        // Nobody has to watch two paratroopers take down a whole base
        if (building.specBldInfo!.isCommandCenter)
            Building.GiveUp();
    }

    /// <summary>Once hit, a building of the opening battle goes on falling apart by itself.</summary>
    public IEnumerator<Wait> Suffer()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            tutorialDOTTimestack += FrameCounts;
            if (!qz_tutorialmanager.playIntro || !isAttackedInIntro || tutorialDOTTimestack <= SufferEvery)
                continue;
            tutorialDOTTimestack = 0;
            building.AddDamage(building.maxHp * SufferPart);
        }
    }
}
