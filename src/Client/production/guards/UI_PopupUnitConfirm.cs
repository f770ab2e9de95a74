using System.Globalization;

namespace Foothold.Client;

/// <summary>Asks before ordering as many units as the selected building still has room for.</summary>
public sealed class UI_PopupUnitConfirm : Component
{
    /// <summary>The units that the tutorial trains.</summary>
    static readonly int[] taught =
    [
        UnitId.Rifleman,
        UnitId.Grenadier,
        UnitId.Paratrooper,
        UnitId.LightTank,
        UnitId.GaldrianRifleman,
        UnitId.GaldrianGrenadier,
        UnitId.GaldrianParatrooper,
        UnitId.GaldrianLightTank,
    ];

    public static readonly Template Template = new(
        "UI New/PopupUnitConfirm_t",
        root => root.OnCanvas(Screens.Popups).Add<UI_PopupUnitConfirm>().Build()
    )
    {
        Sample = root => root.Require<UI_PopupUnitConfirm>().Show(SpecUnit.GetSpecWithId(1), 2, 7),
    };

    public int unitSpecId = -1;
    public int unitTechLevel;
    public BuildingUnitMake? bum;
    public SpecBuilding.Info? bldSpec;
    public SpecUnit.Info? unitSpec;
    public Label unitNameLabel = null!;
    public Label unitCountLabel = null!;
    public Label costTimeLabel = null!;
    public Label goldCostLabel = null!;
    public Surface unitImage = null!;
    public Button confirmButton = null!;
    public bool hasClosed;
    Building? building;

    static UserData ud => UserData.instance!;

    void Build()
    {
        var window = this.Window(Window.Small, Lang.Get("ui_btn_train"), Close);
        unitImage = window.Page.Surface(Recipes.Scene(null), "Picture").At(27, 27, 264, 204);
        unitImage.IsUpright = true;
        var tag = unitImage.Surface(Recipes.Tag(), "Count").AnchorAt(1, 1, 0, 42, -6, -6);
        tag.AsRow(padding: new(12, 0));
        unitCountLabel = tag.Text("", Theme.OnDark(Theme.Strong, Weight.Heavy));
        var facts = window.Page.Column(15).AtTop(27, 204, 318, 27);
        unitNameLabel = facts.Text("", Theme.OnPaper(Theme.Heading, Weight.Heavy)).Height(48);
        goldCostLabel = Fact("gold");
        costTimeLabel = Fact("clock");
        confirmButton = window
            .Page.Button(Lang.Get("ui_btn_train"), Theme.Amber, TryMakeUnit, size: Theme.Heading)
            .AtBottom(24, 90, 24, 24);

        Label Fact(string icon)
        {
            var well = facts.Well(name: icon).Height(63);
            well.Picture(icon).AnchorAt(0, .5f, 48, 48, 12);
            return well.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).Fill(78, 0, 12);
        }
    }

    public void SetUnitSpecId(int id) => unitSpecId = id;

    protected override void OnStarted()
    {
        if (unitSpec is not null)
            return;
        if (unitSpecId < 0)
        {
            Log.Error("No unit to train was given");
            return;
        }
        if (Building.selectedBuilding.OrNull()?.Get<Building>() is not { } selected)
        {
            PopUp.ShowAlert(Lang.Get("오류가 발생했습니다. 건물 선택이 불완전합니다."));
            return;
        }
        building = selected;
        bum = selected.Object.GetOrAdd<BuildingUnitMake>();
        bldSpec = selected.specBldInfo;
        if (taught.Contains(unitSpecId))
            qz_tutorialmanager.instance.OrNull()?.AddObject(confirmButton.Object, "POPUP_UNIT_CONFIRM");
        var unit = SpecUnit.GetSpecWithId(unitSpecId);
        unitSpec = unit;
        Draw();
        this.Shows(Draw, "user", "building", "tech_unit");

        void Draw() => Show(unit, Math.Max(1, ud.GetUnitTechLevel(unitSpecId)), GetAvailableCount());
    }

    void Show(SpecUnit.Info unit, int level, int count)
    {
        unitSpec = unit;
        unitTechLevel = level;
        TFUtil.SetUiText(unitNameLabel, Lang.Get("ui_unit_at_level", Lang.Get(unit.name), TFUtil.NumberFormat(level)));
        unitImage.Recipe = Recipes.Scene(
            qz_imagepreloader.GetSprite(string.Create(CultureInfo.InvariantCulture, $"Icon_Unit_{unit.id:D2}")),
            zoom: 1.2f
        );
        unitCountLabel.Text = $"×{TFUtil.NumberFormat(count)}";
        TFUtil.SetUiText(costTimeLabel, TFUtil.ShownTime(count * unit.trainTime));
        goldCostLabel.ShowPrice(Price(count), 0);
        confirmButton.Interactable = count > 0;
    }

    int Price(int count) => count * Training.Price(unitSpec!, unitTechLevel);

    public int GetAvailableCount() => bum!.CountThatFits(unitSpec!);

    public void TryMakeUnit()
    {
        if (building.OrNull() is not { } target)
            return;
        var held = target.infoJson!.GarrisonType;
        if (target.infoJson.GarrisonSize <= 0 || held == unitSpecId)
        {
            Order(target);
            return;
        }
        // If the player says no, this window is still open
        ReplaceQuestion.Ask(held, unitSpec!, () => Order(target));
    }

    void Order(Building target)
    {
        if (UserData.IsOrdered(target))
        {
            confirmButton.Refuse(Lang.Get("ERR_ACT_STATE"));
            return;
        }
        var count = GetAvailableCount();
        if (count > 0)
            VillageMain.res!.Pay([Price(count)], is_cash => Send(target, count, is_cash));
    }

    void Send(Building target, int count, int is_cash) =>
        WWWHelper.PostQueue(
            "Unit/Train",
            new()
            {
                UniqueId = target.infoJson!.UniqueId,
                UnitType = unitSpecId,
                ["unit_lv"] = unitTechLevel,
                ["train_cnt"] = count,
                PaymentType = is_cash,
            },
            answer =>
            {
                Close();
                if (!target.IsDestroyed)
                    DoMake(target, count);
                // The list of units was for this building. By now, another one's may be open
                if (answer.IsAwaited)
                    TFGrid.instance!.ClosePopUp(TFGrid.PopUpType.OLD_BAR);
            }
        );

    void DoMake(Building target, int count)
    {
        var making = target.Object.GetOrAdd<BuildingUnitMake>();
        making.SetUnderMaking(true);
        var held = target.infoJson!.GarrisonType;
        if (held != unitSpecId)
            making.SetUnit(held, 0, false);
        making.MakeUnitStart(unitSpecId, count, unitSpec!.trainTime, target.infoJson.ActionEnd, null);
        TFGrid.UnloadUnusedUnitPrefab();
        if (target.isSelected)
            making.ShowMenu();
        VillageMain.instance!.CheckShowDefenceBatch();
    }

    public void Close()
    {
        if (hasClosed)
            return;
        hasClosed = true;
        Object.Destroy();
    }
}
