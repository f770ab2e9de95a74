namespace Foothold.Client;

/// <summary>The squads' buttons at the start of a battle, and the soldiers in them.</summary>
public sealed partial class UI_VillageMenu
{
    public SceneObject UnitButtonLayer = null!;
    public SceneObject UGUILandGrid = null!;
    public SceneObject UGUIAirGrid = null!;
    public UI_MenuSkill? UIMenuSkill;

    /// <summary>The mark under units that will follow the next order.</summary>
    public Template? targetMark = BattleMarks.Selected;

    /// <summary>The squads' soldiers, by their place in the deck. They are created before the battle begins.</summary>
    public readonly Dictionary<int, PoolManager> poolUnits = [];

    public void SetDropIconsNew()
    {
        if (qz_tutorialmanager.playIntro)
            SetDropIcons();
        else
            ShowSquads(DeckSquads());
    }

    /// <summary>Shows the squads in barracks and hangars. In the opening battle, those are the ones that its story requires.</summary>
    public void SetDropIcons() =>
        ShowSquads(
            from barrack in ud.GetBarrackData()
            where barrack.GarrisonSize > 0
            select Squad(barrack.UniqueId, barrack.GarrisonType, barrack.GarrisonSize, barrack.ActionLevel)
        );

    void ShowSquads(IEnumerable<Json> squads)
    {
        poolUnits.Clear();
        TFUtil.DestroyChildren(UGUILandGrid);
        TFUtil.DestroyChildren(UGUIAirGrid);
        DropUnitButton.Forget();
        foreach (var squad in squads)
            AddSquad(squad);
        ResetHint();
    }

    IEnumerable<Json> DeckSquads()
    {
        var deck = ud.GetUnitDeck();
        for (var slot = 1; slot <= UserData.Squads; slot++)
            if (deck[$"n{slot}"].Int is > 0 and var count)
                yield return Squad(slot, deck[$"id{slot}"].Int, count, level: 0);
    }

    static Json Squad(int slot, int unit, int count, int level)
    {
        var squad = Json.NewObject();
        squad["id"] = unit;
        squad["num"] = count;
        squad["idx"] = slot;
        squad["isAir"] = SpecUnit.GetSpecWithId(unit).parachute != 0;
        squad.ActionLevel = level;
        return squad;
    }

    void AddSquad(Json squad)
    {
        var grid = squad["isAir"].Bool ? UGUIAirGrid : UGUILandGrid;
        var holder = ud.MyUnitHolderNew(squad);
        qz_bundlemanager.GetSafePrefab("UI/Final/Drop Unit Button")!.Make<DropUnitButton>(grid).Init(holder);
        if (TFGrid.GetUnitPrefab(holder.unitSpecId) is not { } template)
            return;
        var soldiers = new PoolManager();
        soldiers.InitPool(template, holder.count, UnitBattle.unitContainner!, false);
        poolUnits[squad["idx"].Int] = soldiers;
    }

    /// <summary>Selects all units ashore for the next order.</summary>
    public static void ClickAllBtn() => DropUnitButton.ActivateAllControl();

    /// <summary>
    /// Shows the line above the bars as it is while nothing is selected. Until the first squad has been sent, it says how to begin,
    /// except in the tutorial, which explains that. Afterwards it is hidden until the player retreats.
    /// </summary>
    public static void ResetHint()
    {
        var battle = BattleState.Now;
        if (battle is { isRetreat: true, battleGameOver: false })
        {
            ShowHint("flag", Lang.Get("ui_battle_retreating"));
            return;
        }
        var isGuided = qz_tutorialmanager.playIntro || qz_tutorialmanager.isTutorialRunning || qz_demomanager.IsPlayback;
        var isOpen = !qz_pvpbattle.IsPreview && !battle.battleGameOver;
        var isNew = DropUnitButton.allUnitList.Count > 0 && !battle.hasDispatchedUnit;
        ShowHint("helmet", isNew && isOpen && !isGuided ? Lang.Get("ui_battle_hint_first") : "");
    }

    /// <summary>Shows a line above the bars that says what the next tap does. An empty text hides the line.</summary>
    public static void ShowHint(string icon, string words)
    {
        if (instance.OrNull()?.fight is not { } fight)
            return;
        fight.Hint.Active = words.Length > 0;
        fight.HintIcon.Picture = icon;
        fight.HintWords.Text = words;
    }
}
