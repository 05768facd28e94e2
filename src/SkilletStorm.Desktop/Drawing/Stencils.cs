using Microsoft.Xna.Framework.Graphics;

namespace SkilletStorm.Desktop;

/// <summary>The stencil holds for each pixel how many masks let it through.</summary>
sealed class Stencils
{
    readonly Dictionary<(int Kind, int Level), DepthStencilState> states = [];

    /// <summary>Draws where all masks let through.</summary>
    public DepthStencilState At(int level) => level == 0 ? DepthStencilState.None : Get(0, level, CompareFunction.Equal, StencilOperation.Keep);
    public DepthStencilState Adding(int level) => Get(1, level, CompareFunction.Equal, StencilOperation.Increment);
    public DepthStencilState Removing(int level) => Get(2, level, CompareFunction.Equal, StencilOperation.Decrement);
    /// <summary>Takes everything above the level back to it.</summary>
    public DepthStencilState Resetting(int level) => Get(3, level, CompareFunction.Less, StencilOperation.Replace);

    DepthStencilState Get(int kind, int level, CompareFunction when, StencilOperation then)
    {
        if (states.TryGetValue((kind, level), out var state)) return state;
        return states[(kind, level)] =
            new() { DepthBufferEnable = false, StencilEnable = true, StencilFunction = when, StencilPass = then, ReferenceStencil = level };
    }
}
