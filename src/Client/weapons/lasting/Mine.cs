namespace Foothold.Client;

/// <summary>A mine: it stays hidden until an attacker comes too close, and then explodes, releases gas, or stuns.</summary>
public sealed partial class Mine : Component, IFixedStep
{
    public enum Type
    {
        Explotion = MineKind.Blast,
        Gas = MineKind.Gas,
        Shock = MineKind.Shock,
    }

    // In the tutorial nobody survives a mine
    const float TutorialDamage = 9999;
    const float TutorialRange = 5;

    public Type type;
    public Template? boomEffect;
    public Template? gasObject;

    /// <summary>The sign on everybody whom the mine has stunned.</summary>
    public Template? stunSign;
    public float timer;
    public float dmg;
    public float range;

    /// <summary>Whether a flare lights up the mine: until that burns out, the mine can be shot at.</summary>
    public bool isView;

    Building? bld;
    SpecBuilding.Info? spec;
    PoolManager mp = new();
    PoolManager boom = new();
    PoolManager signs = new();
    readonly List<Collider> near = [];
    Routine? cr;

    /// <summary>The number of flares that burn above the mine.</summary>
    int flares;

    public void Init(SpecBuilding.Info _spec, int level)
    {
        bld = Get<Building>();
        spec = _spec;
        ShowHideMine(false);
        // The mine is still being laid
        if (level < 1)
            return;
        FillPools();
        var stats = new WeaponStats(_spec, level);
        timer = stats.Seconds;
        dmg = stats.Damage;
        range = stats.Blast;
        if (qz_tutorialmanager.isTutorialRunning)
        {
            dmg = TutorialDamage;
            range = TutorialRange;
        }
        cr = Run(CheckCollider());
    }

    public void RecInit()
    {
        bld = Get<Building>();
        FillPools();
        ShowHideMine(false);
    }

    void FillPools()
    {
        if (boomEffect is not null)
            boom = BoomPrefabMng.Instance.SetBoomEffect(boomEffect);
        if (gasObject is not null)
            mp = WeaponPrefabMng.Instance.PoolOf(gasObject);
        if (stunSign is not null)
            signs = BoomPrefabMng.Instance.SetBoomEffect(stunSign);
    }

    public void ShowHideMine(bool _type)
    {
        if (bld?.buildingSprite is { } body)
            body.Object.Active = _type;
    }

    /// <summary>Makes the mine visible in the light of a flare. Several can burn at once.</summary>
    public void ViewMine(float _time) => Run(ViewMineCrt(_time));

    IEnumerator<Wait> ViewMineCrt(float _time)
    {
        flares++;
        ShowHideMine(true);
        isView = true;
        bld!.SetHpBarUI(false);
        // Hits on a hidden mine aren't recorded, because replays would show its health bar
        bld.Note(RecordType.HP_BUILDING);
        World.Tweens.Scale(Object).Stop().From(new(1.5f), 0.3, Ease.OutBounce);
        yield return Wait.Seconds(_time);
        if (--flares > 0)
            yield break;
        ShowHideMine(false);
        bld!.HideHpBar();
        isView = false;
    }

    IEnumerator<Wait> CheckCollider()
    {
        while (!IsTriggered())
            yield return Wait.Seconds(BattleRules.MineCheckInterval);
        if (qz_demomanager.IsRecording)
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = RecordType.MINE_BOOM,
                    recordId = bld!.recordId,
                    state = (int)type,
                    timer = timer,
                    range = range,
                }
            );
        Effect.Instance.FX_Mine(Object.Position);
        CallAfter(BattleRules.FuseSeconds, Boom);
    }

    bool IsTriggered()
    {
        foreach (var collider in World.Space.InBox(Object.Position, new(BattleRules.MineReach), 1u << Layers.Unit, near))
            if (collider.Object.Get<Health>() is { team: Health.Team.A } foe && !(spec!.SparesMen && foe.attribute == Health.Attribute.Man))
                return true;
        return false;
    }

    public void StopCheckCollider() => cr?.Stop();

    void Boom() => Run(BoomCrt());

    IEnumerator<Wait> BoomCrt()
    {
        World.Space.InBox(Object.Position, new(range), 1u << Layers.Unit, near);
        if (type == Type.Gas)
            SpreadGas();
        else
            for (var i = 0; i < near.Count; i++)
            {
                if (!near[i].Exists() || near[i].Object.Get<Health>() is not { } victim)
                    continue;
                if (victim.team == Health.Team.A)
                    Hit(victim);
                // Hurting many units at once would make the frame too slow
                if (type == Type.Explotion && i % 3 == 0)
                    yield return Wait.Frame;
            }
        ShowExplosion(type);
        bld!.MineBoom();
    }

    /// <summary>Releases the gas, unless everyone has left the area by now.</summary>
    void SpreadGas()
    {
        if (near.Count > 0)
            mp.PopObject()
                ?.Get<Smoke>()
                ?.Init(Object.Position, timer, range, BattleRules.GasDose(dmg, timer), (float)BattleRules.GasInterval);
    }

    void Hit(Health victim)
    {
        if (type == Type.Shock)
        {
            victim.GetStun(timer);
            victim.ShowBuff(signs, timer);
            return;
        }
        dmg = BattleRules.AbsorbTrap(dmg, victim.equip_defTrap);
        victim.AddDamage(dmg, spec!);
    }

    /// <summary>Shows the explosion in a replay, where it does no damage.</summary>
    public void PlayBoom(int _type, float _timer, float _range) => Run(PlayBoomCrt(_type, _timer, _range));

    IEnumerator<Wait> PlayBoomCrt(int _type, float _timer, float _range)
    {
        Effect.Instance.FX_Mine(Object.Position);
        yield return Wait.Seconds(BattleRules.FuseSeconds);
        if ((Type)_type == Type.Gas)
            mp.PopObject()?.Get<Smoke>()?.PlayInit(Object.Position, _timer, _range);
        else if ((Type)_type == Type.Shock)
            foreach (var collider in World.Space.InBox(Object.Position, new(_range), 1u << Layers.Unit, near))
                if (collider.Object.Get<Health>() is { team: Health.Team.A } victim)
                    victim.ShowBuff(signs, _timer);
        ShowExplosion((Type)_type);
    }

    void ShowExplosion(Type kind)
    {
        boom.Show(Object.Position);
        SoundMng.inst.OrNull()?.Effect(World.Sounds.Find($"mine.{(int)kind}"), 1, 100);
    }
}
