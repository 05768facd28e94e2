namespace SkilletStorm;

/// <summary>Draws the skeleton on its node in another way. The ways that there are go by the names of <see cref="Blend"/>.</summary>
public sealed class SpineShaderAssign : Component
{
    [FromTemplate] string shaderName = "";

    protected override void OnFirstFrame()
    {
        if (Node.Get<Skeleton>() is { } skeleton && Enum.TryParse(shaderName, out Blend blend)) skeleton.Blend = blend;
    }
}
