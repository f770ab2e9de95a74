namespace Foothold.Client;

/// <summary>A piece of equipment, wherever there is one to see: a list, a place where it is worn, a reward.</summary>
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

    /// <summary>Usual length of its sides.</summary>
    public const float Size = 126;

    public static readonly Template Template = new("UI_2/UIEquipItem", root => root.Add<UIEquipItem>().Build())
    {
        Sample = root => root.Need<UIEquipItem>().Sized(170, 170).UpdateUI(-1, 2, 3, 7),
    };

    public OnClickAction? onClickAction;
    public bool m_clickable;
    public bool m_focusState;

    /// <summary>The number of the piece; -1 for what doesn't exist yet.</summary>
    public int m_equip_parts_idx;

    /// <summary>Who wears it, or -1.</summary>
    public int m_bind_unit_id;

    /// <summary>How good it is, for whoever sorts a list.</summary>
    public int m_ss;
    public SpecEquipParts.Info? specEquip;
    KitTile tile = null!;

    /// <summary>What the tile says now.</summary>
    Kit shown = null!;
    internal Button Key => tile.Button;

    void Build()
    {
        shown = new("info", 1);
        tile = this.KitTile(shown).Fill();
        tile.Button.Clicked += OnClick;
        this.Sized(Size, Size);
    }

    /// <summary>From values, for what doesn't exist yet.</summary>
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
        tile.Object.Name = Lang.Get(specEquip.name);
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
                Wearer: KitWords.IsForBuildings(specEquip) ? "home" : "helmet"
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
            info["equip_parts_idx"].Int,
            info["spec_id"].Int,
            info["grade"].Int,
            info["lv"].Int,
            info["bind_unit_id"].Int,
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

    void Show(Kit kit)
    {
        shown = kit with { LevelSign = KitWords.LevelSign(kit.Level) };
        tile.Show(shown);
    }

    /// <summary>It is among those to be sold.</summary>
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
        if (m_clickable)
            onClickAction?.Invoke(this);
    }

    public void ShowEquipFx() => KitFlash.Over(this, "kit-fitted");

    public void ShowUpgradeFx() => KitFlash.Over(this, "kit-improved");
}
