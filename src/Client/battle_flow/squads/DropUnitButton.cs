namespace Foothold.Client;

/// <summary>
/// The key of a squad. First it calls the squad, and the next tap on the shore lands it; then it chooses the squad, and the next
/// tap on the field leads it.
/// </summary>
public sealed partial class DropUnitButton() : BouncingKey(1.1f)
{
    public enum BtnType
    {
        land,
        air,
    }

    const double LookSeconds = 0.5;

    public static readonly Template Template = new(
        "UI/Final/Drop Unit Button",
        root =>
        {
            var squad = root.Add<DropUnitButton>().Sized(SquadCard.Width, SquadCard.Height);
            squad.card = squad.SquadCard().Fill();
            squad.card.Button.Clicked += squad.ActivateDropButton;
        }
    );

    /// <summary>The squad that was called.</summary>
    public static DropUnitButton? activated;

    /// <summary>Those that the next order is for, those that were sent, and all.</summary>
    public static readonly List<DropUnitButton> clickUntList = [];
    public static readonly List<DropUnitButton> dropedUnitList = [];
    public static readonly List<DropUnitButton> allUnitList = [];
    static DropUnitButton? prevDropBtn;

    SquadCard card = null!;
    Duty duty;

    public VillageUnitStats.UnitHolder holder = null!;
    public BtnType btnType;
    public int uniqueIdBuilding;
    public int unitCount;
    public bool droped;
    public bool allDead;

    /// <summary>Who of them is alive on the field.</summary>
    public readonly List<UnitBattle> controlUnits = [];
    int landed;

    /// <summary>Not all of them have set foot on the field yet.</summary>
    public bool IsComing => landed < unitCount;

    public void Init(VillageUnitStats.UnitHolder squad)
    {
        holder = squad;
        uniqueIdBuilding = squad.uniqueIdBuilding;
        unitCount = squad.count;
        btnType = squad.isAirdrop ? BtnType.air : BtnType.land;
        SetStatButton(0);
        allUnitList.Add(this);
        qz_tutorialmanager.instance.OrNone()?.AddObject(Object, $"SEND_UNIT_{squad.unitSpecId}");
    }

    /// <summary>Each time: the keys are hidden while a base is only looked at.</summary>
    protected override void OnEnabled() => Run(Watch());

    /// <summary>0 ready, 1 sent, 2 lost, 3 chosen.</summary>
    public void SetStatButton(int type)
    {
        if (type == 1)
        {
            isFlare = false;
            targetHit = null;
        }
        ShowAs(
            type switch
            {
                0 => Duty.Ready,
                1 => Duty.Fighting,
                2 => Duty.Lost,
                _ => Duty.Chosen,
            }
        );
    }

    void ShowAs(Duty duty)
    {
        this.duty = duty;
        var row = SpecUnit.GetSpecWithId(holder.unitSpecId);
        var isWaiting = !droped;
        var shown = duty == Duty.Fighting && controlUnits.Count == 0 && IsComing ? Duty.Landing : duty;
        float left = 0;
        float whole = 0;
        foreach (var unit in controlUnits)
        {
            left = left + unit.hp;
            whole = whole + unit.maxHp;
        }
        card.Show(
            new(
                row.icon ?? "helmet",
                row.ammoId ?? "rifle",
                isWaiting || shown == Duty.Landing ? unitCount : controlUnits.Count,
                shown,
                whole > 0 ? left / whole : 1,
                holder.count > holder.originalCount,
                holder.isAirdrop
            )
        );
    }

    /// <summary>How they are, all together.</summary>
    IEnumerator<Wait> Watch()
    {
        while (!allDead)
        {
            if (droped)
                ShowAs(duty);
            yield return Wait.Seconds(LookSeconds);
        }
    }

    /// <summary>A new battle has squads of its own.</summary>
    public static void Forget()
    {
        activated = null;
        prevDropBtn = null;
        clickUntList.Clear();
        dropedUnitList.Clear();
        allUnitList.Clear();
        UI_VillageMenu.ShowHint("boat", "");
    }
}
