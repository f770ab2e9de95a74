namespace Foothold.Client;

/// <summary>Shows which building the buttons below it are for.</summary>
public sealed class qz_selectedInfo : Component
{
    public Label Name = null!;
    public Label Level = null!;

    public static qz_selectedInfo Put(Component parent)
    {
        var tag = parent.NameTag("", "");
        return tag.Object.Add<qz_selectedInfo>(info =>
        {
            info.Name = tag.Object.RequireChild("Name").Require<Label>();
            info.Level = tag.Object.RequireChild("Level").Require<Label>();
        });
    }

    public void SetData(string name, int level, bool isShowLevel)
    {
        Level.Object.Active = isShowLevel;
        TFUtil.SetUiText(Level, Lang.Get("ui_level_sign", TFUtil.NumberFormat(level)));
        TFUtil.SetUiText(Name, name);
    }
}
