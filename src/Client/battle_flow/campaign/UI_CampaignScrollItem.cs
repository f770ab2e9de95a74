using System.Globalization;

namespace Foothold.Client;

/// <summary>The card of a campaign, with the stars won there or the reason why it is still locked.</summary>
public sealed class UI_CampaignScrollItem : Component
{
    sealed class SessionState
    {
        public string currentSelectedStageName = "";
    }

    /// <summary>The stages that count. The server's tables may have more, but the maps have no room for them.</summary>
    const int MaxStages = 15;

    public static readonly Template Template = new("UI_2/ListItemStory", root => root.Add<UI_CampaignScrollItem>().Sized(564, 381));

    /// <summary>The name of the campaign whose map was opened last.</summary>
    public static ref string currentSelectedStageName => ref Session.Now.Of<SessionState>().currentSelectedStageName;

    public int campaignIndex;
    public string sceneName = "";
    public qz_pvedata.PVEStorySpec? item;
    CardFace face = null!;

    /// <summary>Fills the card. Returns true if a victory in another campaign has unlocked this one.</summary>
    public bool Init(qz_pvedata.PVEStorySpec entity, UI_PopupBattle _parent)
    {
        item = entity;
        sceneName = entity.title_image;
        campaignIndex = int.Parse(entity.id, CultureInfo.InvariantCulture);
        var stars = Count(campaignIndex);
        _parent.pveStarCount += stars.Won;
        _parent.pveMaxStarCount += stars.All;
        var needs = new CampaignStage(campaignIndex, 1).Row?.need_clear_stage ?? "0";
        var isOpen = CampaignStage.IsReached(needs);
        ShowCard(isOpen);
        if (isOpen)
            ShowStars(stars.Won, stars.All);
        else
            ShowLock(CampaignStage.ExplainLock(needs));
        if (stars.IsComplete)
            face.Picture("trophy").AnchorAt(1, 1, 84, 84, -24, -24);
        if (campaignIndex == 1)
            qz_tutorialmanager.instance.OrNull()?.AddObject(face.Object, "FIRST_CAMPAIGN");
        return isOpen && needs != "0";
    }

    /// <summary>Counts the stars of a campaign, and whether all of its stages were won.</summary>
    public static (int Won, int All, bool IsComplete) Count(int campaign)
    {
        var won = 0;
        var all = 0;
        var isComplete = true;
        foreach (var stage in CampaignStage.Of(campaign).Take(MaxStages))
        {
            all += CampaignRules.MissionFields.Length;
            won += stage.Stars;
            isComplete &= CampaignStage.IsWon(stage.Key);
        }
        return (won, all, isComplete);
    }

    void ShowCard(bool isOpen)
    {
        face = this.Put<CardFace>("Card", card => card.IsSelected = isOpen).Fill();
        face.Painting(qz_imagepreloader.GetSprite(Nations.Attack(item!.map_image)), grey: !isOpen).Fill(12, 12, 12, 90);
        face.Text(Lang.Get(item.story_name), Theme.OnPaper(Theme.Strong, Weight.Heavy).In(isOpen ? Theme.Ink : Theme.InkSoft))
            .AtBottom(18, 60, 24, 207);
    }

    void ShowStars(int won, int all)
    {
        face.Object.Add<Button>().Clicked += SelectCampaign;
        var row = face.Row(6, along: Align.End).AnchorAt(1, 0, 168, 60, -21, 18);
        row.Picture("star", 42);
        row.Text(TFUtil.OutOf(won, all), Theme.OnPaper(Theme.Body, Weight.Heavy));
    }

    void ShowLock(string reason)
    {
        var button = face.Object.Add<Button>();
        button.Clicked += () => button.Refuse(reason);
        face.Picture("lock").AnchorAt(.5f, .5f, 96, 96, 0, 39);
        face.Text(reason, Theme.Quiet(Theme.Tiny), Align.End, Wrap.Twice).AnchorAt(1, 0, 180, 66, -21, 15);
    }

    /// <summary>Gives the card of the newest unlocked campaign a brass frame.</summary>
    public void Select(bool isNewest) => face.IsSelected = isNewest;

    public void SelectCampaign() => UI_Manager.inst!.Open($"UI_2/PopupMapSelect_prr{campaignIndex}");
}
