namespace Foothold.Client;

/// <summary>
/// The message box of the whole game. One is shown at a time: a new one takes the place of the last, whose answers then count no
/// more.
/// </summary>
public sealed partial class PopUp : Component
{
    public delegate void OnCompleteDeleNoParams();
    public delegate bool OnCompleteDeleNoParamsBool();

    public sealed record TextOption(int size = 38, Align anchor = Align.Center, string title = "");

    static PopUp? instance => World.The<PopUp>();

    /// <summary>What the back key does when it closes the box.</summary>
    public static ref OnCompleteDeleNoParams? onCancel => ref Session.Now.onCancel;

    public SceneObject? pop;

    /// <summary>It lives as long as its scene, and so does the box.</summary>
    public static PopUp Instance => instance.OrNone() ?? new SceneObject("PopUp Manager").Add<PopUp>();

    public static bool IsShown => instance.OrNone()?.pop.Exists() ?? false;

    public static SceneObject ShowAlert(string msg, OnCompleteDeleNoParams? complete = null, TextOption? option = null)
    {
        DropDownMenuUser.Close();
        Log.Debug($"_msg : {msg}");
        var box = Open(complete);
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

    /// <summary>Its texts are there before the game's data is: a key of the first texts, or words as they stand.</summary>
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
        onCancel = cancel;
        additional?.SetParent(box.Additional.Object, keepWorldPlace: false);
        return box.Object;
    }

    public static SceneObject ShowGameTerminate(string msg, OnCompleteDeleNoParams? complete, OnCompleteDeleNoParams cancel)
    {
        var box = Ask(1, msg, () => complete?.Invoke(), null)!;
        box.Cancel.Clicked += () => cancel();
        box.Object.Need<Canvas>().Order = Screens.Quitting;
        return box.Object;
    }

    /// <summary>Too few gems: leads to where there are more.</summary>
    public static SceneObject ShowDiaPopup(string _, OnCompleteDeleNoParams? complete = null)
    {
        DropDownMenuUser.Close();
        var box = Open(null);
        TFUtil.SetUiText(box.Message, Lang.Get("ui_popup_shortage_dia_desc"));
        box.Confirm.Words = Lang.Get("ui_popup_shortage_dia_buy");
        Answer(
            box,
            () =>
            {
                complete?.Invoke();
                qz_unitupgradewithparts._instance.OrNone()?.Close();
                TFGrid.instance.OrNone()?.OpenGemShop();
            }
        );
        return box.Object;
    }

    /// <summary>Other words on a box that is shown; empty ones leave things as they are.</summary>
    public static void SetStrings(SceneObject pop, string okay, string nope, string title)
    {
        var box = pop.Need<MessageBox>();
        if (okay.Length > 0)
            box.Confirm.Words = okay;
        if (nope.Length > 0)
            box.Cancel.Words = nope;
        if (title.Length > 0)
            Name(box, title);
    }

    public static void PopupCancel()
    {
        Log.Debug("PopupCancel() hasCancel");
        instance.OrNone()?.pop.OrNone()?.Destroy();
    }

    /// <summary>A small sign that something is still on its way. Who asks for it takes it away again.</summary>
    public static SceneObject MakeLoaidng(SceneObject parent)
    {
        var sign = WifiAni.Template.Make(parent);
        sign.Need<WifiAni>().Init();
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
        var box = Open(null);
        TFUtil.SetUiText(box.Message, msg);
        Answer(box, complete, cancel);
        if (key is not null)
            qz_tutorialmanager.instance.OrNone()?.AddObject(box.Confirm.Object, key);
        box.Frame.PoppingIn();
        return box;
    }

    static MessageBox Open(OnCompleteDeleNoParams? back)
    {
        if (IsShown)
            PopupCancel();
        onCancel = back;
        var box = MessageBox.Template.Make<MessageBox>();
        Instance.pop = box.Object;
        return box;
    }

    /// <summary>An answer closes its own box and no other: what it leads to may have opened the next one.</summary>
    static void Answer(MessageBox box, Action complete, Action? cancel = null)
    {
        var ui = box.World.Interface;
        var asker = box.World.Interface.Asking;
        box.Confirm.Clicked += () =>
        {
            box.Object.Destroy();
            ui.InNameOf(asker, complete);
        };
        box.Cancel.Clicked += cancel + box.Object.Destroy;
    }

    static void Name(MessageBox box, string title)
    {
        box.Frame.IsNamed = true;
        TFUtil.SetUiText(box.Title, title);
    }

    static void Apply(MessageBox box, TextOption? option)
    {
        if (option is null)
            return;
        box.Message.Style = box.Message.Style with { Size = option.size };
        box.Message.Align = option.anchor;
        if (option.title.Length > 0)
            Name(box, option.title);
    }
}
