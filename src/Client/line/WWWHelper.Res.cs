using System.Globalization;

namespace Foothold.Client;

public sealed partial class WWWHelper
{
    public const string ResStrFormat = "    RESPONSE CODE: {0}, MSG: {1}, DEBUGMSG: {2}, ERRORACTION: {3},\n        DATA: {4}";

    public enum ErrorAction
    {
        NULL,
        POP,
        RESTART,
        QUIT,
        QUIT_FORCE,
        SET_ABUSER,
    }

    /// <summary>An answer, as every callback gets it.</summary>
    public sealed class Res
    {
        public int code;
        public string msg = "";
        public string debugMsg = "";
        public Json data = Json.NewObject();
        public ErrorAction errorAction;

        /// <summary>The server understood, and said no. It has told the player why; what was wished for didn't happen.</summary>
        public bool IsRefused => data["result_code"].Int >= (int)ResultCode.ERR_ACT_STATE;

        /// <summary>
        /// Goes on when the player has read what the server says. Without this, whatever closes the windows closes its words, too.
        /// </summary>
        public void Explain(Action goOn) => instance!.Insist(Lang.Get(msg is "" or "OK" ? nameof(ResponseCode.ERR_UNKNOWN) : msg), goOn);

        public override string ToString() =>
            string.Format(CultureInfo.InvariantCulture, ResStrFormat, NameOf(code), msg, debugMsg, errorAction, data);
    }
}
