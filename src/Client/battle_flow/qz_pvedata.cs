namespace Foothold.Client;

/// <summary>The campaign's stages.</summary>
public static partial class qz_pvedata
{
    /// <summary>The row of a stage; its key is story x 1000 + stage.</summary>
    public static Json? GetStageSpec(string key) => qz_bundlemanager.GetCachedSpec("SpecPve") is { } text && Json.TryParse(text)?[key] is { Exists: true } row ? row : null;
}
