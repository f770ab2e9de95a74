namespace Foothold.Client;

/// <summary>
/// The row in a guard post: the unit and its description at the start, its price or what is missing at the end.
/// </summary>
public sealed partial class UI_UnitListScrollItem
{
    public static readonly Template Template = new("UI_2/ListItemUnit_tr", root => root.Add<UI_UnitListScrollItem>().Build());

    public Surface imageSprite = null!;
    public Label name = null!;
    public Label descriptionLabel = null!;

    /// <summary>The price, shown if the unit can be trained.</summary>
    public SceneObject availableObject = null!;
    public Label unitCountLabel = null!;
    public Label priceGoldLabel = null!;
    public Label costTime = null!;

    /// <summary>Why the unit can't be trained.</summary>
    public Label disableDesc = null!;
    public Button buttonFrame = null!;

    /// <summary>Whether the post is already full of this unit.</summary>
    public bool isCompleted;
    public SceneObject completeMark = null!;
    Badge badge = null!;

    void Build()
    {
        buttonFrame = Object.Add<Button>();
        buttonFrame.Clicked += ShowPopupUnitConfirm;
        var card = this.Put<CardFace>("Card", face => face.Control = buttonFrame);
        imageSprite = card.Surface(Recipes.Scene(null), "Picture").At(9, 9, 156, 114);
        imageSprite.IsUpright = true;
        var row = card.Row(24).Fill(186, 0, 102, 0);
        row.Stretches = true;
        var words = row.Group("Words").Growing();
        name = words.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).AtTop(15, 36);
        descriptionLabel = words.Text("", Theme.Quiet(Theme.Body), wrap: Wrap.Twice).AtTop(54, 66);
        var facts = row.Row(24, name: "Facts");
        availableObject = facts.Object;
        unitCountLabel = Fact("people");
        priceGoldLabel = Fact("gold");
        costTime = Fact("clock");
        facts.Button(Lang.Get("ui_btn_train"), Theme.Amber, ShowPopupUnitConfirm, size: Theme.Body).Sized(168, 72);
        disableDesc = row.Text("", Theme.OnPaper(Theme.Body, Weight.Bold).In(Theme.Bad), Align.End, Wrap.Twice);
        badge = imageSprite.Badge("", Theme.Level);
        badge.Object.Require<Box>().AnchorAt(0, 0, 0, 36, 6, 6);
        completeMark = card.Picture("check", 51).At(-13.5f, -13.5f, 51, 51).Object;
        card.CornerButton("info", clicked: ShowInfo).AnchorAt(1, .5f, 72, 72, -15);

        Label Fact(string icon)
        {
            var one = facts.Row(6, name: icon);
            one.Picture(icon, 39);
            return one.Text("", Theme.OnPaper(Theme.Body, Weight.Bold));
        }
    }

    /// <param name="reason">Why the unit can't be trained; empty if it can.</param>
    internal void Show(SpecUnit.Info unit, int level, string count, int price, float seconds, string reason)
    {
        thisunit = unit;
        thislevel = level;
        imageSprite.Recipe = Recipes.Scene(qz_imagepreloader.GetSprite(unit.icon!), level < 1, 1.12f);
        badge.Count(level);
        TFUtil.SetUiText(name, Lang.Get(unit.name));
        TFUtil.SetUiText(descriptionLabel, Lang.Get(unit.desc));
        availableObject.Active = reason.Length == 0;
        disableDesc.Object.Active = reason.Length > 0;
        TFUtil.SetUiText(disableDesc, reason);
        disableDesc.Style = disableDesc.Style.In(isCompleted ? Theme.InkSoft : Theme.Bad);
        completeMark.Active = isCompleted;
        unitCountLabel.Text = count;
        priceGoldLabel.ShowPrice(price, 0);
        TFUtil.SetUiText(costTime, TFUtil.ShownTime(seconds));
        buttonFrame.Interactable = reason.Length == 0;
    }
}
