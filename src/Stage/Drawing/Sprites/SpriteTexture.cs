namespace Foothold.Stage;

/// <summary>A texture with sprites on it.</summary>
class SpriteTexture(SKImage picture, SKSamplingOptions sampling)
{
    SKShader? shader;

    public SKImage Picture { get; private protected set; } = picture;

    /// <summary>How pixels are blended when a sprite isn't drawn in its own size.</summary>
    public SKSamplingOptions Sampling => sampling;

    /// <summary>The texture's picture as a shader, for meshes.</summary>
    public SKShader Shader => shader ??= Picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, sampling);

    private protected void Release()
    {
        shader?.Dispose();
        shader = null;
        Picture.Dispose();
    }
}
