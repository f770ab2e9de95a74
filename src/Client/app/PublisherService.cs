namespace Foothold.Client;

/// <summary>What the publisher tells everybody before he signs in: whether the game is open, and the news.</summary>
static class PublisherService
{
    const int Tries = 3;

    public static string Address(string path, string query) =>
        $"{Talvo.ServerConfigure.SERVER_STATE_URL}{path}?ssn={Talvo.ServerConfigure.Link.File["serviceNumber"].Text}&{query}";

    /// <summary>Three attempts, then the player decides when there are more.</summary>
    /// <param name="fault">What to tell him about the last error, for whoever has to help him.</param>
    /// <param name="answered">Gets null if nobody can read the answer.</param>
    public static IEnumerator<Wait> Ask(
        string address,
        Func<string, string> fault,
        PopUp.OnCompleteDeleNoParams again,
        Action<Json?> answered
    )
    {
        var error = "";
        LoginMng.ShowLoadingCircle();
        for (var attempt = 1; attempt <= Tries; attempt++)
        {
            var answer = World.Current.Transfers.Get(address, WWWHelper.REQ_TIMEOUT_SHORT);
            yield return Wait.For(answer);
            if (answer.Error is null)
            {
                LoginMng.HideLoadingCircle();
                answered(Json.TryParse(answer.Text));
                yield break;
            }
            error = answer.Error;
            Log.Warning($"{address}, attempt {attempt}: {error}");
        }
        LoginMng.HideLoadingCircle();
        PopUp.ShowAlert($"{Lang.GetSystem("ERR_NETWORK")}\n{fault(error)}", again);
    }
}
