namespace Foothold.Client;

/// <summary>A row with a player who has applied to the clan. A press opens their profile.</summary>
public sealed class qz_applyListItem : Component
{
    public static readonly Template Template = new("UI/Final/ChatApplicant", row => row.Add<qz_applyListItem>().Build());

    public const float Height = 99;

    public string applyId = "";
    public Label nickName = null!;
    public qz_communityUI parent = null!;
    Surface face = null!;
    Label medals = null!;
    Json person = Json.NewObject();

    void Build()
    {
        Object.Add<Button>().Clicked += OnInfo;
        Object.Add<CardFace>(card => card.Control = Object.Require<Button>());
        this.AsRow(15, new(15, 0));
        face = this.Person(size: 69);
        this.Group("Gap").Sized(1, 10);
        nickName = this.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy)).Growing();
        this.Picture("medal", 39);
        medals = this.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy)).Width(75).Named("Medals");
        this.IconButton("cross", "", Theme.Steel, OnDelete).Hint("ui_btn_refuse").Sized(69, 69);
        this.Button(Lang.Get("ui_btn_accept"), Theme.Green, OnAccept, size: Theme.Body).Sized(180, 69);
    }

    public void SetData(Json entry, qz_communityUI parent)
    {
        person = entry;
        this.parent = parent;
        applyId = entry["apply_idx"].Text;
        nickName.Text = Markup.Escape(entry["apply_nick"].Text);
        face.ShowPerson(entry.Account, entry.Level);
        medals.Text = TFUtil.NumberFormat(entry.Medals);
    }

    /// <summary>Shows the applicant's profile, so that members can have a look before accepting them.</summary>
    public void OnInfo() => UICommon.ShowProfile(person.Account, person.UserId, person.Shard, null);

    public void OnAccept() => parent.AcceptApplicant(applyId, nickName.Text);

    public void OnDelete() => parent.RefuseApplicant(applyId);
}
