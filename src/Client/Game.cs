using SkiaSharp;

namespace Foothold.Client;

/// <summary>The game as a whole: whoever has a world begins it here.</summary>
public static partial class Game
{
    public const string Name = "Foothold", Version = "1.0";

    /// <summary>The folder with everything that the workshop made.</summary>
    public static string Content { get; set; } = "";

    /// <summary>Where pictures of the interface are, besides those that are drawn.</summary>
    public static string[] PictureFolders => [.. ((string[])["icons", "paintings", "campaigns"]).Select(folder => Path.Combine(Content, folder))];

    /// <summary>Something that the player has to know before he signs in, as a key of the first texts.</summary>
    internal static string? News { get; set; }

    /// <param name="server">The address of a game server that was started for this run; otherwise the settings decide.</param>
    /// <param name="news">What its start has to say to the player, as a key of the first texts.</param>
    public static void Begin(World world, Uri? server = null, string? news = null)
    {
        News = news;
        Register(world);
        var link = LinkSettings.Read(Path.Combine(Content, "settings", "link.json"));
        if (server is not null) link = link.At(server);
        new SceneObject("Servers").Add<Talvo.ServerConfigure>(servers => servers.Take(link)).Object.Persist();
        var services = new SceneObject("Services");
        services.Persist();
        services.Add<WWWHelper>();
        services.Add<ChatManager>();
        services.Add<UserData>();
        services.Add<qz_socialhandler>();
        services.Add<pell.SignInApple>();
        var sound = new SceneObject("AudioManager");
        sound.Persist();
        sound.Add<SoundMng>(sounds => sounds.Enabled = false);
        sound.Add<OptionMng>();
        world.Scenes.Failed += _ => WWWHelper.instance.OrNone()?.Insist(Lang.GetSystem("sys_files_missing"), WWWHelper.SendToLoginScene);
        world.Scenes.Load("Intro");
    }

    /// <summary>Gives a world what windows need when they are shown alone: texts, tables and a player.</summary>
    /// <param name="player">What the server tells at a login.</param>
    public static void Furnish(World world, TableShelf shelf, Json player)
    {
        qz_bundlemanager.Take(shelf);
        new SceneObject("Services").Add<UserData>().SetData(player);
        Headquarters.Dress(world);
    }

    /// <summary>The emblem, as a window wears it.</summary>
    public static SKImage Icon(int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        Recipes.Emblem(Nations.Ulmira).Paint(surface.Canvas, SKRect.Create(size, size).Inset(size * 0.04f));
        return surface.Snapshot();
    }

    /// <summary>All templates and scenes, so that each can be found by name.</summary>
    public static void Register(World world)
    {
        (world.Interface.Pictures.Drawn, world.Interface.Coat) = (GameIcons.Find, Nations.Ulmira);
        world.Scenes.Add("Intro", GameIntro.Build);
        world.Scenes.Add("Login", LoginMng.Build);
        world.Scenes.Add("NoneScene", () => { });
        FieldScene.Register(world);
        Layers.Register(world);
        foreach (var template in Templates) world.Templates.Add(template);
    }

    static IEnumerable<Template> Templates =>
    [
        // Questions, waiting, covers
        MessageBox.Template, WifiAni.Template, NetLoading.Template, UI_ConfirmDial.Template, UI_BuyResource.Template, LoadingUi.Template, PvPSearch.Template,
        // The way into the game
        UI_SelectInitLanguage.Template, qz_termsandconditions.Template, Talvo.VideoPlayer.Template, qz_underattack.Template, qz_noticeBoard.Template,
        // Over the field
        UI_BuildFollow.Template, UI_ProgressBarBuilding.Template, Do_Havest.Template, UiHpBar.Template, UpgradeSign.Template, qz_spyProgress.Template, qz_notitext.Template, ResImage.Template,
        Signs.Waiting, Signs.Repair, Signs.Upgrade, Signs.Number, Signs.Star, GainResourceFx.Template, qz_levelupScreenEffect.Template, DropUnitButton.Template, UI_ButtonUseSkill.Template, BattleMarks.Chosen,
        // The field
        SelectBottom.Rect, SelectBottom.Arrows, SelectBottom.Range, BuildingEditMode.Grid, ArmyModels.Yard, ResourceBox.Template, VillageLife.Engineer, .. BuildingModels.Scaffolds, .. FieldEffects.Templates, .. WeaponModels.Templates, .. FleetModels.Templates,
        // Windows of the village
        UI_PopupUpgrade.Template, UiTotalConstruct.Template, UiBuildingDetail.Template, UI_PopupBuildingChange.Template, qz_resourcetext.Template,
        qz_unitcardanimobject.Template, qz_mapselectListItem.Template, qz_aspectRatioChecker.Backdrop,
        UiOption.Template, qz_nicknameChanger.Template, CreditsPopup.Template, UiSkillPopUpUpgrade.Template, UI_PopupUnitConfirm.Template,
        UI_PopupBuild.Template, UI_BuildScrollItem.Template, UI_BuildScrollItem.AirTemplate, qz_Airpopupui.Template,
        // What units, ships and buildings are, and how they get better
        .. KitScreens.Templates,
        // Battles of the last days
        qz_popupReplayList.Template, qz_replaylistitem.Template, ReplayUnitItem.Template, qz_replayendpopup.Template, qz_defencelog.Template, qz_defencelogitem.Template,
        // Choosing a battle, and its end
        UI_PopupBattle.Template, FullStoreWarning.Template, qz_pvppopup.Template, UI_CampaignScrollItem.Template, .. UI_PopupMapSelect.Templates, qz_popupstageinfo.Template, UI_PopupResult.Template, qz_shieldinfo.Template, qz_camoguide.Template,
        // The army
        .. ArmyScreens.Templates,
        // The tour
        TourScreen.Template, TourScreen.Opening, .. TourFocus.Templates, qz_worldUITarget.Template, qz_popupsimple.Template,
        // Greetings
        qz_attendanceConfirm.Template,
        pell.NewsPopup.Template, pell.PopupProduct.Template, UI_Popup_RateUs.Template,
        // What sounds for long, and from where it is
        SoundMng.AudioPrefab, AudioMng.AudioPrefab,
        // People, goods
        PeopleSheet.Template, .. PeopleScreens.Templates, .. GoodsScreens.Templates,
    ];
}
