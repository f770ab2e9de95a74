namespace Foothold.Client;

/// <summary>Changes scenes behind a picture. It outlives them all.</summary>
public sealed partial class SceneMng : Component
{
    public static SceneMng Instance => World.Current.All<SceneMng>(alsoInactive: true).FirstOrDefault() ?? Make();

    static SceneMng Make()
    {
        var one = new SceneObject("SceneMng").Add<SceneMng>();
        one.Object.Persist();
        return one;
    }

    public void GoScene(string scene, bool prog, float alpha) => World.Scenes.LoadAsync(scene);

    public void GoSceneAsync(string scenename, Action complete) => World.Scenes.LoadAsync(scenename).Done += complete;
}
