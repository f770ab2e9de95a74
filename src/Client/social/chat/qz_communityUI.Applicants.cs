namespace Foothold.Client;

/// <summary>The applicants to the clan, for members who may accept them.</summary>
public sealed partial class qz_communityUI
{
    /// <summary>The lowest rank that may accept applicants: 1 is the leader, 2 the deputy, 3 an officer.</summary>
    const int LowestAcceptingRank = 3;

    // The server's codes for the two answers
    const string Accept = "3";
    const string Refuse = "4";

    /// <summary>Ends within the fifth row, which shows that there are more.</summary>
    const float MaxHeight = 520;

    public SceneObject applicantWindow = null!;
    public Column applicantList = null!;
    public Button applicants = null!;
    Badge waitingCount = null!;
    Label noApplicants = null!;
    float applicantsHeight;

    void BuildApplicants(Box page)
    {
        var window = page.Surface(Recipes.Sheet(), "Applicants").AtTop(ClanHeadHeight + 30, MaxHeight, 24, 24);
        applicantWindow = window.Object;
        applicantList = window
            .Scroll(name: "Rows")
            .Fill(3, 3, 3, 3)
            .Object[0]
            .Add<Column>(column =>
            {
                column.Spacing = 12;
                column.Padding = new(15, 15, 15, 18);
            });
        noApplicants = window.Text(Lang.Get("ui_chat_no_applicants"), Theme.Quiet(Theme.Body), Align.Center, Wrap.Words).Fill(24, 0, 24, 0);
        applicantWindow.Active = false;
    }

    void ToggleApplicants()
    {
        if (applicantWindow.Active)
            CloseApplicant();
        else
            OpenApplicant();
        // A slow double click mustn't take this back
        World.Interface.TurnPage();
    }

    public void OpenApplicant() =>
        WWWHelper.PostQueue(
            "Clan/ApplicationList",
            new()
            {
                OnlyAsks = true,
                ["target_clan_idx"] = MyClanNumber,
                ["apply_type"] = "1",
                ["page"] = "1",
                ["offset"] = "30",
            },
            answer => ListApplicants(answer.data["clan_application"]),
            caller: this
        );

    /// <summary>Opens the list over the chat, as tall as necessary.</summary>
    void ListApplicants(Json all)
    {
        if (openedTab != Board)
            return;
        TFUtil.DestroyChildrenNow(applicantList.Object);
        foreach (var entry in all)
        {
            var row = qz_applyListItem.Template.Make<qz_applyListItem>(applicantList.Object);
            row.Height(qz_applyListItem.Height);
            row.SetData(entry, this);
        }
        waitingCount.Count(all.Count);
        noApplicants.Object.Active = all.Count == 0;
        applicantsHeight = Math.Clamp(all.Count * (qz_applyListItem.Height + 12) + 27, 96, MaxHeight);
        applicantWindow.Require<Box>().AtTop(ClanHeadHeight + 30, applicantsHeight, 24, 24);
        applicantWindow.Active = true;
        ShowBoard();
    }

    public void CloseApplicant()
    {
        applicantWindow.Active = false;
        if (openedTab == Board)
            ShowBoard();
    }

    public void AcceptApplicant(string appId, string applicantName) =>
        PopUp.ShowPopUp(1, Lang.Get("ui_ask_accept_applicant", applicantName), () => Answer(appId, Accept));

    public void RefuseApplicant(string appId) => Answer(appId, Refuse);

    void Answer(string appId, string type) =>
        WWWHelper.PostQueue(
            "Clan/Join",
            new()
            {
                ["target_clan_idx"] = MyClanNumber,
                ["apply_type"] = type,
                ["apply_idx"] = appId,
            },
            _ => Answered(type == Accept)
        );

    void Answered(bool isAccepted)
    {
        if (isAccepted)
            SoundMng.Play("ship-bell");
        if (IsDestroyed)
            return;
        // The next applicant moves up to where the mouse rests. A slow double click mustn't refuse both
        World.Interface.TurnPage();
        if (openedTab == Board)
            OpenClanBoardWindow();
        // After the last applicant, the list closes, so that the news of the arrival can be seen
        if (applicantList.Object.Children.Count > 1)
            OpenApplicant();
        else
            CloseApplicant();
    }
}
