namespace Foothold.Client;

/// <summary>
/// The game's message box. Only one is shown at a time: a new one replaces the last, whose answers then no longer count.
/// </summary>
public sealed partial class PopUp : Component
{
    public delegate void OnCompleteDeleNoParams();
    public delegate bool OnCompleteDeleNoParamsBool();

    public sealed record TextOption(int size = 38, Align anchor = Align.Center, string title = "");

    static PopUp? instance => World.The<PopUp>();

    public SceneObject? pop;

    /// <summary>The box's owner. It lasts as long as its scene, and so does the box.</summary>
    public static PopUp Instance => instance.OrNull() ?? new SceneObject("PopUp Manager").Add<PopUp>();

    public static bool IsShown => instance.OrNull()?.pop.Exists() ?? false;

    public static SceneObject ShowAlert(string msg, OnCompleteDeleNoParams? complete = null, TextOption? option = null)
    {
        DropDownMenuUser.Close();
        Log.Debug($"_msg : {msg}");
        var box = Open();
        Apply(box, option);
        TFUtil.SetUiText(box.Message, msg);
        Answer(box, () => complete?.Invoke());
        box.Cancel.Object.Active = false;
        return box.Object;
    }

    public static SceneObject? ShowPopUp(
        int type,
        string msg,
        OnCompleteDeleNoParams? complete,
        SceneObject? additional = null,
        TextOption? option = null
    )
    {
        if (Ask(type, msg, () => complete?.Invoke(), additional is null ? null : "MENU_SHIP_PRODUCT_CONFIRM") is not { } box)
            return null;
        Apply(box, option);
        additional?.SetParent(box.Additional.Object, keepWorldPlace: false);
        return box.Object;
    }

    public static SceneObject? ShowPopUpBool(int type, string msg, OnCompleteDeleNoParamsBool? complete) =>
        Ask(type, msg, () => complete?.Invoke(), "POPUP_CONFIRM")?.Object;

    /// <summary>Asks a question that changes with the time, such as one about a price that falls.</summary>
    /// <param name="msg">
    /// Returns the question. Once there is nothing left to decide, it returns null: then the box closes, and a last-moment answer does
    /// nothing.
    /// </param>
    internal static MessageBox ShowPopUp(Func<string?> msg, Action complete)
    {
        var box = Ask(1, "", CompleteInTime, "POPUP_CONFIRM")!;
        box.ShowsTime(() =>
        {
            if (msg() is { } question)
                TFUtil.SetUiText(box.Message, question);
            else
                box.Object.Destroy();
        });
        return box;

        void CompleteInTime()
        {
            if (msg() is not null)
                complete();
        }
    }

    /// <summary>
    /// Asks a question that may be needed before the game's data is available. The message is a key of the first texts, or plain
    /// words.
    /// </summary>
    public static SceneObject? ShowPopUpWithOKCANCEL(
        int type,
        string msg,
        OnCompleteDeleNoParams? complete,
        OnCompleteDeleNoParams? cancel,
        SceneObject? additional = null
    )
    {
        if (Ask(type, Lang.GetSystem(msg), () => complete?.Invoke(), "MENU_SHIP_PRODUCT_CONFIRM", () => cancel?.Invoke()) is not { } box)
            return null;
        additional?.SetParent(box.Additional.Object, keepWorldPlace: false);
        return box.Object;
    }

    public static SceneObject ShowGameTerminate(string msg, OnCompleteDeleNoParams? complete, OnCompleteDeleNoParams cancel)
    {
        var box = Warn(msg, () => complete?.Invoke());
        box.Cancel.Clicked += () => cancel();
        box.Object.Require<Canvas>().Order = Screens.Quitting;
        return box.Object;
    }

    /// <summary>Asks something that nobody should agree to by accident.</summary>
    internal static MessageBox Warn(string msg, Action complete)
    {
        var box = Ask(1, msg, complete, null)!;
        box.WarnOfLoss();
        return box;
    }

    /// <summary>Tells the player that they have too few gems, and offers a way to get more.</summary>
    public static SceneObject ShowDiaPopup(string _, OnCompleteDeleNoParams? complete = null)
    {
        DropDownMenuUser.Close();
        var box = Open();
        TFUtil.SetUiText(box.Message, Lang.Get("ui_popup_shortage_dia_desc"));
        box.Confirm.Words = Lang.Get("ui_popup_shortage_dia_buy");
        Answer(
            box,
            () =>
            {
                complete?.Invoke();
                qz_unitupgradewithparts._instance.OrNull()?.Close();
                TFGrid.instance.OrNull()?.OpenGemShop();
            }
        );
        return box.Object;
    }

    /// <summary>Changes the texts of a box that is already open. Empty ones are left as they are.</summary>
    public static void SetStrings(SceneObject pop, string okay, string nope, string title)
    {
        var box = pop.Require<MessageBox>();
        if (okay.Length > 0)
            box.Confirm.Words = okay;
        if (nope.Length > 0)
            box.Cancel.Words = nope;
        if (title.Length > 0)
            TFUtil.SetUiText(box.Title, title);
    }

    public static void PopupCancel()
    {
        Log.Debug("PopupCancel() hasCancel");
        instance.OrNull()?.pop.OrNull()?.Destroy();
    }

    /// <summary>Closes the open box for the back button: declines a question, or presses the only button of a message.</summary>
    /// <param name="isMessageLeft">Whether to leave messages open and only decline questions.</param>
    public static void Leave(bool isMessageLeft = false)
    {
        if (instance.OrNull()?.pop.OrNull()?.Get<MessageBox>() is not { } box)
            return;
        if (box.Cancel.Object.Active)
            box.Cancel.Click();
        else if (!isMessageLeft && !box.MustBeRead)
            box.Confirm.Click();
    }

    /// <summary>Adds a small sign that something is still loading. The caller has to remove it.</summary>
    public static SceneObject MakeLoaidng(SceneObject parent)
    {
        var sign = WifiAni.Template.Make(parent);
        sign.Require<WifiAni>().Init();
        return sign;
    }

    /// <param name="cancel">Runs while the box is still there.</param>
    static MessageBox? Ask(int type, string msg, Action complete, string? key, Action? cancel = null)
    {
        if (type != 1)
        {
            PopupCancel();
            return null;
        }
        var box = Open();
        TFUtil.SetUiText(box.Message, msg);
        Answer(box, complete, cancel);
        if (key is not null)
            qz_tutorialmanager.instance.OrNull()?.AddObject(box.Confirm.Object, key);
        return box;
    }

    static MessageBox Open()
    {
        if (IsShown)
            PopupCancel();
        var box = MessageBox.Template.Make<MessageBox>();
        Instance.pop = box.Object;
        return box;
    }

    /// <summary>
    /// Connects the buttons. An answer only closes its own box, because its effects may already have opened the next one.
    /// </summary>
    static void Answer(MessageBox box, Action complete, Action? cancel = null)
    {
        var ui = box.World.Interface;
        var tapped = box.World.Interface.TappedControl;
        box.Confirm.Clicked += () =>
        {
            box.Object.Destroy();
            ui.OnBehalfOf(tapped, complete);
        };
        box.Cancel.Clicked += cancel + box.Object.Destroy;
    }

    static void Apply(MessageBox box, TextOption? option)
    {
        if (option is null)
            return;
        box.Message.Style = box.Message.Style with { Size = option.size };
        box.Message.Align = option.anchor;
        if (option.title.Length > 0)
            TFUtil.SetUiText(box.Title, option.title);
    }
}
