namespace Foothold.Client;

/// <summary>An equipment slot of a unit or a building, with the effect of the equipment in it.</summary>
public sealed class EquipmentSlot : Component
{
    CardFace face = null!;
    SceneObject socket = null!;
    SceneObject plus = null!;
    Label name = null!;
    Label effect = null!;

    public Button Button { get; private set; } = null!;

    /// <summary>The tile of the equipment in the slot.</summary>
    public EquipmentTile Tile { get; private set; } = null!;

    public bool IsSelected
    {
        get => face.IsSelected;
        set => face.IsSelected = value;
    }

    internal EquipmentSlot Build(float size)
    {
        Button = Object.Add<Button>();
        face = this.Put<CardFace>("Card", card => card.Control = Button);
        Tile = face.EquipmentTile(new("star", 1), size).AnchorAt(.5f, 1, size, size, 0, -12);
        var free = face.Surface(ArmySurfaces.Socket(), "Socket").AnchorAt(.5f, 1, size, size, 0, -12);
        plus = free.Picture("plus", 54).AnchorAt(.5f, .5f, 54, 54).Object;
        socket = free.Object;
        name = face.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy), Align.Center).AtBottom(63, 30, 9, 9);
        effect = face.Text("", Theme.Quiet(Theme.Small), Align.Center, Wrap.Words).AtBottom(9, 54, 9, 9);
        return this;
    }

    /// <param name="line">
    /// What the piece does, or what pressing an empty slot does. Leave it empty if the slot can't be pressed.
    /// </param>
    public void Show(EquipmentTileState? state, string words, string line)
    {
        plus.Active = line.Length > 0;
        Tile.Object.Active = state is not null;
        socket.Active = state is null;
        if (state is not null)
            Tile.Show(state);
        name.Text = words;
        effect.Text = line;
        name.Style = name.Style.In(state is null ? Theme.InkSoft : Grade.Of(state.Grade).Text);
    }
}
