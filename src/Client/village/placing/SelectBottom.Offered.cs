namespace Foothold.Client;

public static partial class SelectBottom
{
    public static void ModifyRect(SceneObject gameObj, Vector3 paramSize) => ModifyRect(gameObj, paramSize, gameObj.Position);
}
