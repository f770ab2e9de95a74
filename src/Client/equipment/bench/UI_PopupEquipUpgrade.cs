namespace Foothold.Client;

/// <summary>Upgrades a piece of equipment, one level at a time, for supplies and gold.</summary>
public sealed partial class UI_PopupEquipUpgrade : Component
{
    /// <summary>The highest number of value groups that a piece can have.</summary>
    const int Groups = 3;

    /// <summary>The size of this window and of the one for merging.</summary>
    internal static readonly Vector2 Size = new(924, 888);

    public static readonly Template Template = new(
        "UI_2/UI_PopupEquipUpgrade",
        root => root.OnCanvas(Screens.Popups).Add<UI_PopupEquipUpgrade>().Build()
    )
    {
        Sample = root => root.Require<UI_PopupEquipUpgrade>().SetupUI(SampleEquipment.Give(10, 4)),
    };

    public static UI_PopupEquipUpgrade? s_instance => World.The<UI_PopupEquipUpgrade>();

    public int cur_equip_parts_idx;
    public int cur_spec_id;

    /// <summary>Called with the server's answer, for the list that opened this window.</summary>
    public Action<WWWHelper.Res>? serverCompleteResult;
    readonly Stat[] stats = new Stat[Groups];
    Stat levels = null!;
    UIEquipItem m_uiEquipItem = null!;
    Label name = null!;
    Label kind = null!;
    Label m_curLevelText = null!;
    Label m_materialDescription = null!;
    Bar progress = null!;
    PartRequirement material = null!;
    Cost price = null!;
    Button m_upgradeBtn = null!;

    void Build()
    {
        var window = this.Window(Size, Lang.Get("ui_btn_upgrade"), Close);
        var page = window.Page;
        var bench = page.Surface(Recipes.Card(), "Piece").AtTop(24, 222, 24, 24);
        m_uiEquipItem = UIEquipItem.Template.Make<UIEquipItem>(bench.Object).AnchorAt(0, .5f, 186, 186, 18);
        name = bench.Text("", Theme.OnPaper(Theme.Heading, Weight.Heavy)).AtTop(27, 45, 228, 18);
        m_curLevelText = bench.Text("", Theme.OnPaper(Theme.Strong, Weight.Bold)).AtTop(81, 36, 228, 18);
        progress = bench.Progress(0, Theme.FillXp).AtTop(132, 24, 231, 24);
        kind = bench.Text("", Theme.Quiet(Theme.Body)).AtTop(168, 33, 228, 18);
        var rows = page.Column(0, name: "Stats").AtTop(255, Stat.Flat + Groups * Stat.Height, 24, 24);
        levels = rows.Stat("up");
        for (var i = 0; i < Groups; i++)
            stats[i] = rows.Stat("info");
        var needs = page.Row(18, name: "Needs").AtTop(480, 96, 24, 24);
        material = needs.PartRequirement().Growing();
        price = needs.Cost("gold", "", buy: OnClickEquipUpgrade).Growing().Height(96);
        m_materialDescription = page.Text("", Theme.Quiet(Theme.Body), Align.Center, Wrap.Words).AtTop(585, 66, 24, 24);
        m_upgradeBtn = page.Button(Lang.Get("ui_btn_upgrade"), Theme.Amber, OnClickEquipUpgrade, "up", Theme.Heading)
            .AtBottom(24, 99, 24, 24)
            .Named("BtnUpgradePiece");
        this.Shows(UpdateUI, "user", "user_upgrade_parts");
    }

    public void SetupUI(int param_equip_parts_idx)
    {
        if (UserData.GetUserEquipParts(param_equip_parts_idx) is null)
        {
            Close();
            return;
        }
        cur_equip_parts_idx = param_equip_parts_idx;
        UpdateUI();
    }

