namespace Foothold.Client;

/// <summary>A ship before a hostile coast. The fleet shares one store of energy, and each skill is cast by the ship that has it.</summary>
public sealed partial class ShipBattle : Component, ISteady
{
    public static List<ShipBattle> list => Site.Now.fleet;
    public static Dictionary<int, ShipBattle> linkWithSpecId => Site.Now.shipsByRow;
    public static Dictionary<int, ShipBattle> linkWithSkillId => Site.Now.shipsBySkill;

    /// <summary>What skills are paid with.</summary>
    public static ref int energy => ref Site.Now.energy;

    /// <summary>How often each was cast, by its number.</summary>
    public static ref int[] skillUseCount => ref Site.Now.skillUses;

    public int shipSpecId;
    public int recordId;

    /// <summary>The skill that it cast last.</summary>
    public int skill_id;

    /// <summary>The field has no water: only its shells are seen.</summary>
    public bool isHide;

    /// <summary>Flashes where its guns are, in the order in which they fire.</summary>
    public SceneObject[] muzzleParticles = [];

    public qz_additionalmovement? waves;
    public readonly Dictionary<int, SkillPools> getSkillDic = [];
    int muzzleArrayIndex;
    Vector3[]? guns;

    protected override void OnCreated()
    {
        list.Add(this);
        linkWithSpecId[shipSpecId] = this;
    }

    protected override void OnDestroyed() => list.Remove(this);

    /// <summary>Where its guns are in still water: waves are only seen, and don't decide when a shell arrives.</summary>
    protected override void OnPhysicsStep() => guns ??= Array.ConvertAll(muzzleParticles, gun => gun.Position);

    Vector3 Gun(int number) => guns?[number] ?? muzzleParticles[number].Position;

    /// <summary>Without water only its shells are seen.</summary>
    public void Hide()
    {
        foreach (var part in Object.Children)
            part.Active = false;
        isHide = true;
    }

    /// <summary>A new battle.</summary>
    public static void ResetSkill()
    {
        skillUseCount = new int[SpecSkill.GetSpecCount()];
        linkWithSkillId.Clear();
    }

    public static ShipBattle? GetShipWithSpecId(int _shipSpecId) => linkWithSpecId.GetValueOrDefault(_shipSpecId).OrNone();

    public static ShipBattle? GetShipWithSkillId(int skillSpecId) => linkWithSkillId.GetValueOrDefault(skillSpecId).OrNone();

    public void SetShipWithSkillId(int skillSpecId)
    {
        getSkillDic[skillSpecId] = SkillManager.Instance.SetSkillId(skillSpecId);
        linkWithSkillId[skillSpecId] = this;
    }

    /// <summary>The next gun flashes. Gives back where it is.</summary>
    public Vector3 PlayMuzzleCycle()
    {
        if (muzzleParticles.Length == 0)
            return Object.Position;
        var gun = muzzleArrayIndex;
        muzzleArrayIndex = (gun + 1) % muzzleParticles.Length;
        muzzleParticles[gun].Restart();
        return Gun(gun);
    }

    /// <summary>Of a recorded battle.</summary>
    public void ForceMuzzle(int _ind)
    {
        if (_ind < 0 || _ind >= muzzleParticles.Length)
            return;
        muzzleParticles[_ind].Restart();
        SoundMng.inst.OrNone()?.SkillEffect(skill_id);
    }
}
