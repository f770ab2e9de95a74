using SkiaSharp;

namespace Foothold.Client;

/// <summary>What the tour lays over everything else: somebody who speaks, a light on the key that is to be pressed, and the way out.</summary>
public sealed partial class TourScreen : Component
{
    /// <summary>Over all windows and questions, but below the one whether to quit.</summary>
    const int Order = 21;
    const float Hop = 15, PortraitSize = 570, PeekSize = 390, SheetHigh = 222, ArrowSize = 84, TipHigh = 66;

    public static readonly Template Template = new("UI New/Tour", root => root.OnCanvas(Order).Add<TourScreen>().Build())
    {
        Sample = root =>
        {
            var screen = root.Need<TourScreen>();
            screen.Show(true);
            screen.Say(Lang.Get("NPCA_dlog_sc2_03"));
        },
    };

    /// <summary>A step waits for something that the game does.</summary>
    public SceneObject TriggerBlock { get; private set; } = null!;
    public SceneObject Skipper { get; private set; } = null!;
    public Button SkipKey { get; private set; } = null!;

    /// <summary>The place in the light was pressed; the speaker was heard; and what became of the wish to skip.</summary>
    public event Action? Pressed, Answered, Asked, Skipped, Stayed;

    SceneObject shield = null!, speech = null!, focus = null!, dusk = null!;
    Spotlight light = null!;
    Box frame = null!, pointer = null!, stand = null!;
    Surface halo = null!, tip = null!, sheet = null!, plate = null!;
    Label words = null!, speaker = null!, tipWords = null!, question = null!, askerName = null!;
    Image portrait = null!, next = null!, asker = null!;
    Layer skipLayer = null!;
    Tween? hopping;

    static string Who => UserData.instance!.MyNation().Contains('G') ? "lund" : "finch";

    static string Name => Lang.Get(Who == "lund" ? "ui_tutorial_gr_adjutant_name" : "ui_tutorial_us_adjutant_name");

    void Build()
    {
        // Taps that mean nothing just now
        shield = this.Tint(SKColors.Transparent).Fill().Object;
        TriggerBlock = this.Group("Wait").Object;
        focus = this.Group("Focus").Object;
        BuildPointer();
        BuildSpeech();
        SkipKey = this.Key(Lang.Get("ui_btn_skip"), Look.Steel, () => Asked?.Invoke(), "speed", Look.Small);
        skipLayer = SkipKey.Object.GetOrAdd<Layer>();
        BuildSkipper();
        Show(false);
    }

    void BuildPointer()
    {
        // Keys lie where they lie, whatever the language
        var upright = this.Group("Pointer");
        upright.Object.Add<Layer>(layer => layer.IsUpright = true);
        light = upright.Put<Spotlight>("Light");
        frame = upright.Group("Frame").At(0, 0, 190, 190);
        halo = frame.Surface(TourSurfaces.Halo(false), "Halo");
        halo.StopsTouches = false;
        var receiver = frame.Put<Button>("Receiver");
        receiver.Object.Add<Tint>(tint => tint.Colour = SKColors.Transparent);
        receiver.Clicked += () => Pressed?.Invoke();
        pointer = frame.Group("Arrow");
        pointer.Picture("chosen", ArrowSize).Fill();
        tip = upright.Surface(Recipes.Toast(Look.Brass), "Tip");
        tip.StopsTouches = false;
        tip.Object.Add<Row>(row => row.Padding = new(30, 6, 24, 6));
        tipWords = tip.Text("", Look.OnDark(Look.Strong));
        light.Bright = frame;
    }

