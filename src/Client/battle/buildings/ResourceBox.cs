using System.Globalization;

namespace Foothold.Client;

/// <summary>The loot that lies where a building with resources stood, until one of the attackers picks it up.</summary>
public sealed class ResourceBox : Component, IFixedStep
{
    public enum ResType
    {
        gold,
        iron,
        gas,
        titanium,
        all,
    }

    public static readonly Template Template = new(
        "Building/Res_Box",
        root =>
        {
            root.Add<SpriteView>(view => view.Picture = root.World.Sprites["supplies"]);
            // Without them, loot in the rubble of a store looks like the store itself
            root.Add<Particles>(sparkles =>
            {
                sparkles.Rate = 4;
                sparkles.Loops = true;
                sparkles.Radius = 0.8f;
                sparkles.Life = new(0.6f, 1);
                sparkles.Speed = new(0.5f, 1);
                sparkles.FadeOut = 0.4f;
                sparkles.Order = 5;
            });
            root.Add<ResourceBox>();
        }
    );

    static readonly string[] imgs = ["gold", "iron", "gas", "titanium", "supplies"];

    public ResType resType;
    public float range = BattleRules.LootReach;
    public int recordId;
    public qz_battleresource.Stealable? res;
    public Building? bd;

    /// <summary>Whether the loot lies in the rubble and hasn't been picked up yet.</summary>
    public bool IsOpen { get; private set; }

    public void Init(qz_battleresource.Stealable res, Building bd, int type)
    {
        this.res = res;
        this.bd = bd;
        Show(type);
    }

    void Show(int type)
    {
        resType = (ResType)type;
        Object.Require<SpriteView>().Picture = World.Sprites[imgs[type]];
        Object.Require<Particles>().Clip = World.Sprites.Clip($"sparkle-{resType}");
    }

    /// <summary>Makes the loot available to attackers, once its building has fallen.</summary>
    public void FindTarget()
    {
        IsOpen = true;
        if (qz_demomanager.IsRecording)
        {
            recordId = qz_demomanager.GetCurrentRecordId();
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = RecordType.RES_BOX,
                    prefabId = "Res_Box",
                    objectPosition = Object.Position,
                    recordId = recordId,
                    extraData = ((int)resType).ToString(CultureInfo.InvariantCulture),
                }
            );
        }
        Run(WaitForCollector());
    }

    IEnumerator<Wait> WaitForCollector()
    {
        do
        {
            yield return Wait.Seconds(BattleRules.LootCheckInterval);
        } while (!UnitBattle.IsAttackerNear(Object.Position, range));
        // Loot taken after the battle report would never be counted
        if (!BattleState.Now.isShowPopUp)
            Take();
    }

    void Take()
    {
        IsOpen = false;
        var types = new List<int>();
        var amounts = new List<float>();
        var caps = new List<float>();
        for (var type = 0; type < 4; type++)
        {
            if (resType != ResType.all && type != (int)resType)
                continue;
            res!.Steal(type);
            types.Add(type);
            amounts.Add(res.Stolen(type));
            caps.Add(Res.maxCapacity[type]);
        }
        Log.Debug($"Loot of building {res!.bd_idx}: {res.StringReport()}");
        VillageMain.res!.PlusRes([res!.gold_stolen, res.iron_stolen, res.gas_stolen, res.titanium_stolen]);
        qz_battleresource.RefreshResources();
        SoundMng.Play("box");
        Effect.Instance.ResourceAction(types, bd!.Object.Position, amounts, caps);
        if (qz_demomanager.IsRecording)
            qz_demomanager.AddRecord(
                new()
                {
                    recordType = RecordType.RES_BOX_DEAD,
                    recordId = recordId,
                    extraData = qz_battleresource.currentResRecord,
                }
            );
        bd.HealthDestroy(true);
        Object.Active = false;
    }

    // For replays

    public void InitForRecord(int par) => Show(par);

    public void KillForRecord()
    {
        SoundMng.Play("box");
        Object.Destroy();
    }
}
