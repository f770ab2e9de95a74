namespace Foothold.Client;

/// <summary>Brings one squad into the battle: by landing craft, by parachute, or on foot.</summary>
public sealed partial class UnitCreate : Component, IFixedStep
{
    public enum DropType
    {
        rand,
        air,
    }

    const double ShownSeconds = 1.4;

    public DropType dropType;
    public Vector3 dropPosi;
    public VillageUnitStats.UnitHolder? unitHolder;
    public Sound? move;
    public Sound? open;
    public bool droped;

    /// <summary>The effects behind the moving boat: wake and smoke.</summary>
    public SceneObject[] ptc = [];

    /// <summary>The pictures of the boat as its ramp goes down.</summary>
    public SpriteSet[] ramp = [];

    public double moveTime = BattleRules.BoatSeconds;
    public DropUnitButton? dub;

    /// <summary>Sends the boat to its destination.</summary>
    public void DropInit(Vector3 ps, DropUnitButton? dub)
    {
        this.dub = dub ?? this.dub;
        dropPosi = ps;
        // The boat was created somewhere else, but its wake has to start here
        foreach (var wake in ptc)
            wake.Restart();
        SoundMng.inst.OrNull()?.LoopSound(move, Object);
        World.Tweens.Position(Object).To(ps, moveTime, Ease.Linear).Then(OpenCraft);
    }

    public void OpenCraft()
    {
        foreach (var wake in ptc)
            wake.Active = false;
        SoundMng.inst.OrNull()?.StopLoopSound(move, Object);
        SoundMng.inst.OrNull()?.Effect(open, 0, 100);
        Run(LowerRamp());
    }

    IEnumerator<Wait> LowerRamp()
    {
        foreach (var step in ramp)
        {
            Object.Require<SpriteView>().Picture = step;
            yield return Wait.Seconds(BattleRules.RampStepSeconds);
        }
        UnitDrop();
    }

    /// <summary>Lets the troops out: the ramp is down, or the parachute has landed.</summary>
    public void UnitDrop()
    {
        if (dropType == DropType.air)
            AirDrop();
        else
            Run(GoAshore());
    }

    IEnumerator<Wait> GoAshore()
    {
        if (qz_demomanager.IsPlayback)
        {
            yield return Wait.Seconds(ShownSeconds);
            Object.Destroy();
            yield break;
        }
        if (droped)
        {
            Log.Warning("중복 드랍 방지. Animation에서 Event가 중복으로 호출된 것은 아닌 지 확인해주세요.");
            yield break;
        }
        droped = true;
        var holder = unitHolder!;
        for (var i = 0; i < holder.count; i++)
        {
            Land(holder, dropPosi, dub);
            yield return Wait.Seconds(BattleRules.JumpSeconds);
        }
        Object.Destroy();
    }

    public void AirDrop()
    {
        if (!qz_demomanager.IsPlayback)
            Land(unitHolder!, dropPosi, dub);
    }

    /// <summary>Puts one more soldier of the squad on the field, unless the battle is over.</summary>
    static void Land(VillageUnitStats.UnitHolder holder, Vector3 position, DropUnitButton? squad)
    {
        if (BattleState.Now.isShowPopUp)
            return;
        if (UI_VillageMenu.instance!.poolUnits.GetValueOrDefault(holder.uniqueIdBuilding)?.PopObject() is { } soldier)
        {
            soldier.Position = position;
            var unit = soldier.Require<UnitBattle>();
            unit.Init(holder);
            holder.hasDroped = true;
            unit.StartBattle(squad);
        }
        squad.OrNull()?.CountLanded();
    }
}
