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
            squad.card.Button.Clicked += squad.Press;
        }
    );

    /// <summary>In the order of the bar.</summary>
    public static List<DropUnitButton> allUnitList => Site.Now.squads;

    /// <summary>In the order in which they were sent.</summary>
    public static List<DropUnitButton> dropedUnitList => Site.Now.sent;

    public VillageUnitStats.UnitHolder holder = null!;
    public BtnType btnType;
    public int uniqueIdBuilding;
    public int unitCount;
    public bool droped;
    public bool allDead;

    /// <summary>Who of them is alive on the field.</summary>
    public readonly List<UnitBattle> controlUnits = [];

    SquadCard card = null!;

    /// <summary>How many have set foot on the field, or never will.</summary>
    int landed;

    public bool IsComing => landed < unitCount;

    /// <summary>In the story a squad waits until it is pointed at.</summary>
    void Press()
    {
        if (droped || qz_tutorialmanager.Lets(Object))
            ActivateDropButton();
    }

    public void Init(VillageUnitStats.UnitHolder squad)
    {
        holder = squad;
        uniqueIdBuilding = squad.uniqueIdBuilding;
        unitCount = squad.count;
        btnType = squad.isAirdrop ? BtnType.air : BtnType.land;
        allUnitList.Add(this);
        Show();
        qz_tutorialmanager.instance.OrNone()?.AddObject(Object, $"SEND_UNIT_{squad.unitSpecId}");
    }

    /// <summary>Each time: the keys are hidden while a base is only looked at.</summary>
    protected override void OnEnabled() => Run(Watch());

    /// <summary>Their health changes all the time.</summary>
    IEnumerator<Wait> Watch()
    {
        while (!allDead)
        {
            if (droped)
                Show();
            yield return Wait.Seconds(LookSeconds);
        }
    }

    public override void Show() => Show(Duty);

    Duty Duty
    {
        get
        {
            var hand = BattleCourse.Now.Hand;
            return allDead ? Duty.Lost
                : hand.Squad == this ? Duty.Called
                : !droped ? Duty.Ready
                : hand.Led.Contains(this) ? Duty.Chosen
                : IsOnItsWay ? Duty.Landing
                : Duty.Fighting;
        }
    }

    /// <summary>Nobody of them is ashore yet.</summary>
    bool IsOnItsWay => IsComing && controlUnits.Count == 0;

    /// <summary>Of all of them together, from 0 to 1.</summary>
    float HealthLeft
    {
        get
        {
            var left = 0f;
            var whole = 0f;
            foreach (var unit in controlUnits)
            {
                left += unit.hp;
                whole += unit.maxHp;
            }
            return whole > 0 ? left / whole : 1;
        }
    }

    void Show(Duty duty)
    {
        var row = SpecUnit.GetSpecWithId(holder.unitSpecId);
        card.Show(
            new(
                row.icon ?? "helmet",
                row.ammoId ?? "rifle",
                controlUnits.Count + unitCount - landed,
                duty,
                HealthLeft,
                IsReinforced: holder.count > holder.originalCount,
                IsAirborne: holder.isAirdrop
            )
        );
    }

    /// <summary>A new battle has squads of its own.</summary>
    public static void Forget()
    {
        dropedUnitList.Clear();
        allUnitList.Clear();
        UI_VillageMenu.ShowHint("", "");
    }
}