    public void UpdateUI()
    {
        if (UserData.GetUserEquipParts(cur_equip_parts_idx) is not { } item)
            return;
        var row = SpecEquipParts.GetSpecWithId(cur_spec_id = item.ItemType);
        var level = item.Level;
        var cost = CalcUpgradeCost(item, row);
        m_uiEquipItem.UpdateUI(item);
        name.Style = name.Style.In(Grade.Of(row.grade).Text);
        TFUtil.SetUiText(name, Lang.Get(row.name));
        TFUtil.SetUiText(kind, EquipmentTexts.KindOf(row));
        TFUtil.SetUiText(m_curLevelText, Lang.Get("ui_level_val", TFUtil.OutOf(level, row.maxlv)));
        progress.Value = (float)level / row.maxlv;
        TFUtil.SetUiText(levels.Name, Lang.Get(cost.IsMaxLevel ? "ui_max_level" : "ui_level"));
        levels.Icon.Picture = cost.IsMaxLevel ? "medal" : "up";
        levels.Show(TFUtil.NumberFormat(level), cost.IsMaxLevel ? "" : TFUtil.NumberFormat(level + 1));
        for (var group = 0; group < Groups; group++)
            MakeStatus(group, level, row.maxlv, row.statusList[group], row.val_statusList[group]);
        var supplies = SpecUpgradeParts.GetSpecWithId(row.upgrade_parts);
        var hint =
            !cost.IsMaxLevel ? Lang.Get(supplies.desc)
            : EquipmentRules.CanMerge(row, level) ? Lang.Get("ui_equip_merge_next", TFUtil.NumberFormat(row.synth_need_count))
            : "";
        TFUtil.SetUiText(m_materialDescription, hint);
        material.Object.Parent!.Active = !cost.IsMaxLevel;
        SetUpgradeButtonState(!cost.IsMaxLevel && cost.MissingMat <= 0, cost.Gold);
        if (!cost.IsMaxLevel)
            material.Show(supplies.icon_name!, Lang.Get(supplies.name), cost.Mat - cost.MissingMat, cost.Mat);
    }

    /// <summary>Updates the button and its price. The button may look disabled, but a press on it still says why.</summary>
    public void SetUpgradeButtonState(bool state, int costGold)
    {
        m_upgradeBtn.ShownAs = state ? null : State.Disabled;
        price.Show(costGold, 0, canOrder: state);
    }

    /// <summary>The price of the next level, and the missing supplies; negative if some are left over.</summary>
    readonly record struct UpgradeCost(int Gold, int Mat, int MissingMat, bool IsMaxLevel);

    static UpgradeCost CalcUpgradeCost(Json item, SpecEquipParts.Info row)
    {
        var level = item.Level;
        if (level >= row.maxlv)
            return new(-1, -1, 0, true);
        var (supplies, count, gold) = EquipmentRules.UpgradePrice(row, level);
        return new(gold, count, count - UserData.instance!.Held(new(GoodsKind.UpgradeParts, supplies)), false);
    }

    /// <summary>Shows a group's current value, and its value at the next level.</summary>
    void MakeStatus(int group, int level, int highest, string[] names, float[] values)
    {
        stats[group].Object.Active = names.Length > 0;
        if (names.Length == 0 || SpecVars.GetParamEquip($"param_{names[0]}") is not { } entry)
            return;
        // Only targets come in groups: "Against soldiers, against tanks"
        var targets = names.Select(name => Lang.Get(SpecVars.GetParamEquip($"param_{name}")?.langKey));
        TFUtil.SetUiText(
            stats[group].Name,
            World.Language.List(
                targets.Select((words, i) => i > 0 && words.Length > 0 ? char.ToLowerInvariant(words[0]) + words[1..] : words)
            )
        );
        stats[group].Icon.Picture = entry.iconName;
        var now = values[level - 1];
        var next = values[Math.Min(level, highest - 1)];
        stats[group].Show(Text(now), level < highest ? Text(next) : "", now / values[^1], next / values[^1]);

        string Text(float value) =>
            $"+{UI_PopupEquipListView.MakeStatusString(names, value)}{(entry.valueUnit == "per" ? World.Language.PercentSign : "")}";
    }

    public void OnClickEquipUpgrade()
    {
        if (UserData.GetUserEquipParts(cur_equip_parts_idx) is not { } item)
            return;
        var cost = CalcUpgradeCost(item, SpecEquipParts.GetSpecWithId(item.ItemType));
        if (cost.IsMaxLevel)
            m_upgradeBtn.Refuse(Lang.Get("ui_already_max_level"));
        else if (cost.Mat < 1 || cost.Gold < 1)
            Log.Error($"This level has no price: {item}");
        else if (cost.MissingMat > 0)
            m_upgradeBtn.Refuse(Lang.Get("ui_item_upgrade_material_lack", TFUtil.NumberFormat(cost.MissingMat)));
        else
            VillageMain.res!.Pay([cost.Gold], is_cash => EquipUpgrade(cur_equip_parts_idx, is_cash), closeTop: false, Close, Close);
    }

    public void EquipUpgrade(int param_equip_parts_idx, int is_cash) =>
        WWWHelper.Post2GameServer(
            "/Parts/EquipUpgrade",
            new() { ItemId = param_equip_parts_idx, PaymentType = is_cash },
            answer =>
            {
                serverCompleteResult?.Invoke(answer);
                if (IsDestroyed)
                    return;
                UpdateUI();
                m_upgradeBtn.Rest();
                m_uiEquipItem.ShowUpgradeFx();
                SoundMng.Play("anvil");
            }
        );

    public void Close() => Object.Destroy();
}
