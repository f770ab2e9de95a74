namespace Foothold.Client;

/// <summary>
/// A ship off a hostile coast. The fleet shares one pool of energy, and each skill is cast by the ship that has it.
/// </summary>
public sealed partial class ShipBattle : Component, IFixedStep
{
    sealed class FieldState
    {
        public readonly List<ShipBattle> list = [];
        public readonly Dictionary<int, ShipBattle> linkWithSpecId = [];
        public readonly Dictionary<int, ShipBattle> linkWithSkillId = [];
        public int energy;
        public int[] skillUseCount = [];
        public Weapon.Property?[] weaponProps = [];
    }

    public static List<ShipBattle> list => Site.Now.Of<FieldState>().list;
    public static Dictionary<int, ShipBattle> linkWithSpecId => Site.Now.Of<FieldState>().linkWithSpecId;
    public static Dictionary<int, ShipBattle> linkWithSkillId => Site.Now.Of<FieldState>().linkWithSkillId;

    /// <summary>The fleet's energy, which skills are paid with.</summary>
    public static ref int energy => ref Site.Now.Of<FieldState>().energy;

    /// <summary>How often each skill has been cast, by the skill's number.</summary>
    public static ref int[] skillUseCount => ref Site.Now.Of<FieldState>().skillUseCount;

    public int shipSpecId;
    public int recordId;

    /// <summary>The skill that the ship cast last.</summary>
    public int skill_id;

    /// <summary>Whether the ship is invisible because the field has no water: only its shells can be seen.</summary>
    public bool isHide;

    /// <summary>The muzzle flashes of its guns, in firing order.</summary>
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

    /// <summary>
    /// Remembers where the guns are in still water: waves are only for show, and mustn't affect when a shell lands.
    /// </summary>
    protected override void OnPhysicsStep() => guns ??= Array.ConvertAll(muzzleParticles, gun => gun.Position);

    Vector3 Gun(int number) => guns?[number] ?? muzzleParticles[number].Position;

    /// <summary>Hides the ship on a field without water: only its shells remain visible.</summary>
    public void Hide()
    {
        foreach (var part in Object.Children)
            part.Active = false;
        isHide = true;
    }

    /// <summary>Forgets how often skills were cast, for a new battle.</summary>
    public static void ResetSkill() => skillUseCount = new int[SpecSkill.GetSpecCount()];

    public static ShipBattle? GetShipWithSpecId(int _shipSpecId) => linkWithSpecId.GetValueOrDefault(_shipSpecId).OrNull();

    public static ShipBattle? GetShipWithSkillId(int skillSpecId) => linkWithSkillId.GetValueOrDefault(skillSpecId).OrNull();

    public void SetShipWithSkillId(int skillSpecId)
    {
        getSkillDic[skillSpecId] = SkillManager.Instance.SetSkillId(skillSpecId);
        linkWithSkillId[skillSpecId] = this;
    }

    /// <summary>Makes the next gun flash. Returns its position.</summary>
    public Vector3 PlayMuzzleCycle()
    {
        if (muzzleParticles.Length == 0)
            return Object.Position;
        var gun = muzzleArrayIndex;
        muzzleArrayIndex = (gun + 1) % muzzleParticles.Length;
        muzzleParticles[gun].Restart();
        return Gun(gun);
    }

    /// <summary>Makes the gun at this position flash, or the nearest one: ships move with the waves.</summary>
    public static void FlashAt(Vector3 position) =>
        list.SelectMany(ship => ship.muzzleParticles).MinBy(gun => Vector3.DistanceSquared(gun.Position, position))?.Restart();

    /// <summary>Shows a recorded shot of this gun.</summary>
    public void ForceMuzzle(int _ind)
    {
        if (_ind < 0 || _ind >= muzzleParticles.Length)
            return;
        muzzleParticles[_ind].Restart();
        waves?.QueueAttack();
    }
}
