using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class SettingsTests : IDisposable
{
    readonly TestClient client = new();
    readonly UiOption settings;

    public SettingsTests()
    {
        client.EnterVillage();
        client.Play(3);
        // Closes the windows that greet a player on the first day
        TFUtil.DestroyChildren(UI_Manager.inst!.popup);
        UI_Manager.inst.OpenOption();
        settings = (UiOption)TFGrid.instance!.optionUI!;
    }

    public void Dispose()
    {
        qz_socialhandler.Player = null;
        client.Dispose();
    }

    string[] Sent(string request, string field) => [.. client.Server.Host.Handler.Log.Of(request).Select(fields => fields.Text(field))];

    [Fact]
    public void A_switch_is_sent_once_and_only_when_it_changes()
    {
        settings.ChangeValue(UiOption.ButtonType.night, 0);
        settings.ChangeValue(UiOption.ButtonType.night, 1);
        settings.ChangeValue(UiOption.ButtonType.night, 1);
        settings.ChangeValue(UiOption.ButtonType.system, 1);
        settings.ChangeValue(UiOption.ButtonType.night, 0);
        client.Play(2);
        Assert.Equal(["2", "0", "1"], Sent("/User/ChangePushAlarmState", "push_alarm"));
        Assert.Equal(1, client.User.data!["push_alarm"].Int);
    }

    /// <summary>The answer arrives when the player is in a battle already.</summary>
    [Fact]
    public void A_new_language_restarts_the_game_only_at_home()
    {
        settings.ChooseLang(6);
        PopUp.Instance.pop!.Require<MessageBox>().Confirm.Click();
        TFGrid.gridMyVill = false;
        client.Play(3);
        Assert.Equal((1, false), (client.Server.Host.Handler.Log.Of("/User/ChangeLanguage").Count, PopUp.IsShown));
        TFGrid.gridMyVill = true;
        client.Play(3);
        Assert.True(PopUp.IsShown);
    }

    [Fact]
    public void The_back_key_closes_the_list_of_languages_first()
    {
        settings.OpenLanguage();
        Assert.Equal((true, true), Back());
        Assert.Equal((true, false), Back());
        Assert.Equal((false, false), Back());
        Assert.True(PopUp.IsShown);
        // A more urgent message replaces the question, and the player reads it
        PopUp.ShowAlert("The server is full of cats.");
        PopUp.Instance.pop!.Require<MessageBox>().Confirm.Click();
        Back();
        Assert.True(PopUp.IsShown);

        (bool Settings, bool Languages) Back()
        {
            var before = (settings.Object.Active, settings.languageLayer.Active);
            TFGrid.instance!.HandleBackButton();
            client.Play(0.5);
            return before;
        }
    }

    /// <summary>Some windows are created each time, others are reused: both can open the other kind.</summary>
    [Fact]
    public void The_back_key_closes_the_window_in_front()
    {
        var field = TFGrid.instance!;
        var mail = UI_Manager.inst!.Open("UI/Final/MailBox")!;
        field.OpenPopUp(TFGrid.PopUpType.DIA);
        var thanks = UI_Manager.inst.Open("UI_2/PopupCredits_prr")!;
        SceneObject[] fromTheFront = [thanks, ((Component)field.shopPopUp!).Object, mail, settings.Object];
        for (var closed = 0; closed < fromTheFront.Length; closed++)
        {
            Assert.Equal(fromTheFront[closed..], fromTheFront.Where(window => !window.IsDestroyed && window.Active));
            field.HandleBackButton();
            client.Play(0.5);
        }
        Assert.False(settings.Object.Active);
    }

    [Theory]
    [InlineData("a#b", false)] // the client refuses it
    [InlineData("SYSTEM", false)] // only the server does
    [InlineData("Harriet", true)]
    public void A_name_only_changes_if_client_and_server_accept_it(string name, bool agreed)
    {
        var old = client.User.data!.User.Nick;
        settings.OpenNickChanger();
        client.Play(0.1);
        var dialog = client.World.All<qz_nicknameChanger>().Single();
        dialog.input.Text = name;
        dialog.UserComplete();
        if (PopUp.IsShown)
            PopUp.Instance.pop!.Require<MessageBox>().Confirm.Click();
        client.Play(1);
        Assert.Equal(
            (agreed ? name : old, !agreed, agreed),
            (settings.userName.Text, settings.nickChanger.Interactable, dialog.IsDestroyed)
        );
        Assert.Equal(settings.userName.Text, qz_playerinfobinder.instance!.playerName!.Text);
    }

    [Theory]
    [InlineData(0, "GC")]
    [InlineData(404, "AN")] // with the new identity the player would never find this base again
    public void Only_an_accepted_link_changes_the_players_identity(int result, string platform)
    {
        qz_socialhandler.Player = new Somebody();
        new SceneObject("Services").Add<qz_socialhandler>();
        LoginMng.Remember(client.World, "AN", client.World.Settings.DeviceId);
        if (result != 0)
            client.Server.Host.Faults.Refuse("/User/ConnectPlatform", result, "");
        settings.TryGameCenter();
        client.Play(2);
        Assert.Equal(["GC"], Sent("/User/ConnectPlatform", "connect_platform_type"));
        Assert.Equal(platform, client.World.Settings.GetText("Platform"));
    }

    sealed class Somebody : IPlatformPlayer
    {
        public bool IsAuthenticated { get; private set; }
        public string Id => "G:1";

        public void Authenticate(Action<bool> answer) => answer(IsAuthenticated = true);
    }
}
