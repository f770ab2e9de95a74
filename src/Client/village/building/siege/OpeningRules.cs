using static Foothold.Rules.BuildingId;

namespace Foothold.Client;

/// <summary>
/// Special rules for buildings in the opening battle and in the player's first one, so that both go according to the story.
/// </summary>
sealed class OpeningRules(Building building)
{
    /// <summary>Crews that leave with the last howitzer of the opening battle.</summary>
    static readonly int[] howitzerGuards = [UnitId.Paratrooper, UnitId.GaldrianParatrooper];

    /// <summary>The fraction of each hit that the opening battle's tower takes.</summary>
    const float TowerTakes = 0.05f;

    /// <summary>The fraction of each hit that the tower takes if the player fights for Galdria.</summary>
    const float GaldriasTowerTakes = 0.025f;

    /// <summary>How many times a hit counts when it strikes the command centre in the player's first battle.</summary>
    const float CentreTakes = 8;

    /// <summary>The fraction of its hit points that the tower in the player's first battle always keeps.</summary>
    const float TowerSurvivesWith = 0.1f;

    /// <summary>
    /// The seconds that each frame adds to the opening battle's clock, however long the frame took, so that players on slow
    /// machines don't miss part of the story.
    /// </summary>
    const float FrameCounts = 0.016f;

    /// <summary>The interval, by that clock, at which a building that was hit loses hit points on its own.</summary>
    const float DamageInterval = 0.5f;

    /// <summary>The fraction of its hit points that the building then loses.</summary>
    const float DamageFraction = 0.1f;

    /// <summary>The time since the building last lost hit points on its own; set so that the first loss comes at once.</summary>
    float tutorialDOTTimestack = 9999;
    bool isAttackedInIntro;

    static OpeningStory Story => BattleState.Now.Story;
    static qz_tutorialmanager? Tutorial => qz_tutorialmanager.instance.OrNull();

    /// <summary>Returns the damage that a hit really does in these battles.</summary>
    public float Soften(float damage) =>
        qz_tutorialmanager.playIntro ? SoftenIntro(damage)
        : qz_tutorialmanager.isTutorialRunning ? SoftenTutorial(damage)
        : damage;

    float SoftenIntro(float damage)
    {
        if (building.specId is Howitzer or Watchtower)
            isAttackedInIntro = true;
        if (building.specId == RadarStation && Story.wtdestroyed && !Story.isAirforceAttacked)
        {
            Story.isAirforceAttacked = true;
            Tutorial?.TriggerOnce();
        }
        if (building.specId != Watchtower)
            return damage;
        return damage * (Nations.IsGaldria ? GaldriasTowerTakes : TowerTakes);
    }

    float SoftenTutorial(float damage)
    {
        var row = building.specBldInfo!;
        // Two paratroopers alone attack the command centre: without this, the player would have to watch them for too long
        if (row.isCommandCenter)
            return damage * CentreTakes;
        // The tower on the beach stops everyone who comes on foot, however many they are, until the base surrenders
        var isTower = row.ex_type == SpecBuilding.exType.DFB && building.specId != MortarPit;
        return isTower ? Math.Min(damage, building.hp - building.maxHp * TowerSurvivesWith) : damage;
    }

    public void FallInIntro()
    {
        switch (building.specId)
        {
            case Howitzer:
                if (Story.tfdestroyCheckOnce)
                {
                    Tutorial?.TriggerNextTutorial();
                    foreach (var guard in howitzerGuards)
                        Tutorial?.KillSpecificUnits(guard);
                    Story.tfAllDestroyed = true;
                }
                Story.tfdestroyCheckOnce = true;
                break;
            case RadarStation:
                Story.isRadarDown = true;
                Tutorial?.TriggerOnce();
                break;
            case Watchtower:
                Tutorial?.TriggerOnce();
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
                Tutorial?.TriggerNextTutorial();
            Story.mineDestroyed = true;
            Story.tfdestroyCheckOnce = true;
        }
        if (building.specId == MortarPit)
            Tutorial?.TriggerNextTutorial();
        // Two paratroopers alone attack the base: without this, the player would have to watch them destroy all of it
        if (building.specBldInfo!.isCommandCenter)
            Building.GiveUp();
    }

    /// <summary>Damages a building in the opening battle further once it has been hit: it falls apart on its own.</summary>
    public IEnumerator<Wait> TakeDamageOverTime()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            tutorialDOTTimestack += FrameCounts;
            if (!qz_tutorialmanager.playIntro || !isAttackedInIntro || tutorialDOTTimestack <= DamageInterval)
                continue;
            tutorialDOTTimestack = 0;
            building.AddDamage(building.maxHp * DamageFraction);
        }
    }
}
