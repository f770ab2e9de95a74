namespace Foothold.Client;

/// <summary>
/// The button of a squad. At first it selects the squad for landing, and the next tap on the shore lands it; after that it
/// selects the squad for orders, and every tap on the field gives it one.
/// </summary>
public sealed partial class DropUnitButton() : PulsingButton(1.1f)
{
    sealed class FieldState
    {
        public readonly List<DropUnitButton> allUnitList = [];
        public readonly List<DropUnitButton> dropedUnitList = [];
    }

    public enum BtnType
    {
        land,
        air,
    }

    const double RedrawSeconds = 0.5;

    public static readonly Template Template = new(
        "UI/Final/Drop Unit Button",
        root =>
        {
            var squad = root.Add<DropUnitButton>().Sized(SquadCard.Width, SquadCard.Height);
            squad.card = squad.SquadCard().Fill();
            squad.card.Button.Clicked += squad.Press;
            // Players double-click a squad to see where it is
            squad.card.Button.CountsQuickClicks = true;
            squad.card.Button.Hint(() => SquadKeys.Name(squad.Title, squad.card.Button), Side.Above, UI_MenuSkill.MustStayVisible);
        }
    );

    /// <summary>All squads, in the order of their buttons.</summary>
    public static List<DropUnitButton> allUnitList => Site.Now.Of<FieldState>().allUnitList;

    /// <summary>The squads that were sent, in that order.</summary>
    public static List<DropUnitButton> dropedUnitList => Site.Now.Of<FieldState>().dropedUnitList;

    public VillageUnitStats.UnitHolder holder = null!;
    public BtnType btnType;
    public int uniqueIdBuilding;
    public int unitCount;
    public bool droped;
    public bool allDead;

    /// <summary>The squad's soldiers alive on the field.</summary>
    public readonly List<UnitBattle> controlUnits = [];

    SquadCard card = null!;

    /// <summary>How many soldiers have landed, or never will.</summary>
    int landed;

    public bool IsComing => landed < unitCount;

    public string Title => Lang.Get(SpecUnit.GetSpecWithId(holder.unitSpecId).name);

    /// <summary>The icon for how the squad gets to the field: by parachute, by boat or, inland, on foot.</summary>
    public string Arrival =>
        btnType == BtnType.air ? "parachute"
        : TFGrid.instance!.isOcean ? "boat"
        : "flag";

    /// <summary>Selects the squad. In the opening battle, that only works once the story points at the button.</summary>
    void Press()
    {
        if (!droped && !qz_tutorialmanager.Allows(Object))
            return;
        ActivateDropButton();
        if (BattleState.Now.Selection.Squad == this)
            VillageCamera.instance!.ShowLandingZone();
    }

    public void Init(VillageUnitStats.UnitHolder squad)
    {
        holder = squad;
        uniqueIdBuilding = squad.uniqueIdBuilding;
        unitCount = squad.count;
        btnType = squad.isAirdrop ? BtnType.air : BtnType.land;
        allUnitList.Add(this);
        Show();
        qz_tutorialmanager.instance.OrNull()?.AddObject(Object, $"SEND_UNIT_{squad.unitSpecId}");
    }

    /// <summary>Starts watching again whenever the button is shown, because hiding it for the preview has stopped that.</summary>
    protected override void OnEnabled() => Run(Watch());

    /// <summary>Redraws the button regularly, because the health of the soldiers changes all the time.</summary>
    IEnumerator<Wait> Watch()
    {
        while (!allDead)
        {
            if (droped)
                Show();
            yield return Wait.Seconds(RedrawSeconds);
        }
    }

    public override void Show() => Show(SquadState);

    SquadState SquadState
    {
        get
        {
            var selection = BattleState.Now.Selection;
            return allDead ? SquadState.Lost
                : selection.Squad == this ? SquadState.Selected
                : !droped ? SquadState.Ready
                : selection.Commanded.Contains(this) ? SquadState.Commanded
                : IsOnItsWay ? SquadState.Landing
                : SquadState.Fighting;
        }
    }

    /// <summary>Whether the squad was sent, but none of its soldiers is ashore yet.</summary>
    bool IsOnItsWay => IsComing && controlUnits.Count == 0;

    /// <summary>The health of the whole squad, from 0 to 1.</summary>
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

    void Show(SquadState squadState)
    {
        var row = SpecUnit.GetSpecWithId(holder.unitSpecId);
        card.Show(
            new(
                row.icon ?? "helmet",
                row.ammoId ?? "rifle",
                controlUnits.Count + unitCount - landed,
                squadState,
                HealthLeft,
                IsReinforced: holder.count > holder.originalCount,
                Arrival: Arrival
            )
        );
    }

    /// <summary>Forgets all squads, for a new battle.</summary>
    public static void Forget()
    {
        dropedUnitList.Clear();
        allUnitList.Clear();
    }
}
