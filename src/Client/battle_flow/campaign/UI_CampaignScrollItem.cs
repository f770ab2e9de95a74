using System.Globalization;

namespace Foothold.Client;

/// <summary>A campaign as one card: what was won there, or why it is still closed.</summary>
public sealed partial class UI_CampaignScrollItem : Component
{
    const int MostStages = 15;

    public static readonly Template Template = new("UI_2/ListItemStory", root => root.Add<UI_CampaignScrollItem>().Sized(564, 381));

    /// <summary>The campaign whose map is open.</summary>
    public static string currentSelectedStageName = "";

    public int campaignIndex;
    public string sceneName = "";
    public qz_pvedata.PVEStorySpec? item;
    CardFace face = null!;

    /// <summary>Fills the card, and tells whether a victory elsewhere has opened it.</summary>
    public bool Init(qz_pvedata.PVEStorySpec entity, UI_PopupBattle _parent)
    {
        item = entity;
        sceneName = entity.title_image;
        campaignIndex = int.Parse(entity.id, CultureInfo.InvariantCulture);
        var (won, all, isComplete) = Count(campaignIndex);
        _parent.pveStarCount += won;
        _parent.pveMaxStarCount += all;
        var needs = Stage(campaignIndex, 1)?.need_clear_stage ?? "0";
        var key = needs == "0" ? null : UserData.instance!.GetPveStageData(needs);
        var isOpen = needs == "0" || key is not null && !key["clear_yn"].Text.Contains('N');
        Show(isOpen, won, all, isComplete, needs);
        return isOpen && needs != "0";
    }

    static qz_pvedata.PVEStageSpec? Stage(int campaign, int number) =>
        qz_pvedata.GetStageSpec((campaign * 1000 + number).ToString(CultureInfo.InvariantCulture));

    /// <summary>The stars of a campaign.</summary>
    public static (int Won, int All, bool IsComplete) Count(int campaign)
    {
        var won = 0;
        var all = 0;
        var isComplete = true;
        for (var number = 1; number <= MostStages && Stage(campaign, number) is not null; number++)
        {
            all += 3;
            if (UserData.instance!.GetPveStageData(campaign, number) is { } done)
                won += ((string[])["mission_a", "mission_b", "mission_c"]).Count(mission =>
                    done[mission].Text.Contains('Y', StringComparison.OrdinalIgnoreCase)
                );
            else
                isComplete = false;
        }
        return (won, all, isComplete);
    }

    void Show(bool isOpen, int won, int all, bool isComplete, string needs)
    {
        face = this.Put<CardFace>("Card", card => card.IsSelected = isOpen).Fill();
        var key = face.Object.Add<Button>();
        var reason = isOpen ? "" : Lang.Get("ui_campaign_needs", Lang.Get(qz_pvedata.GetStageSpec(needs)?.desc ?? ""));
        key.Clicked += isOpen ? SelectCampaign : () => key.Refuse(reason);
        face.Painting(qz_imagepreloader.GetSprite(item!.map_image), grey: !isOpen).Fill(12, 12, 12, 90);
        face.Text(Lang.Get(item.story_name), Look.OnPaper(Look.Strong, Weight.Heavy).In(isOpen ? Look.Ink : Look.InkSoft))
            .AtBottom(18, 60, 24, 207);
        if (isOpen)
        {
            var row = face.Row(6, along: Align.End).Hang(1, 0, 168, 60, -21, 18);
            row.Picture("star", 42);
            row.Text($"{World.Language.Number(won)} / {World.Language.Number(all)}", Look.OnPaper(Look.Body, Weight.Heavy));
        }
        else
        {
            face.Picture("lock").Hang(.5f, .5f, 96, 96, 0, 39);
            face.Text(reason, Look.Quiet(Look.Tiny), Align.End, Wrap.Twice).Hang(1, 0, 180, 66, -21, 15);
        }
        if (isComplete)
            face.Picture("trophy").Hang(1, 1, 84, 84, -24, -24);
        if (campaignIndex == 1)
            qz_tutorialmanager.instance.OrNone()?.AddObject(face.Object, "FIRST_CAMPAIGN");
    }

    /// <summary>The newest open one is framed in brass.</summary>
    public void Select(bool isNewest) => face.IsSelected = isNewest;

    public void SelectCampaign()
    {
        currentSelectedStageName = Lang.Get(item!.story_name);
        UI_Manager.inst!.Open($"UI_2/PopupMapSelect_prr{campaignIndex}");
    }
}
