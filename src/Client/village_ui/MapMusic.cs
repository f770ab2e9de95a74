namespace Foothold.Client;

/// <summary>
/// A window with music of its own: while it is open, the map's is heard. It
/// gives the village's back, unless a battle has begun.
/// </summary>
sealed class MapMusic : Component
{
    Sound? piece;

    protected override void OnCreated()
    {
        SoundMng.inst.OrNone()?.PlayBgm(SoundMng.BgmType.Select);
        piece = SoundMng.inst.OrNone()?.nextBgm;
    }

    protected override void OnDestroyed()
    {
        if (TFGrid.gridMyVill && SoundMng.inst.OrNone()?.nextBgm == piece)
            SoundMng.inst.OrNone()?.PlayBgm(SoundMng.BgmType.Village);
    }
}
