namespace Foothold.Client;

/// <summary>A small button that filters a list to one group of vehicles, or shows all of them again.</summary>
public sealed class qz_productiveListTankItem : Component
{
    public const int AllGroups = 9999;

    public delegate void OnList(int group);

    /// <summary>The selected button in the open window.</summary>
    public static qz_productiveListTankItem? pressedbefore => World.The<UI_PopupUnit>()?.PressedGroup;

    public int unit_group;
    public string country = "U";
    public SceneObject activeimage = null!;
    public SceneObject button = null!;
    public UI_PopupUnit? parentList;

    /// <summary>Called with the group instead, if the button isn't in a <see cref="UI_PopupUnit"/>.</summary>
    public OnList? onListSet;
    public bool isSelected;

    /// <summary>The icons and words for both states.</summary>
    readonly List<(Image Icon, Label Words)> looks = [];

    internal static qz_productiveListTankItem Put(Component row, UI_PopupUnit list) =>
        row.Put<qz_productiveListTankItem>("Group", item => item.parentList = list).Sized(108, 60);

    protected override void OnCreated()
    {
        var control = Object.GetOrAdd<Button>();
        control.Clicked += SetList;
        button = Face(false);
        activeimage = Face(true);

        SceneObject Face(bool isLit)
        {
            var face = this.Put<CardFace>(
                    isLit ? "Lit" : "Normal",
                    face =>
                    {
                        face.Control = control;
                        face.IsSelected = isLit;
                    }
                )
                .Fill();
            looks.Add(
                (
                    face.Picture("star").AnchorAt(.5f, .5f, 69, 69),
                    face.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy), Align.Center).Fill(6, 0, 6, 0)
                )
            );
            return face.Object;
        }
    }

    public void SetData(SpecUnit.Info info)
    {
        Show(info.icon, "");
        unit_group = info.tech_group;
        country = info.nation!;
        Object.Name = $"Group {unit_group}";
    }

    public void SetAllBtn()
    {
        Show(null, Lang.Get("ui_btn_all"));
        unit_group = AllGroups;
    }

    void Show(string? picture, string words)
    {
        foreach (var (icon, label) in looks)
        {
            icon.Object.Active = picture is not null;
            icon.Picture = picture;
            label.Text = words;
        }
        Disable();
    }

    public void SetList()
    {
        // Only one button of a row is selected at a time
        foreach (var item in Object.Parent!.GetInChildren<qz_productiveListTankItem>())
            item.Disable();
        activeimage.Active = isSelected = true;
        if (parentList.OrNull() is { } list)
            list.ShowGroup((int)SpecUnit.TechType.Factory, unit_group);
        else
            onListSet?.Invoke(unit_group);
    }

    public void Disable() => activeimage.Active = isSelected = false;
}
