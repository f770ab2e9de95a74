namespace Foothold.Client;

/// <summary>
/// Anything placed on a field: a building, a ship at its berth, a tree or a rock. Its record is the one in the player's data, so
/// that a merged answer shows at once.
/// </summary>
public sealed partial class Building : Component, IFixedStep
{
    /// <summary>How far in front of a building's middle its sign has to be, in cells.</summary>
    const float SignGap = 0.7f;

    public enum PickingType
    {
        Building,
        Ship,
        Environment,
    }

    // Set by the template
    public PickingType pickingType;

    /// <summary>The building's first cell, relative to its origin.</summary>
    public Vector2 boundMin;

    /// <summary>The building's last cell, relative to its origin.</summary>
    public Vector2 boundMax;
    public List<BuildingVariation> bv = [];
    public SpriteSet[] debris = [];

    // The building's record. Trees and rocks have a different kind
    public Json? infoJson;
    public Json? treeOnlyData;
    public SpecBuilding.Info? specBldInfo;
    public SpecShip.Info? specShipInfo;
    public int uniqueId;
    public int specId;
    public int level;
    public bool isInstalled;

    // The building's pictures and sounds
    public SpriteView? buildingSprite;
    public SceneObject? variPrefabs;
    public int beforeVariIndex = -1;
    public SoundObject? sObj;
    public UI_Manager? um;
    public UserData? ud;

    public Building()
    {
        site = new(this);
        wounds = new(this);
        repair = new(this);
        opening = new(this);
        Loot = new(this);
    }

    /// <summary>
    /// The building's rubble. It depends on the position: neighbours collapse in different ways, but each looks the same again in
    /// a replay.
    /// </summary>
    public SpriteSet? debrisSprite => debris.Length == 0 ? null : BuildingModels.ChanceAt(Object.Position).Pick(debris);

    /// <summary>The centre of its cells, relative to its origin.</summary>
    internal Vector3 Middle => new((boundMin.X + boundMax.X) / 2, 0, (boundMin.Y + boundMax.Y) / 2);

    /// <summary>
    /// The corner closest to the player, relative to its origin. A small sign there hides neither the building nor the goods over
    /// it. Mines and guns are so small that it stands in front of them.
    /// </summary>
    internal Vector3 FrontCorner => Vector3.Min(new(boundMin.X, 0, boundMin.Y), Middle - new Vector3(SignGap, 0, SignGap));

    /// <summary>The position of signs over the building, relative to its origin.</summary>
    internal Vector3 OverRoof => Middle with { Y = 1.5f };

    protected override void OnCreated()
    {
        um = UI_Manager.inst;
        ud = UserData.instance;
        sObj = Get<SoundObject>();
        battle = Get<BuildingBattle>();
        if (pickingType == PickingType.Building)
        {
            navObstacle = Get<Obstacle>();
            health = Get<Health>();
        }
        ui_upgradeSign = Effect.Instance.SetUpgradeSign(this);
        if (ui_upgradeSign is not null)
            ui_upgradeSign.Active = false;
    }

    protected override void OnStarted()
    {
        if (IsPlayback)
        {
            specBldInfo = SpecBuilding.GetSpec(specId);
            battle?.Init(specBldInfo, level);
        }
        else if (pickingType == PickingType.Ship)
            StartShip();
        else if (pickingType == PickingType.Building)
            StartBuilding();
        if (specBldInfo?.ex_type == SpecBuilding.exType.DFO && navObstacle is not null)
            navObstacle.Enabled = false;
    }

    void StartShip()
    {
        specShipInfo ??= SpecShip.GetSpec(specId);
        // The first ship of each nation is the one used in the tutorial
        if (specShipInfo.id == SpecShip.FirstOf(specShipInfo.nation))
            qz_tutorialmanager.instance.OrNull()?.AddObject(Object, "BATTLE_SHIP");
    }

    void StartBuilding()
    {
        if (specBldInfo is null)
        {
            Log.Warning($"{Object.Path} was never given a record, and was removed from the buildings");
            Destroy();
            return;
        }
        var stage = qz_battleresource.currentStageResource;
        stage?.CountBuilding(specBldInfo.id);
        if (specBldInfo.ex_type == SpecBuilding.exType.RMO)
        {
            isMovable = false;
            return;
        }
        if (infoJson is null)
            return;
        if (infoJson.Level is > 0 and var lv && specBldInfo.hp.Length > 0)
            maxHp = specBldInfo.hp.At(lv - 1);
        hp = maxHp;
        hpPercentage = 1;
        if (specBldInfo.atk_bld == 1 && stage is not null)
            stage.targetTotalHp += specBldInfo.destroyrate;
        battle?.Init(specBldInfo, level);
    }

    protected override void OnFrame()
    {
        // Its look may change in the player's hand, when work on it begins or ends
        if (hasLifted)
            ShowOverField(true);
        if (ui_upgradeSign.Exists() && ui_upgradeSign.Active != canUpgrade)
            ui_upgradeSign.Active = canUpgrade;
    }

    protected override void OnDestroyed()
    {
        if (hasLifted)
            Release();
        EndWait();
        harvestUIObj.OrNull()?.Destroy();
        progressBarUI.OrNull()?.Object.Destroy();
        if (ui_upgradeSign.Exists())
            Effect.instance.OrNull()?.HideUpgradeSign(ui_upgradeSign);
        bldList.Remove(this);
    }

    /// <summary>Updates the walls to match the level.</summary>
    /// <param name="lv">0 for the level in the record.</param>
    public void SetLevelVariation(int lv)
    {
        if (bv.Count == 0)
            return;
        var wanted = lv > 0 ? lv : infoJson?.Level ?? 0;
        var index = Math.Max(0, bv.FindLastIndex(look => look.lev <= wanted));
        if (index == beforeVariIndex)
            return;
        beforeVariIndex = index;
        variPrefabs.OrNull()?.DestroyNow();
        variPrefabs = bv[index].prefabs.Make(Object);
        buildingSprite = variPrefabs.Require<SpriteView>();
        if (variPrefabs.Get<BuildingBattle>() is { } turret)
            battle = turret;
    }

    public void ShowMenu() => qz_mainuimanager._sInstance.OrNull()?.actionBtnScript.ShowButton(this);

    public void HideMenu() => qz_mainuimanager._sInstance.OrNull()?.actionBtnScript.OffAllButton();

    public void AddGridOverlayMessage(string msg, string color = "")
    {
        if (msg.Length == 0 || UI_VillageMenu.instance.OrNull() is not { } menu)
            return;
        // If a window is open, the message is shown on top of it
        var isOverWindow = World.Interface.FrontWindowBelow(Screens.News) is not null;
        menu.AddGridOverlayMessage(msg, isOverWindow, specShipInfo?.name ?? NewsSubject(uniqueId));
    }

    /// <summary>What messages about one of the player's buildings are about.</summary>
    internal static string NewsSubject(int uniqueId) => $"building {uniqueId}";

    void Sound(string name) => SoundMng.Play(name);

    static string Text(IFormattable number) => number.ToString(null, System.Globalization.CultureInfo.InvariantCulture);
}
