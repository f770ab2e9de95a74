namespace Foothold.Client;

/// <summary>Brings one squad into the battle: a landing craft, a parachute, or just the way over land.</summary>
public sealed partial class UnitCreate : Component, ISteady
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

    /// <summary>Wake and smoke, as long as it moves.</summary>
    public SceneObject[] ptc = [];

    /// <summary>The ramp, from closed to down.</summary>
    public SpriteSet[] ramp = [];

    public double moveTime = Fighting.BoatSeconds;
    public DropUnitButton? dub;

    /// <summary>Sails to where it was sent.</summary>
    public void DropInit(Vector3 ps, DropUnitButton? dub)
    {
        this.dub = dub ?? this.dub;
        dropPosi = ps;
        // It was made elsewhere: its wake begins here
        foreach (var wake in ptc)
            wake.Restart();
        SoundMng.inst.OrNone()?.LoopSound(move, Object);
        World.Tweens.Position(Object).To(ps, moveTime, Ease.Linear).Then(OpenCraft);
    }

    public void OpenCraft()
    {
        foreach (var wake in ptc)
            wake.Active = false;
        SoundMng.inst.OrNone()?.StopLoopSound(move, Object);
        SoundMng.inst.OrNone()?.Effect(open, 0, 100);
        Run(LowerRamp());
    }

    IEnumerator<Wait> LowerRamp()
    {
        foreach (var step in ramp)
        {
            Object.Need<SpriteView>().Picture = step;
            yield return Wait.Seconds(Fighting.Ramp);
        }
        UnitDrop();
    }

    /// <summary>The ramp is down, or the parachute has come to the ground.</summary>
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
            yield return Wait.Seconds(Fighting.Jump);
        }
        Object.Destroy();
    }

    public void AirDrop()
    {
        if (!qz_demomanager.IsPlayback)
            Land(unitHolder!, dropPosi, dub);
    }

    /// <summary>One more of a squad sets foot on the field. Whoever comes when all is over stays away.</summary>
    static void Land(VillageUnitStats.UnitHolder holder, Vector3 place, DropUnitButton? squad)
    {
        if (BattleCourse.Now.isShowPopUp)
            return;
        if (UI_VillageMenu.instance!.poolUnits.GetValueOrDefault(holder.uniqueIdBuilding)?.PopObject() is { } one)
        {
            one.Position = place;
            var unit = one.Need<UnitBattle>();
            unit.Init(holder);
            holder.hasDroped = true;
            unit.StartBattle(squad);
        }
        squad.OrNone()?.CountLanded();
    }
}
