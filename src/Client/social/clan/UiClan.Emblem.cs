namespace Foothold.Client;

/// <summary>The emblem editor. Each choice is previewed on the player's own emblem, and applies at once.</summary>
public sealed partial class UiClan
{
    const double ChangeSeconds = 0.2;
    static readonly Vector3 pressedScale = new(0.9f);

    /// <summary>The numbers of the selected symbol, shape and colour.</summary>
    public int[] clanStringParams = new int[3];
    public ClanMark clanMarkEditPrefabs = null!;
    public Tabs clanMarkBtn = null!;
    CardFace[] choices = [];
    Box clanMarkScrollContent = null!;

    (Box Stage, ClanMark Mark) EmblemStage(Box page)
    {
        var stage = page.Group("Emblem").At(15, 15, StageWidth, StageHeight);
        stage.Painting("port-morning", .4f).Fill();
        stage.Rays(840, StageHeight / 2 - 60);
        return (stage, stage.ClanMark("", 396).AnchorAt(.5f, .5f, 396, 396, 0, 60).Object.Require<ClanMark>());
    }

    public void ClanMarkEdit()
    {
        var page = Panel("Emblem editor");
        backBtnComplete = ClanEdit;
        (var stage, clanMarkEditPrefabs) = EmblemStage(page);
        stage.Button(Lang.Get("ui_popup_ok_btn_title"), Theme.Amber, SaveClanMark, "check").AtBottom(21, 96, 96, 96);
        var strip = page.Group("Kinds").At(SideStart, 15, SideWidth, 72);
        clanMarkScrollContent = page.Surface(Recipes.Well(), "Choices").At(SideStart, 87, SideWidth, 726).Object.Require<Box>();
        clanMarkBtn = strip.Tabs(
            MarkEditClick,
            252,
            (Lang.Get("ui_clan_emblem_symbol"), "star"),
            (Lang.Get("ui_clan_emblem_shield"), "shield"),
            (Lang.Get("ui_clan_emblem_colour"), "flare")
        );
        MarkEditClick(0);
    }

    /// <summary>Lists the symbols (0), shapes (1) or colours (2).</summary>
    public void MarkEditClick(int kind)
    {
        clanMarkEditPrefabs.MarkInit(UserData.instance!.localClanMarkString);
        clanStringParams = [.. clanMarkEditPrefabs.param];
        TFUtil.DestroyChildren(clanMarkScrollContent.Object);
        var (columns, count, height, size) = kind switch
        {
            0 => (6, Emblem.Symbols, 156, 129),
            1 => (4, Emblem.Shapes, 213, 174),
            _ => (6, Emblem.Colours, 210, 129),
        };
        var grid = clanMarkScrollContent.Grid((SideWidth - 48 - (columns - 1) * 15) / columns, height, 15, columns).Fill(24, 24, 24, 24);
        choices = [.. Enumerable.Range(0, count).Select(index => PutChoice(grid, kind, index, size))];
    }

    CardFace PutChoice(Grid grid, int kind, int index, float size)
    {
        var choice = grid.Put<CardFace>("Choice");
        choice.Control = choice.Object.Add<Button>();
        choice.Object.Require<Button>().Clicked += () => ClickClanMarkClass(kind, index);
        choice.IsSelected = clanStringParams[kind] == index;
        var mark = choice.ClanMark(UserData.instance!.localClanMarkString, size).AnchorAt(.5f, .5f, size, size);
        mark.Object.Require<ClanMark>().ChangeImg(kind, index);
        return choice;
    }

    public void ClickClanMarkClass(int kind, int index)
    {
        clanMarkEditPrefabs.ChangeImg(kind, index);
        clanStringParams[kind] = index;
        for (var i = 0; i < choices.Length; i++)
            choices[i].IsSelected = i == index;
        StoreClanMark();
        World.Tweens.Scale(clanMarkEditPrefabs.Object).From(pressedScale, ChangeSeconds, Ease.OutBack);
        SoundMng.Play("bolt");
    }

    public void SaveClanMark()
    {
        StoreClanMark();
        ClanEdit();
    }

    void StoreClanMark() => UserData.instance!.localClanMarkString = string.Join('|', clanStringParams);
}