    void BuildSpeech()
    {
        var (all, coat) = (this.Group("Speech"), World.Interface.Coat);
        speech = all.Object;
        // One press anywhere goes on
        speech.Add<Button>(page => page.Clicked += () => Answered?.Invoke());
        speech.Add<Tint>(tint => tint.Colour = SKColors.Transparent);
        dusk = all.Surface(TourSurfaces.Dusk(), "Dusk").AtBottom(0, 480).Object;
        sheet = all.Surface(TourSurfaces.Speech(coat), "Sheet");
        // He is seen from the belt up
        stand = all.Group("Stand");
        stand.Object.Add<Layer>(layer => (layer.Clips, layer.Touchable) = (true, false));
        portrait = stand.Picture("finch", PortraitSize);
        words = sheet.Text("", Look.OnPaper(Look.Heading, Weight.Bold), wrap: Wrap.Words);
        plate = sheet.Surface(Recipes.NamePlate(coat), "Name").Hang(0, 1, 0, 66, 36, 33);
        plate.Object.Add<Row>(row => row.Padding = new(54, 0));
        speaker = plate.Text("", Look.OnField(Look.Strong).In(Look.Cream));
        next = sheet.Picture("next", 66).Hang(1, .5f, 66, 66, -48);
    }

    void BuildSkipper()
    {
        Skipper = this.Group("Skipper").Object;
        Skipper.Dim(.7f);
        var window = Skipper.Case(new(900, 480), "", closes: false);
        askerName = window.Title;
        var scene = window.Page.Group("Scene").Fill(0, 0, 0, 123);
        scene.Object.Add<Layer>(layer => layer.Clips = true);
        asker = scene.Picture("finch", 324).Hang(0, 0, 324, 324, 12, -63);
        question = window.Page.Text("", Look.OnPaper(Look.Heading, Weight.Bold), wrap: Wrap.Words).Fill(351, 24, 36, 129).Named("Msg");
        var answers = window.Page.Row(18, along: Align.Center).AtBottom(24, 90, 24, 24);
        answers.Key(Lang.Get("ui_btn_skip"), Look.Steel, () => Skipped?.Invoke()).Sized(399, 90);
        answers.Key(Lang.Get("ui_btn_continue"), Look.Amber, () => Stayed?.Invoke()).Sized(399, 90);
        Skipper.Active = false;
    }

    public void Show(bool isSeen)
    {
        Object.Active = isSeen;
        if (isSeen) return;
        FlushObjects();
        Say(null);
        SetTip("", "");
        PointAt(null);
    }

    protected override void OnFrame()
    {
        // The end of a battle is the player's own to look at
        var isOver = !TFGrid.gridMyVill && UI_VillageMenu.isShowPopUp;
        shield.Active = !isOver;
        // No step points at a message: whoever gets one can always answer it
        Object.Need<Canvas>().Order = isOver ? Screens.Hud : PopUp.IsShown ? Screens.Messages - 1 : Order;
        PlaceSkip();
        // The question has the same key
        skipLayer.Alpha = Skipper.Active ? 0 : 1;
    }

    /// <summary>On a window it lies on the steel beside the name, where nothing else is; on the field below the player's plate or beside the retreat.</summary>
    void PlaceSkip()
    {
        Case? front = null;
        foreach (var window in World.All<Case>())
            if (window.Object.GetInParents<Canvas>()!.Order == Screens.Popups && window.Object.Need<Box>().Size.X > Case.Small.X) front = window;
        if (front is not null && World.Interface.OnScreen(front.Object) is var place) SkipKey.At(EndOf(place) - 345, (World.ScreenSize.Y - place.Top) / World.Interface.Scale + 15, 210, 66);
        else if (TFGrid.gridMyVill) SkipKey.At(132, 171, 210, 66);
        else SkipKey.At(168, 240, 210, 66);
    }

    /// <summary>Where a line of text would end there, seen from where it begins.</summary>
    float EndOf(Area place) => (World.Interface.RightToLeft ? World.ScreenSize.X - place.X : place.Right) / World.Interface.Scale;

