namespace Foothold.Client;

public sealed partial class UserData
{
    /// <summary>Code to name, for whoever explains an answer.</summary>
    public static readonly Dictionary<int, string> data_result = Enum.GetValues<ResultCode>().ToDictionary(code => (int)code, code => code.ToString());

    /// <summary>Asks for something outside the queue. What the answer brings is merged first; whoever is refused has read why, and nothing goes on.</summary>
    public void Request(string path, WWWHelper.Form form, Action<WWWHelper.Res> granted) => WWWHelper.Post2GameServer(path, form, answer =>
    {
        if (!answer.IsRefused) granted(answer);
    });

    /// <summary>Tells the player what the server says, if it says anything.</summary>
    public static bool ResultHasErrorCode(int _result_code, string _customMsg)
    {
        Log.Debug($"Result ErrCode : {_result_code}");
        if (_result_code == 0) return false;
        if (_customMsg is not ("" or "OK")) PopUp.ShowAlert(Lang.Get(_customMsg));
        return true;
    }
}
