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

    /// <summary>An answer, as passed to every callback.</summary>
    public sealed class Res
    {
        public int code;
        public string msg = "";
        public string debugMsg = "";
        public Json data = Json.NewObject();
        public ErrorAction errorAction;
        internal RequestOrigin Origin
        {
            get;
            init
            {
                field = value;
                IsAwaited = value.IsThere;
            }
        } = new();

        /// <summary>
        /// Whether the player was still where they had asked for this when the answer arrived: in the same window, on the same page.
        /// Otherwise, no window may open or close because of it, and no page may turn.
        /// </summary>
        public bool IsAwaited { get; private init; } = true;

        /// <summary>
        /// Whether the server has refused the request, which then had no effect. The player has already been told why.
        /// </summary>
        public bool IsRefused => data.ResultCode >= (int)ResultCode.ERR_ACT_STATE;

        /// <summary>
        /// Tells the player how it went: in a message that waits its turn or, if they have moved on, in passing.
        /// </summary>
        public void Tell(string text, Action? then = null)
        {
            if (IsAwaited)
                instance!.Queue(text, then, Origin);
            else
                UI_VillageMenu.ShowToast(text);
        }

        /// <summary>
        /// Continues after the player has read what the server says. Otherwise anything that closes the windows would close
        /// this message, too.
        /// </summary>
        public void Explain(Action proceed) =>
            instance!.ShowUntilConfirmed(Lang.Get(msg is "" or "OK" ? nameof(ResponseCode.ERR_UNKNOWN) : msg), proceed);

        public override string ToString() =>
            string.Format(CultureInfo.InvariantCulture, ResStrFormat, NameOf(code), msg, debugMsg, errorAction, data);
    }
}
