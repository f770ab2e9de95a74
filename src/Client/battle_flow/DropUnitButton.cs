using System.Globalization;

namespace Foothold.Client;

/// <summary>
/// The key of a squad. First it calls the squad, and the next tap on the shore lands it; then it chooses the squad, and the next
/// tap on the field leads it.
/// </summary>
public sealed partial class DropUnitButton : Component
{
    public enum BtnType { land, air }

    const float Size = 132;

    public static readonly Template Template = new("UI/Final/Drop Unit Button", root =>
    {
        var squad = root.Add<DropUnitButton>();
        var key = squad.IconKey("helmet", "", Look.Field, squad.ActivateDropButton).Fill();
        root.GetOrAdd<Box>().Sized(Size, Size);
        (squad.picture, squad.number) = (key.Object.GetInChildren<Image>().First(), key.Badge());
    });

    /// <summary>The squad that was called.</summary>
    public static DropUnitButton? activated;
    /// <summary>Those that the next order is for, those that were sent, and all.</summary>
    public static readonly List<DropUnitButton> clickUntList = [], dropedUnitList = [], allUnitList = [];
    static DropUnitButton? prevDropBtn;

    Image picture = null!;
    Badge number = null!;

    public VillageUnitStats.UnitHolder holder = null!;
    public BtnType btnType;
    public int uniqueIdBuilding, unitCount;
    public bool droped, allDead;
    /// <summary>Who of them is alive on the field.</summary>
    public readonly List<UnitBattle> controlUnits = [];
    int landed;
    Tween? tn;

    public void Init(VillageUnitStats.UnitHolder squad)
    {
        (holder, uniqueIdBuilding, unitCount, btnType) = (squad, squad.uniqueIdBuilding, squad.count, squad.isAirdrop ? BtnType.air : BtnType.land);
        picture.Picture = SpecUnit.GetSpecWithId(squad.unitSpecId).icon;
        ShowCount(squad.count);
        SetStatButton(0);
        allUnitList.Add(this);
        qz_tutorialmanager.instance.OrNone()?.AddObject(Object, $"SEND_UNIT_{squad.unitSpecId}");
    }

    void ShowCount(int count) => number.Text = count.ToString(CultureInfo.InvariantCulture);

    /// <summary>0 ready, 1 sent, 2 lost, 3 chosen.</summary>
    public void SetStatButton(int type)
    {
        if (type == 1) (isFlare, targetHit) = (false, null);
    }

    /// <summary>A new battle has squads of its own.</summary>
    public static void Forget()
    {
        (activated, prevDropBtn) = (null, null);
        clickUntList.Clear();
        dropedUnitList.Clear();
        allUnitList.Clear();
    }

    public void BounceOn()
    {
        BounceOff();
        tn = World.Tweens.Scale(Object).To(new(1.1f), 0.3).Repeat(Loop.YoYo);
    }

    public void BounceOff()
    {
        tn?.Stop();
        Object.LocalScale = Vector3.One;
    }
}
