namespace Foothold.GameServer;

/// <summary>Visits to other players' bases.</summary>
public sealed class VisitRequests(Game game) : IRequests
{
    public void AddTo(RequestBook book)
    {
        book.Add("/User/ViewVillage", Visit);
    }

    internal static Answer NotFound(string text = "cannot_find_enemy") => new Answer { Text = text }.With("found_user", "N");

    Answer Visit(Player player, Fields fields) =>
        game.Players.Peek(fields.Int("tar_account_idx")) is { } other
            ? new Answer().With("found_user", "Y").With("opposite_info", other.Village())
            : NotFound();
}
