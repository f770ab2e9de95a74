namespace Foothold.Client;

/// <summary>
/// Plays the map's music while the window is open. Afterwards the village's music returns, unless a battle has begun.
/// </summary>
sealed class MapMusic : Component
{
    Sound? piece;

    protected override void OnCreated()
    {
        SoundMng.inst.OrNull()?.PlayBgm(SoundMng.BgmType.Select);
        piece = SoundMng.inst.OrNull()?.nextBgm;
    }

    protected override void OnDestroyed()
    {
        if (TFGrid.gridMyVill && SoundMng.inst.OrNull()?.nextBgm == piece)
            SoundMng.inst.OrNull()?.PlayBgm(SoundMng.BgmType.Village);
    }
}
