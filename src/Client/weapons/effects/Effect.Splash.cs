namespace Foothold.Client;

/// <summary>Blasts without a shell.</summary>
public sealed partial class Effect
{
    const float SplashSeconds = 0.1f;

    static readonly Template splashTemplate = new("Effect/Splash", root => root.Add<Splash>());

    readonly PoolManager splash = new();

    /// <param name="_sp">How far it is felt.</param>
    public void Splash(float _dmg, Vector3 _ps, float _sp, bool _onlyOne)
    {
        if (qz_demomanager.IsPlayback)
            return;
        if (!splash.CheckObj(splashTemplate))
            splash.InitPool(splashTemplate, 1, Object, false);
        if (splash.PopObject() is not { } blast)
            return;
        blast.Position = _ps;
        blast.Need<Splash>().Init(_dmg, 2 * _sp, _onlyOne, null);
        Run(PoolDestroy(splash, blast, SplashSeconds));
    }

    /// <param name="_type">0 and 1 are blasts; nobody knows others.</param>
    public void BattleAction(int _type, Vector3 _ps, float dmg, float _sp, int _boomType)
    {
        if (_type is 0 or 1)
            Splash(dmg, _ps, _sp, false);
    }
}
