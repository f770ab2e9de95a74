namespace Foothold.Client;

/// <summary>What the publisher tells everyone before they sign in: whether the game is open, and the news.</summary>
static class PublisherService
{
    const int Tries = 3;

    public static string Address(string path, string query) =>
        $"{Talvo.ServerConfigure.SERVER_STATE_URL}{path}?ssn={Talvo.ServerConfigure.Link.File["serviceNumber"].Text}&{query}";

    /// <summary>Tries three times; after that the player decides whether to go on.</summary>
    /// <param name="fault">Shown to the player about the last error, for support.</param>
    /// <param name="answered">Receives null if the answer can't be read.</param>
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
            // Even if the caller is gone before the answer arrives
            LoginMng.HideLoadingCircle();
        }
        if (answer!.Error is { } error)
            PopUp.ShowAlert($"{Lang.GetSystem("ERR_NETWORK")}\n{fault(error)}", again);
        else
            answered(Json.TryParse(answer.Text));
    }
}
