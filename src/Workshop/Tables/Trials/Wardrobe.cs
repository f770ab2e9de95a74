namespace Foothold.Workshop.Tables;

/// <summary>The equipment of an ordinary player: who wears what, and what gets better next.</summary>
public sealed class Wardrobe(SpecEquipParts.Info[] rows)
{
    /// <summary>A piece that goes into battle.</summary>
    public readonly record struct Worn(int Row, int Level);

    /// <summary>Whoever can wear something: all of a kind of unit, or one building.</summary>
    public readonly record struct Wearer(string Kind, int Row, int Place = 0);

    sealed class Piece(SpecEquipParts.Info row)
    {
        public SpecEquipParts.Info Row = row;
        public int Level = 1;
        public Wearer? On;
    }

    readonly List<Piece> pieces = [];
    readonly HashSet<int> known = [];

    public int Count => pieces.Count;
    public IEnumerable<(SpecEquipParts.Info, int)> Owned => pieces.Select(piece => (piece.Row, piece.Level));

    /// <summary>Whether it is the first of its kind: everything else is more of the same.</summary>
    public bool Add(int row)
    {
        pieces.Add(new(rows[row]));
        return known.Add(row);
    }

    /// <summary>The best pieces go to those who come first. Taking something off costs nothing, so all is given out anew.</summary>
    public void Dress(IReadOnlyCollection<Wearer> wearers)
    {
        foreach (var piece in pieces) piece.On = null;
        foreach (var piece in pieces.OrderByDescending(piece => piece.Row.grade).ThenByDescending(piece => piece.Level))
            foreach (var wearer in wearers)
                if (pieces.FindAll(other => other.On == wearer) is var others && others.Count < Fitting.Slots
                    && Fitting.Check(piece.Row, wearer.Kind, wearer.Row, others.Select(other => other.Row)) == Fitting.Verdict.Fits)
                {
                    piece.On = wearer;
                    break;
                }
    }

    public Worn[] On(Wearer wearer) => [.. pieces.Where(piece => piece.On == wearer).Select(piece => new Worn(piece.Row.id, piece.Level))];

    /// <summary>What could be improved next, for each kind of things that it takes: what is worn comes first, and then what is nearly done.</summary>
    public IEnumerable<(int Piece, int Supplies, int Count, int Gold)> Steps() =>
        from piece in pieces
        where piece.Level < piece.Row.maxlv
        group piece by piece.Row.upgrade_parts into alike
        let next = alike.OrderBy(piece => piece.On is null).ThenByDescending(piece => piece.Level).First()
        let step = Fitting.Step(next.Row, next.Level)
        select (pieces.IndexOf(next), step.Supplies, step.Count, step.Gold);

    public void Improve(int piece) => pieces[piece].Level++;

    /// <summary>Pieces of which there are enough to make a better one, and the gold that it costs.</summary>
    public IEnumerable<(int Piece, int Gold)> Merges() =>
        from piece in pieces
        where Fitting.Merges(piece.Row, piece.Level)
        group piece by piece.Row into alike
        where alike.Count() >= alike.Key.synth_need_count
        select (pieces.IndexOf(alike.First()), alike.Key.synth_gold);

    /// <summary>The row of the better piece.</summary>
    public int Merge(int piece)
    {
        var row = pieces[piece].Row;
        foreach (var one in pieces.FindAll(other => other.Row == row && Fitting.Merges(row, other.Level)).Take(row.synth_need_count)) pieces.Remove(one);
        return row.after_synth_id;
    }
}
