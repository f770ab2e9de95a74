namespace Foothold.Client;

public sealed partial class UserData
{
    /// <summary>Shows the player the server's message, if there is one.</summary>
    public static bool ResultHasErrorCode(int _result_code, string _customMsg)
    {
        Log.Debug($"Result ErrCode : {_result_code}");
        if (_result_code == 0)
            return false;
        if (_customMsg is not ("" or "OK"))
            PopUp.ShowAlert(Lang.Get(_customMsg));
        return true;
    }
}
