namespace Foothold.Client;

/// <summary>How a unit joins a battle, and how it walks to its place on the parade ground at home.</summary>
public sealed partial class UnitBattle
{
    const float YardStop = 0.1f;
    const float YardRadius = 0.01f;
    const double YardSeconds = 0.3;

    // The light tanks of both nations: in the tutorial they drive ashore without an order
    static readonly int[] tutorialTanks = [UnitId.LightTank, UnitId.GaldrianLightTank];
    static readonly Vector3 tutorialGoal = new(26, 0, 24);

    /// <summary>The button of the unit's squad, if the player commands it.</summary>
    public DropUnitButton? dub;

    Routine? unitUpdateCrt;
    Routine? normalCr;

    /// <summary>The place to which a guard returns when there is nobody to fight.</summary>
    Vector3 post;

    public void StartBattle(DropUnitButton? _dub)
    {
        if (unitUpdateCrt is { IsDone: false } || !Object.ActiveInTree)
            return;
        if (!Fighters.Contains(this))
            Fighters.Add(this);
        health.CheckHealthCrt();
        if (!isDefender)
        {
            FaceLand();
            if (!unitList.Contains(this))
                unitList.Add(this);
            isLoad = true;
        }
        if (battleStarted)
            return;
        battleStarted = true;
        post = Object.Position;
        SetTargetGround(post);
        if (qz_demomanager.IsRecording && !isDefender)
            RecordBirth(false);
        unitUpdateCrt = Run(UnitUpdate());
        if (IsMedic)
            Run(FindTargetMedic());
        if (_dub is not null)
            Join(_dub);
        if (qz_tutorialmanager.isTutorialRunning && tutorialTanks.Contains(specId))
        {
            goFlare = true;
            targetPos = tutorialGoal;
        }
    }

    /// <summary>Adds the unit to its squad, and gives it the order that the squad already has.</summary>
    void Join(DropUnitButton squad)
    {
        dub = squad;
        if (!squad.SetControlUnits(this))
            return;
        if (squad.targetHit.Exists())
            SetFlareTarget(squad.targetHit.Get<Health>(), squad.targetHit.Position, float.PositiveInfinity);
        else if (squad.isFlare)
            SetFlareTarget(null, squad.flareVector, float.PositiveInfinity);
        ShowHideMark(true);
    }

    /// <summary>Makes a unit at home walk to its place beside this building, and stay there.</summary>
    public void NormalMove(Vector3 _rd, Building? bld)
    {
        normalCr?.Stop();
        normalCr = Run(NormalMoveCr(_rd, bld));
        health.CheckHealthCrt();
    }

    IEnumerator<Wait> NormalMoveCr(Vector3 _rd, Building? bld)
    {
        navAgent.Enabled = true;
        navAgent.Radius = YardRadius;
        navAgent.StoppingDistance = YardStop;
        StartBodyUpdate();
        while (!battleStarted && navAgent.Enabled)
        {
            if (bld.Exists())
            {
                navAgent.Destination = bld.Object.Position + _rd;
                navAgent.IsStopped = navAgent.Remaining <= YardStop;
                if (navAgent.IsStopped)
                    SetBodyDir(OnParade);
                else
                    curState = State.Moving;
            }
            yield return Wait.Seconds(YardSeconds);
        }
    }
}
