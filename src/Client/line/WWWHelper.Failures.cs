using System.Text.Json;

namespace Foothold.Client;

/// <summary>What goes wrong, how often a request is sent again, and what the player is told in the end.</summary>
public sealed partial class WWWHelper
{
    const int SentByItself = 3;
    const int AlertOrder = 22;

    /// <summary>An alert whose key is the only way on. It comes back until somebody has pressed it.</summary>
    sealed record Pending(string Text, Action Ok);

    readonly List<Pending> pending = [];
    SceneObject? shown;

    protected override void OnFrame()
    {
        if (pending.Count > 0 && !shown.Exists() && !PopUp.IsShown)
            Show(pending[0]);
    }

    /// <summary>Shows a message that may not be lost: the game waits for its key.</summary>
    public void Insist(string text, Action ok)
    {
        var alert = new Pending(text, ok);
        pending.Add(alert);
        if (pending.Count == 1 || !shown.Exists())
            Show(alert);
    }

    void Show(Pending alert)
    {
        shown = PopUp.ShowAlert(
            alert.Text,
            () =>
            {
                pending.Remove(alert);
                shown = null;
                alert.Ok();
            }
        );
        if (shown?.Get<Canvas>() is { } canvas)
            canvas.Order = AlertOrder;
    }

    static string NameOf(int code) => Enum.GetName((ResponseCode)code) ?? $"{code}";

    /// <summary>The text key that explains an envelope's code.</summary>
    public static string ErrorHandler(int code)
    {
        var name = Enum.GetName((ResponseCode)code);
        switch ((ResponseCode)code)
        {
            case ResponseCode.OK:
                return "";
            case ResponseCode.ERR_PARAM_MISSING:
                Log.Error("Missing parameter");
                break;
            case ResponseCode.ERR_DB:
                Log.Error("서버 DB 오류");
                break;
            case ResponseCode.ERR_PARAM_TYPE:
                Log.Error("Parameter type error");
                break;
            case ResponseCode.ERR_SERVER_PARAM:
                Log.Error("파라미터 값 오류");
                break;
            case ResponseCode.ERR_SERVER_CACHE:
                Log.Error("캐시서버 오류");
                break;
            case ResponseCode.ERR_SERVER_EX:
                Log.Error("Server error occurred");
                break;
            case ResponseCode.ERR_POST_HASH:
                Log.Error("파라미터 조작 의심");
                break;
            case ResponseCode.ERR_TOKEN:
                Log.Error("토큰 오류");
                break;
            case ResponseCode.ERR_BLOCK_CL_VERSION:
                Log.Error("해당 클라이언트 버전은 플레이 불가능");
                break;
        }
        if (name is not null)
            return name;
        Log.Error("알 수 없는 오류 발생");
        return "ERR_UNKNOWN";
    }

    /// <summary>Gives the envelope of a good answer, or null after it has dealt with a bad one.</summary>
    static Json? Check(Attempt attempt, Transfer answer)
    {
        string Network(string sign) => $"{Lang.GetSystem("ERR_NETWORK")}\n{sign}\n{attempt.Time}";
        if (answer.Error is { } error)
            return Fail(attempt, Network($"ERR-W4\n{error}, {answer.Status}"), error);
        if (answer.Body.Length == 0)
            return Fail(attempt, Network("ERR-W6"), "empty answer");
        var text = answer.Text;
        receivedBytes += answer.Body.Length;
        if (answer.Body.Length < LoggedWhole)
            Log.Debug($"{Mask(text)}");
        else
            Log.Debug($"{answer.Body.Length} bytes");
        LogAnswer(attempt.Url, text);
        switch (answer.Header("talvoh"))
        {
            case null:
                return Fail(attempt, $"{Lang.GetSystem("ERR_SECURITY_2")}\nERR-W7\n{attempt.Time}", "no signature");
            case "":
                return Fail(attempt, $"{Lang.GetSystem("ERR_SECURITY_2")}\n{attempt.Time}", "empty signature");
            case var signature when signature != CryptoUtil.ResponseDataHash!(text):
                return Fail(attempt, $"{Lang.GetSystem("ERR_SECURITY_3")}\n{attempt.Time}", $"wrong signature {signature}");
        }
        Json envelope;
        try
        {
            envelope = Json.Parse(text);
        }
        catch (JsonException)
        {
            return Fail(attempt, $"{Lang.GetSystem("ERR_SECURITY_3")}\nERR-JSON\n{attempt.Time}", "no JSON");
        }
        var code = envelope["code"].Int;
        if (code == 1)
            return AnswerCheck.Fault(attempt.Url, envelope["data"]) is { } fault
                ? Fail(attempt, Network("ERR-DATA"), $"the answer makes no sense: {fault}")
                : envelope;
        if (!envelope.Has("code"))
            return Fail(
                attempt,
                Fill($"{Lang.GetSystem("ERR_NETWORK")}(try catch code, action)\n{attempt.Time}", (int)ResponseCode.ERR_CLIENT_UNKNOWN),
                "responseData.code is null"
            );
        var message = envelope["msg"].Text is { Length: > 0 } said ? said : ErrorHandler(code);
        return Fail(attempt, Fill($"{Lang.Get(message)}\nERR-URC:{NameOf(code)}\n{attempt.Time}", code), Mask(text), (ResponseCode)code);
    }

    /// <summary>"{0}" stands for the code; any other brace is the message's own.</summary>
    static string Fill(string text, int code) => text.Replace("{0}", NameOf(code), StringComparison.Ordinal);

    /// <summary>
    /// Sends the same again: three times by itself, once more when the player agrees. Then only a new login helps. What can't be told
    /// again after a login is sent whenever the player agrees, as long as the server knows who he is.
    /// </summary>
    static Json? Fail(Attempt attempt, string text, string why, ResponseCode code = ResponseCode.ERR_UNKNOWN)
    {
        Log.Warning($"{attempt.Url} failed ({attempt.RetryCount}): {why}");
        var again = attempt with { RetryCount = attempt.RetryCount + 1 };
        if (attempt.Data.MayFail)
            instance.OrNone()?.Run(SendLater(again));
        else if (attempt.RetryCount < SentByItself)
            Send(again);
        else if (attempt.RetryCount == SentByItself || attempt.Data.MustArrive && code != ResponseCode.ERR_TOKEN)
            instance.OrNone()?.Insist(text, () => Send(again));
        else
            instance.OrNone()?.Insist(text, SendToLoginScene);
        return null;
    }

    /// <summary>Gives the line time to recover, each time more.</summary>
    static IEnumerator<Wait> SendLater(Attempt again)
    {
        if (again.RetryCount > SentByItself)
        {
            Log.Warning($"{again.Url} is given up");
            Refuse(again);
            yield break;
        }
        yield return Wait.RealSeconds(1 << again.RetryCount);
        if (again.Generation == generation)
            Send(again);
    }

    public static void SendToLoginScene()
    {
        Log.Debug("로그인 화면으로 보내자");
        qz_demomanager.mode = qz_demomanager.RecordMode.STOP;
        World.Current.Scenes.LoadAsync("Intro");
    }
}
