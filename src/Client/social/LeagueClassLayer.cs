namespace Foothold.Client;

/// <summary>The emblem of a league.</summary>
public sealed partial class LeagueClassLayer : Component
{
    public int league;

    public void Init(int league, int _) => this.league = league;
}
