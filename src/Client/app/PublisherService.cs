namespace Foothold.Client;

/// <summary>Asks the publisher's server, before the player signs in, whether the game is open and what the news is.</summary>
static class PublisherService
{
    const int MaxAttempts = 3;

    public static string Address(string path, string query) =>
        $"{Talvo.ServerConfigure.SERVER_STATE_URL}{path}?ssn={Talvo.ServerConfigure.Link.File["serviceNumber"].Text}&{query}";

    /// <summary>Sends a request, up to three times. After that, an alert lets the player try again.</summary>
    /// <param name="describeError">Turns the last error into a line that players can pass on to support.</param>
    /// <param name="answered">Receives null if the answer can't be read.</param>
    public static IEnumerator<Wait> Ask(
        string address,
        Func<string, string> describeError,
        PopUp.OnCompleteDeleNoParams retry,
        Action<Json?> answered
    )
    {
        Transfer? answer = null;
        LoginMng.ShowLoadingCircle();
        try
        {
            for (var attempt = 1; attempt <= MaxAttempts && answer is not { Error: null }; attempt++)
            {
                answer = World.Current.Transfers.Get(address, WWWHelper.REQ_TIMEOUT_SHORT);
                yield return Wait.For(answer);
                if (answer.Error is not null)
                    Log.Warning($"{address}, attempt {attempt}: {answer.Error}");
            }
        }
        finally
        {
            // The loading circle also has to go if the caller is gone before the answer arrives
            LoginMng.HideLoadingCircle();
        }
        if (answer!.Error is { } error)
            PopUp.ShowAlert($"{Lang.GetSystem("ERR_NETWORK")}\n{describeError(error)}", retry);
        else
            answered(Json.TryParse(answer.Text));
    }
}
