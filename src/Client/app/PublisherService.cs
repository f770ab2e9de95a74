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
        Transfer? answer = null;
        LoginMng.ShowLoadingCircle();
        try
        {
            for (var attempt = 1; attempt <= Tries && answer is not { Error: null }; attempt++)
            {
                answer = World.Current.Transfers.Get(address, WWWHelper.REQ_TIMEOUT_SHORT);
                yield return Wait.For(answer);
                if (answer.Error is not null)
                    Log.Warning($"{address}, attempt {attempt}: {answer.Error}");
            }
        }
        finally
        {
            // Also when whoever asked is gone before the answer comes
            LoginMng.HideLoadingCircle();
        }
        if (answer!.Error is { } error)
            PopUp.ShowAlert($"{Lang.GetSystem("ERR_NETWORK")}\n{fault(error)}", again);
        else
            answered(Json.TryParse(answer.Text));
    }
}
