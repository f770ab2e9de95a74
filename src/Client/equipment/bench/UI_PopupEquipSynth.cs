namespace Foothold.Client;

/// <summary>Merges identical pieces of equipment, all at their highest level, into one of the next grade.</summary>
public sealed partial class UI_PopupEquipSynth : Component
{
    const int MAX_SYNTH_UI_SLOT_COUNT = 5;
    const float UsedSize = 162;
    const float ResultSize = 222;

    public static readonly Template Template = new(
        "UI_2/UI_PopupEquipSynth",
        root => root.OnCanvas(Screens.Popups).Add<UI_PopupEquipSynth>().Build()
    )
    {
        Sample = root => root.Require<UI_PopupEquipSynth>().SetupUI(SampleEquipment.Give(9, 5, 2)),
    };

    public static UI_PopupEquipSynth? s_instance => World.The<UI_PopupEquipSynth>();

    public int cur_equip_parts_idx;
    public int cur_spec_id;
    public int cur_lv;
    public int cur_grade;

    /// <summary>Called with the server's answer, for the list that opened this window.</summary>
    public Action<WWWHelper.Res>? serverCompleteResult;
    readonly SceneObject[] m_beforeSynthItemRoot = new SceneObject[MAX_SYNTH_UI_SLOT_COUNT];
    readonly List<UIEquipItem> m_uiEquipItemArr = [];
    UIEquipItem m_uiItemSynthResult = null!;
    Label name = null!;
    Label gradeNow = null!;
    Label gradeNext = null!;
    Label effectNow = null!;
    Label effectNext = null!;
    SceneObject arrow = null!;
    SceneObject light = null!;
    Row places = null!;
    Cost price = null!;
    Button m_synthBtn = null!;

