namespace Foothold.Client;

/// <summary>The tile for a piece of equipment, in a list, in a slot or as a reward.</summary>
public sealed partial class UIEquipItem : Component
{
    public enum TypeIcon
    {
        AUTO,
        NONE,
        FACE,
        BODY,
        BULLET,
        UNIT,
        MEDICKIT,
        ARMOR,
        SHELL,
        BARREL,
        ENGINE,
    }

    public delegate void OnClickAction(UIEquipItem item);

    /// <summary>The usual length of a tile's sides.</summary>
    public const float Size = 126;

    public static readonly Template Template = new("UI_2/UIEquipItem", root => root.Add<UIEquipItem>().Build())
    {
        Sample = root => root.Require<UIEquipItem>().Sized(170, 170).UpdateUI(-1, 2, 3, 7),
    };

    public OnClickAction? onClickAction;
    public bool m_focusState;

    /// <summary>The piece's number; -1 if it doesn't exist yet.</summary>
    public int m_equip_parts_idx;

    /// <summary>The number of the wearer, or -1.</summary>
    public int m_bind_unit_id;

    /// <summary>The piece's sort score.</summary>
    public int m_ss;
    public SpecEquipParts.Info? specEquip;
    EquipmentTile tile = null!;

    /// <summary>The tile's current content.</summary>
    EquipmentTileState shown = null!;
    internal Button Button => tile.Button;

    /// <summary>Whether the tile can be pressed. If not, it isn't a button either.</summary>
    public bool m_clickable
    {
        get => Button.Enabled;
        set => Button.Enabled = value;
    }

    void Build()
    {
        shown = new("info", 1);
        tile = this.EquipmentTile(shown).Fill();
        Button.Clicked += OnClick;
        m_clickable = false;
        this.Sized(Size, Size);
    }

    /// <summary>Shows a piece from single values, even if it doesn't exist yet.</summary>
    public void UpdateUI(
        int equip_parts_idx,
        int spec_id,
        int grade,
        int lv,
        int bind_unit_id = -1,
        int _ss = 0,
        bool enableState = true,
        bool showEquipIcon = false,
        bool showOtherEquipIcon = false,
        TypeIcon typeIcon = TypeIcon.AUTO
    )
    {
        m_equip_parts_idx = equip_parts_idx;
        m_bind_unit_id = bind_unit_id;
        m_ss = _ss;
        if (specEquip?.id != spec_id)
            specEquip = SpecEquipParts.GetSpecWithId(spec_id);
        var name = tile.Object.Name = Lang.Get(specEquip.name);
        var worn =
            showEquipIcon ? Worn.Here
            : showOtherEquipIcon ? Worn.Elsewhere
            : Worn.Nowhere;
        Show(
            new(
                specEquip.icon_name ?? "info",
                grade,
                lv,
                Sign(typeIcon),
                worn,
                enableState,
                Selected: m_focusState,
                Wearer: EquipmentTexts.IsForBuildings(specEquip) ? "home" : "helmet",
                Name: name
            )
        );
    }

    public void UpdateUI(
        Json info,
        bool enableState = true,
        bool showEquipIcon = false,
        bool showOtherEquipIcon = false,
        TypeIcon typeIcon = TypeIcon.AUTO
    )
    {
        UpdateUI(
            info.ItemId,
            info.ItemType,
            info.Grade,
            info.Level,
            info.WearerId,
            0,
            enableState,
            showEquipIcon,
            showOtherEquipIcon,
            typeIcon
        );
    }

    string Sign(TypeIcon type) =>
        type switch
        {
            TypeIcon.AUTO => $"equip_type_icon_{specEquip!.type}",
            TypeIcon.NONE => "",
            _ => $"equip_type_icon_{type.ToString().ToLowerInvariant()}",
        };

    void Show(EquipmentTileState state)
    {
        shown = state with { LevelSign = EquipmentTexts.LevelSign(state.Level) };
        tile.Show(shown);
    }

    /// <summary>Marks the piece for sale, or removes the mark.</summary>
    public void SetCheck(bool isSelect) => Show(shown with { Marked = isSelect });

    public void SetFocus(bool state)
    {
        m_focusState = state;
        Show(shown with { Selected = state });
        World.Tweens.Stop(tile.Object);
        tile.Object.LocalScale = Vector3.One;
        if (state)
            World.Tweens.Scale(tile.Object).From(new(.9f), .4, Ease.InOutExpo).InRealTime();
    }

    public void OnClick()
    {
        if (!m_clickable)
            return;
        // The second click of a slow double click doesn't take back what the first one did
        World.Interface.TurnPage();
        onClickAction?.Invoke(this);
    }

    public void ShowEquipFx() => EquipmentFlash.Over(this, "kit-fitted");

    public void ShowUpgradeFx() => EquipmentFlash.Over(this, "kit-improved");
}
