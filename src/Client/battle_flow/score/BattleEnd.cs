namespace Foothold.Client;

/// <summary>Why a battle is over, if not because nothing stands any more.</summary>
public enum BattleEnd { NobodyLeft, TimeUp, Retreat }