    void Build()
    {
        var window = this.Window(UI_PopupEquipUpgrade.Size, Lang.Get("ui_btn_merge"), Close);
        var page = window.Page;
        light = page.Surface(Recipes.Burst(), "Light").AnchorAt(.5f, 1, 480, 480, 0, -120).Object;
        places = page.Row(12, along: Align.Center, name: "Used").AtTop(21, UsedSize, 12, 12);
        for (var i = 0; i < MAX_SYNTH_UI_SLOT_COUNT; i++)
            m_beforeSynthItemRoot[i] = places.Surface(ArmySurfaces.Socket(), "Place").Sized(UsedSize, UsedSize).Object;
        arrow = page.Picture("down", 72).AnchorAt(.5f, 1, 72, 72, 0, -186).Object;
        m_uiItemSynthResult = UIEquipItem.Template.Make<UIEquipItem>(page.Object).AnchorAt(.5f, 1, ResultSize, ResultSize, 0, -261);
        name = page.Text("", Theme.OnPaper(Theme.Heading, Weight.Heavy), Align.Center).AtTop(495, 45, 24, 24);
        var gain = page.Row(12, along: Align.Center, name: "Gain").AtTop(546, 81, 24, 24);
        (gradeNow, effectNow) = Side(Theme.Quiet(Theme.Small));
        gain.Picture("next", 42);
        (gradeNext, effectNext) = Side(Theme.OnPaper(Theme.Small));
        var foot = page.Row(18, name: "Buttons").AtBottom(24, 99, 24, 24);
        price = foot.Cost("gold", "", buy: OnClickEquipSynth).Sized(324, 99);
        m_synthBtn = foot.Button(Lang.Get("ui_btn_merge"), Theme.Amber, OnClickEquipSynth, size: Theme.Heading)
            .Growing()
            .Height(99)
            .Named("BtnMerge");
        this.Shows(ShowButton, "user_equip_parts");

        (Label Grade, Label Effect) Side(TextStyle style)
        {
            var side = gain.Column(6, name: "Side").Growing();
            return (
                side.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy), Align.Center).Height(36),
                side.Text("", style, Align.Center).Height(36)
            );
        }
    }

    protected override void OnDestroyed() => ShowNews();

    public void SetupUI(int param_equip_parts_idx)
    {
        if (
            UserData.GetUserEquipParts(param_equip_parts_idx) is not { } item
            || SpecEquipParts.GetSpecWithId(item.ItemType) is not { synthable: 1 } row
            || row.after_synth_id >= SpecEquipParts.GetSpec().Length
        )
        {
            Log.Error($"Piece {param_equip_parts_idx} can't be merged");
            Close();
            return;
        }
        cur_equip_parts_idx = param_equip_parts_idx;
        cur_spec_id = row.id;
        cur_lv = item.Level;
        cur_grade = row.grade;
        var next = SpecEquipParts.GetSpecWithId(row.after_synth_id);
        var copies = GetSynthableItemList(row);
        for (var i = 0; i < MAX_SYNTH_UI_SLOT_COUNT; i++)
        {
            m_beforeSynthItemRoot[i].Active = i < row.synth_need_count;
            if (i < Math.Min(row.synth_need_count, copies.Count))
                m_uiEquipItemArr.Add(Put(m_beforeSynthItemRoot[i], copies[i]));
        }
        m_uiItemSynthResult.UpdateUI(-1, next.id, next.grade, 1);
        ShowGrade(gradeNow, row.grade);
        ShowGrade(gradeNext, next.grade);
        name.Style = name.Style.In(Grade.Of(next.grade).Text);
        TFUtil.SetUiText(name, Lang.Get(next.name));
        TFUtil.SetUiText(effectNow, EquipmentTexts.EffectOf(row, cur_lv));
        TFUtil.SetUiText(effectNext, EquipmentTexts.EffectOf(next, 1));
        ShowButton();

        static UIEquipItem Put(SceneObject place, Json copy)
        {
            var piece = UIEquipItem.Template.Make<UIEquipItem>(place).AnchorAt(.5f, .5f, UsedSize, UsedSize);
            piece.UpdateUI(copy);
            return piece;
        }
    }

    void ShowButton()
    {
        var row = SpecEquipParts.GetSpecWithId(cur_spec_id);
        SetSynthButtonState(GetSynthableItemList(row).Count >= row.synth_need_count, row.synth_gold);
    }

    /// <summary>Updates the button and its price. The button may look disabled, but a press on it still says why.</summary>
    public void SetSynthButtonState(bool state, int costGold)
    {
        m_synthBtn.ShownAs = state ? null : State.Disabled;
        price.Show(costGold, 0, canOrder: state);
    }

    static void ShowGrade(Label label, int grade)
    {
        label.Style = label.Style.In(Grade.Of(grade).Text);
        TFUtil.SetUiText(label, Lang.Get($"ui_equip_grade_{grade}"));
    }

    /// <summary>
    /// Returns the unused pieces to merge, at most as many as one merge needs. All are identical to the selected piece.
    /// </summary>
    static List<Json> GetSynthableItemList(SpecEquipParts.Info row) =>
        [
            .. UserData
                .instance!.data!.Equipment.Where(item =>
                    item.ItemType == row.id && item.Grade == row.grade && item.Level == row.maxlv && item.WearerId == -1
                )
                .Take(row.synth_need_count),
        ];

    public void OnClickEquipSynth()
    {
        var row = SpecEquipParts.GetSpecWithId(cur_spec_id);
        var missing = row.synth_need_count - GetSynthableItemList(row).Count;
        if (missing > 0)
            m_synthBtn.Refuse(Lang.Get("ui_item_synth_count_not_enough", TFUtil.NumberFormat(missing)));
        else if (row.synth_gold < 1 || cur_lv < row.maxlv)
            Log.Error($"Piece {cur_equip_parts_idx} has no price for merging");
        else
            VillageMain.res!.Pay([row.synth_gold], is_cash => EquipSynth(cur_equip_parts_idx, is_cash), closeTop: false, Close, Close);
    }

    public void EquipSynth(int param_equip_parts_idx, int is_cash) =>
        WWWHelper.Post2GameServer(
            "/Parts/EquipSynth",
            new() { ItemId = param_equip_parts_idx, PaymentType = is_cash },
            answer =>
            {
                if (!IsDestroyed)
                {
                    m_synthBtn.Interactable = false;
                    m_synthBtn.Words = Lang.Get("ui_equip_synth_complete");
                }
                serverCompleteResult?.Invoke(answer);
                if (!IsDestroyed)
                    Run(SynthCutScene());
            }
        );

    public void Close() => Object.Destroy();
}
