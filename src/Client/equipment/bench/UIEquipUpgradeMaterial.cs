namespace Foothold.Client;

/// <summary>A supply used to upgrade equipment, and how much of it the player has.</summary>
public sealed class UIEquipUpgradeMaterial : Component
{
    public delegate void OnClickAction(UIEquipUpgradeMaterial material);

    public static readonly Template Template = new("UI_2/UIEquipUpgradeMaterial", root => root.Add<UIEquipUpgradeMaterial>().Build())
    {
        Sample = root => root.Require<UIEquipUpgradeMaterial>().UpdateUI(0, null),
    };

    public OnClickAction? onClickAction;
    public bool m_clickable;
    public bool m_focusState;
    public int m_id;
    public int m_count;
    CardFace face = null!;
    Image m_iconImg = null!;
    Label m_countText = null!;

    void Build()
    {
        this.Sized(225, 78);
        var button = Object.Add<Button>();
        button.Clicked += OnClick;
        face = this.Put<CardFace>("Card", card => card.Control = button);
        m_iconImg = face.Picture("info").AnchorAt(0, .5f, 66, 66, 9);
        m_countText = face.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).Fill(87, 0, 9, 0);
    }

    public void UpdateUI(int id, Json? user_upgrade_parts_json)
    {
        var held = user_upgrade_parts_json is { Count: > 0 } ? user_upgrade_parts_json : UserData.StaticGetData("user_upgrade_parts");
        m_id = id;
        m_count = held?[$"id{id}"].Int ?? 0;
        m_iconImg.Picture = SpecUpgradeParts.GetSpecWithId(id).icon_name;
        m_countText.Text = $"×{TFUtil.NumberFormat(m_count)}";
    }

    public void SetFocus(bool state)
    {
        m_focusState = face.IsSelected = state;
        World.Tweens.Stop(face.Object);
        face.Object.LocalScale = Vector3.One;
        if (state)
            World.Tweens.Scale(face.Object).From(new(.9f), .4, Ease.InOutExpo).InRealTime();
    }

    public void OnClick()
    {
        if (m_clickable)
            onClickAction?.Invoke(this);
    }
}