    /// <summary>What the adjutant says; nothing, and he steps back.</summary>
    public void Say(string? text)
    {
        var wasThere = speech.Active;
        speech.Active = text is not null;
        if (text is null) return;
        TFUtil.SetUiText(words, text);
        TFUtil.SetUiText(speaker, Name);
        portrait.Picture = Who;
        StandWhereNothingIsHidden();
        // Each new line makes him nod
        var box = portrait.Object.Need<Box>();
        if (wasThere) World.Tweens.Shift(box).Stop().From(new(0, -9), .25, Ease.OutBack).InRealTime();
        else World.Tweens.Position(box).X.Stop().From(-PortraitSize, .3, Ease.OutBack).InRealTime();
        World.Tweens.Shift(next.Object.Need<Box>()).Stop().From(new(-Hop, 0), .45).Repeat(Loop.YoYo).InRealTime();
    }

    /// <summary>He speaks from below, or from above when he talks about something that lies there.</summary>
    void StandWhereNothingIsHidden()
    {
        var isAbove = focus.GetInChildren<TourLight>().Any(lit => lit.IsLow);
        dusk.Active = !isAbove;
        var start = isAbove ? PeekSize : 0;
        words.Fill(57 + start, 42, 147, 21);
        plate.Hang(0, 1, 0, 66, 36 + start, 33);
        if (isAbove)
        {
            sheet.AtTop(144, SheetHigh, 36, 36);
            stand.AtTop(0, 144 + SheetHigh - 12);
            portrait.Hang(0, 0, PeekSize, PeekSize, 42, -33);
        }
        else
        {
            sheet.AtBottom(36, SheetHigh, 468, 36);
            stand.Fill();
            portrait.Hang(0, 0, PortraitSize, PortraitSize, 0, -48);
        }
    }

    public void ShowSkipper(string text)
    {
        TFUtil.SetUiText(question, text);
        TFUtil.SetUiText(askerName, Name);
        asker.Picture = Who;
        Skipper.Active = true;
    }

    /// <summary>The place that is to be pressed, in pixels; none, and the light goes out.</summary>
    public void PointAt(Area? place)
    {
        var isSeen = place is not null;
        if (isSeen != frame.Object.Active)
        {
            (frame.Object.Active, light.Object.Active) = (isSeen, isSeen);
            hopping?.Stop();
            if (isSeen) hopping = World.Tweens.Shift(pointer).From(new(0, Hop), .4).Repeat(Loop.YoYo).InRealTime();
        }
        tip.Object.Active = isSeen && tipWords.Text.Length > 0;
        if (place is not { } area) return;
        var scale = World.Interface.Scale;
        var (left, top, wide, high) = (area.X / scale, (World.ScreenSize.Y - area.Top) / scale, area.Width / scale, area.Height / scale);
        frame.At(left, top, wide, high);
        // Over what lies high up on the screen there is no room for an arrow
        var isBelow = top < 120;
        pointer.Hang(.5f, isBelow ? 0 : 1, ArrowSize, ArrowSize, 0, isBelow ? -96 : 96);
        pointer.Object.LocalScale = new(1, isBelow ? -1 : 1, 1);
        if (!tip.Object.Active) return;
        var (middle, half) = (left + wide / 2, tip.Object.Need<Box>().Area.Width / 2);
        tip.At(Math.Clamp(middle - half, Look.Margin, Math.Max(Look.Margin, World.ScreenSize.X / scale - Look.Margin - half * 2)), top - ArrowSize - Hop - TipHigh - 30, 0, TipHigh);
    }

    /// <summary>A place on the ground is round, a key isn't.</summary>
    public void Frame(string kind)
    {
        var isRound = kind is "ground" or "round_icon";
        (halo.Recipe, light.Radius, light.Margin) = (TourSurfaces.Halo(isRound), isRound ? 75 : 27, isRound ? 9 : 12);
    }

    /// <summary>A sentence over the arrow.</summary>
    public void SetTip(string kind, string text) => TFUtil.SetUiText(tipWords, kind.Length > 0 ? text : "");
}
