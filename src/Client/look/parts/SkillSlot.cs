namespace Foothold.Client;

/// <summary>A ship's skill slot: filled, empty or locked.</summary>
public sealed class SkillSlot : Component
{
    CardFace face = null!;
    Surface socket = null!;
    Image picture = null!;
    Label name = null!;
    Label line = null!;
    Label gems = null!;
    Badge level = null!;

    public Button Button { get; private set; } = null!;

    internal SkillSlot Build(float size)
    {
        Button = Object.Add<Button>();
        face = this.Put<CardFace>("Card", card => card.Control = Button);
        socket = face.Surface(ArmySurfaces.Socket(round: true), "Socket").AnchorAt(.5f, 1, size, size, 0, -18);
        picture = socket.Picture("star", size).AnchorAt(.5f, .5f, size, size);
        level = socket.Badge("", Theme.Level);
        level.Object.Require<Box>().AnchorAt(0, 0, 0, 36, 0, 0);
        name = face.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy), Align.Center).AtBottom(54, 30, 9, 9);
        line = face.Text("", Theme.Quiet(Theme.Small), Align.Center, Wrap.Twice).AtBottom(6, 48, 12, 12);
        var price = face.Row(6, along: Align.Center, name: "Gems");
        price.Picture("gem", 39);
        gems = price.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy));
        return this;
    }

    public void Show(SkillSlotState skill)
    {
        face.IsSelected = skill.Selected;
        face.IsOff = skill.Locked;
        socket.Recipe = skill.Picture is null ? ArmySurfaces.Socket(round: true) : ArmySurfaces.Medal(skill.Fixed);
        picture.Picture = skill.Picture ?? SignOf(skill);
        picture.Grey = skill.Locked && skill.Picture is not null;
        picture.Object.Require<Box>().Size = new(socket.Object.Require<Box>().Size.X * (skill.Picture is null ? .45f : .86f));
        name.Text = skill.Name;
        line.Text = skill.Line;
        gems.Text = skill.Gems;
        level.Text = skill.Level > 0 ? TFUtil.NumberFormat(skill.Level) : "";
        var price = gems.Object.Parent!;
        price.Active = skill.Gems.Length > 0;
        price.Require<Row>().AtBottom(skill.Line.Length > 0 ? 51 : 9, 42, 12, 12);
        name.Object.Active = skill.Gems.Length == 0 || skill.Line.Length == 0;
    }

    /// <summary>
    /// Returns the icon in an empty slot. If nothing can be chosen for it, there is none, so that the player isn't invited to
    /// try.
    /// </summary>
    static string? SignOf(SkillSlotState skill)
    {
        if (skill.Locked)
            return "lock";
        return skill.Line.Length > 0 ? "plus" : null;
    }
}
