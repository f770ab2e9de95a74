namespace Foothold.Client;

/// <summary>A clan in the search results. The whole row is a button.</summary>
sealed class ClanRow : Component
{
    public const float Height = 108;

    public static readonly Template Template = new("UI/Final/ClanRow", row => row.Add<ClanRow>().Build());

    Surface mark = null!;
    Label name = null!;
    Label words = null!;
    Label type = null!;
    Row condition = null!;
    Label needed = null!;
    Label members = null!;
    Label medals = null!;
    Badge level = null!;
    Image door = null!;
    Action? open;

    void Build()
    {
        var button = Object.Add<Button>();
        this.Put<CardFace>("Card", card => card.Control = button);
        button.Clicked += () => open?.Invoke();
        var row = this.Row(15, new(21, 0, 30, 0), name: "Cells").Fill();
        mark = row.ClanMark("", 81);
        level = mark.Badge("", Theme.Level);
        level.Object.Require<Box>().AnchorAt(1, 0, 0, 36, 12, -6);
        row.Group("Gap").Sized(6, 10);
        var names = row.Column(0).Growing();
        name = names.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy));
        words = names.Text("", Theme.Quiet(Theme.Small));
        door = row.Picture("door", 39);
        var terms = row.Column(0, name: "Terms").Width(300);
        type = terms.Text("", Theme.OnPaper(Theme.Body, Weight.Bold));
        condition = terms.Row(9, name: "Condition");
        condition.Text(Lang.Get("ui_clan_min_medals"), Theme.Quiet(Theme.Small));
        needed = condition.Text("", Theme.OnPaper(Theme.Small, Weight.Bold));
        row.Picture("people", 45);
        members = row.Text("", Theme.OnPaper(Theme.Body, Weight.Bold)).Width(111);
        row.Picture("medal", 42);
        medals = row.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).Width(117);
        row.Picture("next", 39);
    }

    public void Show(Json clan, Action<int> view)
    {
        open = () => view(clan.ClanId);
        mark.ShowClan(clan.ClanEmblem);
        name.Text = Markup.Escape(clan.ClanName);
        words.Text = Markup.Escape(clan.Introduction);
        level.Text = TFUtil.NumberFormat(clan.ClanLevel);
        type.Text = UiClan.JoinType(clan.JoinType);
        door.Picture = UiClan.JoinIcon(clan.JoinType);
        condition.Object.Active = clan.MedalsNeeded > 0 && clan.JoinType != ClanRules.Closed;
        needed.Text = $"{TFUtil.NumberFormat(clan.MedalsNeeded)}+";
        needed.Style = needed.Style.In(UiClan.LacksMedals(clan) ? Theme.Bad : Theme.Ink);
        members.Text = TFUtil.OutOf(clan.MemberCount, clan.MaxMembers);
        medals.Text = TFUtil.NumberFormat(clan.ClanMedals);
    }
}
