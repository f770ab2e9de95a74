namespace Foothold.Client;

public sealed partial class qz_communityUI
{
    static qz_ChatObject Line(int account, string name, int level, string clan, string emblem, string text, string time, bool me = false) =>
        new() { account_idx = account, senderName = name, level = level, clanName = clan, emblem = emblem, contents = text, time = time, isMe = me };

    static qz_ChatObject News(string icon, string text) => new() { icon = icon, contents = text };

    internal static qz_ChatObject[] WorldSample =>
    [
        Line(56, "Mara Stone", 14, "Sea Wolves", "1|3|1", "Harper was here this morning. My gold isn't, any more.", "9:38"),
        Line(23, "Viktor Brook", 21, "Tin Pot Navy", "11|8|4", "Three stars? With riflemen? I'd like to see that film.", "9:39"),
        Line(1, "Harper", 13, "", "", "Two squads on the left, the tank on the right. And luck.", "9:41", true),
        Line(64, "Ingrid Holm", 12, "", "", "A mortar can't hit what stands right before it. Run, don't walk.", "9:47"),
        News("trophy", "The season ends in 2 days. Ranks 1 to 50 win gems."),
        Line(37, "Bruno Frost", 17, "The Lighthouse", "7|2|1", "Has anybody seen my landing craft? Grey, one propeller, answers to Berta.", "9:55"),
        Line(56, "Mara Stone", 14, "Sea Wolves", "1|3|1", "It's on my beach. Finders keepers.", "9:56"),
    ];

    /// <summary>For pictures only.</summary>
    protected override void OnStarted() => ShowSample(0);

    void ShowSample(int tab)
    {
        if (publicChatList is null) return;
        if (tab == 3)
        {
            UI_Manager.inst!.Open("UI/Final/CommunityUI_Tabs");
            Object.Destroy();
            return;
        }
        (friendList.Active, clanHead.Active, applicantWindow.Active) = (tab == 1, tab == 2, false);
        tabs.Mark(1, tab == 0 ? "2" : "");
        if (tab == 0)
            Show(WorldSample, 12);
        else if (tab == 1)
        {
            foreach (var child in friends.Object.Children.ToArray()) child.DestroyNow();
            foreach (var (account, name, level, news, on) in ((int, string, int, string, bool)[])[(64, "Ingrid Holm", 12, "", true), (37, "Bruno Frost", 17, "2", false), (72, "Selma Wells", 9, "", false), (13, "Hugo Ridge", 15, "", false), (46, "Ada Marsh", 11, "", false), (91, "Jonas Vale", 19, "", false)])
                Friend(account, name, level, news, on);
            Show([
                Line(64, "Ingrid Holm", 12, "", "", "I saw the smoke over your bay. Is everybody all right?", "8:02"),
                Line(1, "Harper", 13, "", "", "The storehouse is gone, the men are fine. It was Falk.", "8:10", true),
                Line(64, "Ingrid Holm", 12, "", "", "Falk always comes from the west. Put your next gun there.", "8:10"),
                Line(1, "Harper", 13, "", "", "Thanks! Revenge first.", "8:12", true),
                Line(64, "Ingrid Holm", 12, "", "", "That's the spirit. Send me the film.", "8:13"),
            ], 177);
        }
        else
        {
            clanMark.ShowClan("1|3|1");
            (clanName.Text, numbers.Text) = ("Sea Wolves", $"{Lang.Get("ui_clan_members")} 12 / 30");
            foreach (var child in waiting.Object.Children.ToArray()) child.DestroyNow();
            Applicant(82, "Noor Thorn", 12, "640");
            Applicant(33, "Emil Reed", 10, "412");
            Show([
                News("people", Lang.Get("clan_board_mri", "Ada Marsh")),
                Line(46, "Ada Marsh", 11, "", "", "Hello everybody! Where does one hang one's helmet?", "Mon"),
                Line(56, "Mara Stone", 14, "", "", "On the mortar. It hasn't fired since spring.", "Mon"),
                News("up", Lang.Get("clan_board_lvu", "4")),
                Line(13, "Hugo Ridge", 15, "", "", "Harper took three stars from Falk Reed. Drinks are on Falk.", "9:41"),
                Line(1, "Harper", 13, "", "", "He doesn't know it yet.", "9:42", true),
                News("gear", Lang.Get("clan_board_cfg", "Mara Stone")),
            ], 147);
        }
    }

    void Friend(int account, string name, int level, string news, bool on)
    {
        var one = friends.Group("Friend").Sized(129, Friends - 18);
        if (on) one.Surface(ArmySurfaces.Stand(true, false)).Fill(0, 0, 0, 0);
        one.Person(account, level, 75).Hang(.5f, 1, 75, 75, 0, -12);
        one.Text(name.Split(' ')[0], Look.OnPaper(Look.Small, Weight.Bold), Align.Center).AtBottom(3, 30, 3, 3);
        one.Badge(news).Object.Need<Box>().Position = new(-18, -9);
    }

    void Applicant(int account, string name, int level, string medals)
    {
        var row = waiting.Surface(Recipes.Card(), "Applicant").High(99);
        row.Object.Add<Row>(one => (one.Spacing, one.Padding) = (18, new(15, 0)));
        row.Person(account, level, 69);
        row.Group("Gap").Sized(1, 10);
        row.Text(name, Look.OnPaper(Look.Body, Weight.Heavy)).Growing();
        row.Picture("medal", 39);
        row.Text(medals, Look.OnPaper(Look.Body, Weight.Heavy)).Wide(75);
        row.Key(Lang.Get("ui_btn_accept"), Look.Green, () => { }, size: Look.Body).Sized(180, 69);
    }
}
