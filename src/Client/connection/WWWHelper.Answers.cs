using System.Text.Json;

namespace Foothold.Client;

/// <summary>How an answer is read.</summary>
public sealed partial class WWWHelper
{
    /// <summary>For answers longer than this, the game's log only notes the length.</summary>
    const int MaxLoggedLength = 2000;

    public static ref int receivedBytes => ref World.Current.Of<GameState>().receivedBytes;

    public static void LogTransferredSize(int curBytes) => receivedBytes += curBytes;

    static void FinalizeWebReq(Attempt attempt, Transfer answer)
    {
        waiting.RemoveAll(other => ReferenceEquals(other, attempt));
        ShowWaiting();
        cantouch = false;
        if (attempt.Generation != generation)
            return;
        if (Check(attempt, answer) is not { } envelope)
            return;
        if (attempt.Data.MustArrive)
            ForgetUnsent();
        var res = new Res
        {
            code = 1,
            data = envelope["data"],
            msg = envelope["msg"].Text,
            debugMsg = envelope["debugMsg"].Text,
            errorAction = (ErrorAction)envelope["error"]["action"].Int,
            Origin = attempt.Origin,
        };
        if (res.IsRefused)
        {
            ShowReason(attempt, res);
            if (attempt.Queued is { } refused)
                UserData.HandleRefusal(refused);
        }
        qz_tutorialmanager.tutorialWaitForNetwork = false;
        if (res.data.Has("server_time"))
            UserData.AdjustServerTime(res.data["server_time"].Double, World.Current.Clock.RealTime - attempt.FirstSent);
        Merge(attempt, res.data);
        Deliver(attempt, res);
        if (qz_tutorialmanager.instance.OrNull() is not { } tutorial)
            return;
        if (res.IsRefused)
            tutorial.HandleRefusal(attempt.Button);
        tutorial.fdtr?.Invoke();
    }

    static void Merge(Attempt attempt, Json data)
    {
        // Before the login there is no tree yet: the login code takes over that answer itself
        if (UserData.instance.OrNull() is { data: not null } user)
            Guard("An answer could not be merged", () => user.ResponseHandler(data, attempt.Queued?.caller.OrNull()));
    }

    /// <summary>
    /// Passes the answer on to the code that is waiting for it. If the player has gone on, that code mustn't close their windows or turn
    /// the pages.
    /// </summary>
    static void Deliver(Attempt attempt, Res res)
    {
        var open = res.IsAwaited ? [] : PlaceInWindow.AllOpen();
        if (attempt.Queued is { } entry)
            Guard("The end of an action failed", () => entry.onEnd?.Invoke(res));
        attempt.Answered(res);
        foreach (var place in open)
            if (!place.IsOpen)
                Log.Error($"The late answer to {attempt.Url} has closed {place.Window.Object.Path} or turned its page");
    }

    static void ShowReason(Attempt attempt, Res res)
    {
        Log.Warning($"result_code Error server message: {res.msg}");
        var isAwaited = !attempt.Data.MayFail && attempt.Origin.IsOnField;
        if (isAwaited)
            attempt.Button.OrNull()?.Deny();
        if (res.msg is "" or "OK")
            return;
        if (isAwaited)
            instance.OrNull()?.Queue(Lang.Get(res.msg), null, attempt.Origin);
        else
            UI_VillageMenu.ShowToast(Lang.Get(res.msg));
    }

    /// <summary>Logs an error in a screen, so that the answer is still dealt with to its end. Otherwise the queue would stay blocked.</summary>
    static void Guard(string what, Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log.Error(what, e);
        }
    }

    /// <summary>Returns the envelope of a valid answer. A bad one is dealt with here and gives null.</summary>
    static Json? Check(Attempt attempt, Transfer answer)
    {
        string Alert(string key, string sign) => $"{Lang.GetSystem(key)}{sign}\n{attempt.Time}";

        if (answer.Error is { } error)
            return Fail(attempt, Alert("ERR_NETWORK", $"\nERR-W4\n{error}, {answer.Status}"), error);
        if (answer.Body.Length == 0)
            return Fail(attempt, Alert("ERR_NETWORK", "\nERR-W6"), "empty answer");

        var text = answer.Text;
        LogTransferredSize(answer.Body.Length);
        Log.Debug(answer.Body.Length < MaxLoggedLength ? Mask(text) : $"{answer.Body.Length} bytes");
        LogAnswer(attempt.Url, text);

        var signature = answer.Header("talvoh");
        if (signature is null)
            return Fail(attempt, Alert("ERR_SECURITY_2", "\nERR-W7"), "no signature");
        if (signature == "")
            return Fail(attempt, Alert("ERR_SECURITY_2", ""), "empty signature");
        if (signature != CryptoUtil.ResponseDataHash!(text))
            return Fail(attempt, Alert("ERR_SECURITY_3", ""), $"wrong signature {signature}");

        Json envelope;
        try
        {
            envelope = Json.Parse(text);
        }
        catch (JsonException)
        {
            return Fail(attempt, Alert("ERR_SECURITY_3", "\nERR-JSON"), "no JSON");
        }
        if (!envelope.Has("code"))
        {
            const int unknown = (int)ResponseCode.ERR_CLIENT_UNKNOWN;
            return Fail(attempt, Fill(Alert("ERR_NETWORK", "(try catch code, action)"), unknown), "responseData.code is null");
        }

        var code = envelope["code"].Int;
        if (code != 1)
        {
            var message = envelope["msg"].Text;
            if (message == "")
                message = ErrorHandler(code);
            var words = $"{Lang.Get(message)}\nERR-URC:{NameOf(code)}\n{attempt.Time}";
            return Fail(attempt, Fill(words, code), Mask(text), (ResponseCode)code);
        }
        if (AnswerCheck.Fault(attempt.Url, envelope["data"]) is { } fault)
            return Fail(attempt, Alert("ERR_NETWORK", "\nERR-DATA"), $"the answer makes no sense: {fault}");
        return envelope;
    }

    /// <summary>"{0}" stands for the code; any other brace belongs to the message.</summary>
    static string Fill(string text, int code) => text.Replace("{0}", NameOf(code), StringComparison.Ordinal);
}
