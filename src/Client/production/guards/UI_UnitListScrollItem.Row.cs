namespace Foothold.Client;

/// <summary>How the row looks: the unit and its words at the start, what it costs or what it lacks at the end.</summary>
public sealed partial class UI_UnitListScrollItem
{
    public static readonly Template Template = new("UI_2/ListItemUnit_tr", root => root.Add<UI_UnitListScrollItem>().Build());

    const float Facts = 570;

    Surface picture = null!;
    Badge badge = null!;

    void Build()
    {
        var button = Object.Add<Button>();
        buttonFrame = Object;
        button.Clicked += ShowPopupUnitConfirm;
        var card = this.Put<CardFace>("Card", face => face.Control = button);
        picture = card.Surface(Recipes.Scene(null), "Picture").At(9, 9, 156, 114);
        picture.IsUpright = true;
        imageSprite = picture.Object;
        name = card.Text("", Look.OnPaper(Look.Strong, Weight.Heavy)).AtTop(15, 36, 186, Facts).Object;
        descriptionLabel = card.Text("", Look.Quiet(Look.Body), wrap: Wrap.Twice).AtTop(54, 66, 186, Facts).Object;
        var facts = card.Row(24, along: Align.End, name: "Facts").AtEnd(102, Facts - 120);
        availableObject = facts.Object;
        unitCountLabel = Fact("people");
        priceGoldLabel = Fact("gold");
        costTime = Fact("clock");
        disableDesc = card.Text("", Look.OnPaper(Look.Body, Weight.Bold).In(Look.Bad), Align.End, Wrap.Twice)
            .AtEnd(102, Facts - 120)
            .Object;
        disableObject = disableDesc;
        badge = picture.Badge("", Look.Level);
        badge.Object.Need<Box>().Hang(0, 0, 0, 36, 6, 6);
        completeMark = card.Picture("check", 51).At(-13.5f, -13.5f, 51, 51).Object;
        card.CornerKey("info", clicked: ShowInfo).Hang(1, .5f, 72, 72, -15);

        SceneObject Fact(string icon)
        {
            var one = facts.Row(6, name: icon);
            one.Picture(icon, 39);
            return one.Text("", Look.OnPaper(Look.Body, Weight.Bold)).Object;
        }
    }

    /// <param name="reason">Why nobody can be trained; empty if somebody can.</param>
    internal void Show(SpecUnit.Info unit, int level, string count, int price, float seconds, string reason)
    {
        thisunit = unit;
        thislevel = level;
        unitSpecId = unit.id;
        techType = unit.techType;
        tech_group = unit.tech_group;
        country = unit.nation!;
        picture.Recipe = Recipes.Scene(qz_imagepreloader.GetSprite(unit.icon!), level < 1, 1.12f);
        badge.Count(level);
        TFUtil.SetUiText(name!.Need<Label>(), Lang.Get(unit.name));
        TFUtil.SetUiText(descriptionLabel!.Need<Label>(), Lang.Get(unit.desc));
        availableObject!.Active = reason.Length == 0;
        disableObject!.Active = reason.Length > 0;
        var why = disableDesc!.Need<Label>();
        TFUtil.SetUiText(why, reason);
        why.Style = why.Style.In(isCompleted ? Look.InkSoft : Look.Bad);
        completeMark!.Active = isCompleted;
        unitCountLabel!.Need<Label>().Text = count;
        var gold = priceGoldLabel!.Need<Label>();
        gold.Text = TFUtil.NumberFormat(price);
        gold.Style = gold.Style.In(price >= UserData.instance!.MyResource()[0] ? Look.Bad : Look.Ink);
        TFUtil.SetUiText(costTime!.Need<Label>(), TFUtil.ShownTime(seconds));
        buttonFrame!.Need<Button>().Interactable = reason.Length == 0;
    }
}
