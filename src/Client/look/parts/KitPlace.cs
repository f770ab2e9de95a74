namespace Foothold.Client;

/// <summary>A place for equipment on a unit or a building, with what it does there.</summary>
public sealed class KitPlace : Component
{
    CardFace face = null!;
    SceneObject socket = null!;
    SceneObject plus = null!;
    Label name = null!;
    Label effect = null!;

    public Button Button { get; private set; } = null!;

    /// <summary>What is worn here.</summary>
    public KitTile Tile { get; private set; } = null!;

    internal KitPlace Build(float size)
    {
        Button = Object.Add<Button>();
        face = this.Put<CardFace>("Card", card => card.Control = Button);
        Tile = face.KitTile(new("star", 1), size).Hang(.5f, 1, size, size, 0, -12);
        var free = face.Surface(ArmySurfaces.Socket(), "Socket").Hang(.5f, 1, size, size, 0, -12);
        plus = free.Picture("plus", 54).Hang(.5f, .5f, 54, 54).Object;
        socket = free.Object;
        name = face.Text("", Look.OnPaper(Look.Body, Weight.Heavy), Align.Center).AtBottom(63, 30, 9, 9);
        effect = face.Text("", Look.Quiet(Look.Small), Align.Center, Wrap.Words).AtBottom(9, 54, 9, 9);
        return this;
    }

    /// <param name="line">What it does, or what a press on a free place does. Without one nobody is invited to press it.</param>
    public void Show(Kit? kit, string words, string line, bool selected = false)
    {
        plus.Active = line.Length > 0;
        face.IsSelected = selected;
        Tile.Object.Active = kit is not null;
        socket.Active = kit is null;
        if (kit is not null)
            Tile.Show(kit);
        name.Text = words;
        effect.Text = line;
        name.Style = name.Style.In(kit is null ? Look.InkSoft : Grade.Of(kit.Grade).Text);
    }
}
