/*
 * Collects a frame's quads as vertices and calls, then sends them to the graphics card in the
 * order they came. Begin resets the lists, the mask level and the cut; Quad, Text and the mask
 * methods all go through Put, which stamps each call with the current level and cut; Present
 * uploads the vertices and replays the calls. Places are in Screen units with y up, and become
 * window pixels only for cuts and in Present. Each PushMask needs its PopMask, or later quads stay
 * masked until the next Begin.
 */
using System.Text;
using Microsoft.Xna.Framework.Graphics;
using Blend = Stage.Blend;
using Factor = Microsoft.Xna.Framework.Graphics.Blend;
using Matrix = Microsoft.Xna.Framework.Matrix;
using Rectangle = Microsoft.Xna.Framework.Rectangle;
using Texture = Stage.Texture;

namespace SkilletStorm.Desktop;

/// <summary>Gathers the quads of a frame and then draws them, neighbours of one texture in one call.</summary>
sealed class Painter : IPainter, IDisposable
{
    /// <summary>
    /// Half a pixel: divided by the page's side it points at the middle of the first pixel, inside
    /// the white corner.
    /// </summary>
    const float White = 0.5f;
    /// <summary>
    /// The offsets follow the field order of Vertex: two floats, two floats, then four colour
    /// bytes. Change both together.
    /// </summary>
    static readonly VertexDeclaration layout = new(
        new VertexElement(0, VertexElementFormat.Vector2, VertexElementUsage.Position, 0),
        new VertexElement(8, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0),
        new VertexElement(16, VertexElementFormat.Color, VertexElementUsage.Color, 0));

    readonly record struct Vertex(Vector2 At, Vector2 Source, uint Color);
    /// <summary>
    /// The order counts: Put joins calls only up to Multiply, so mask modes must stay behind it.
    /// </summary>
    enum Mode { Normal, Opaque, Multiply, MaskAdd, MaskRemove, MaskReset }
    /// <summary>
    /// First and Count are in quads, not vertices. Level is the stencil value that the call is
    /// compared with.
    /// </summary>
    record struct Call(Texture2D Texture, Mode Mode, bool IsShape, int Level, Rectangle Cut, int First, int Count);
    readonly record struct Mask(bool IsStencil, Rectangle CutBefore);

    readonly GraphicsDevice device;
    readonly SpriteEffect effect;
    AlphaTestEffect? shapes;
    readonly Stencils stencils = new();
    /// <summary>
    /// Culling is off because mirrored places turn the corners the other way round.
    /// </summary>
    readonly RasterizerState cutting = new() { CullMode = CullMode.None, ScissorTestEnable = true };
    readonly SamplerState smooth =
        new() { Filter = TextureFilter.LinearMipPoint, AddressU = TextureAddressMode.Clamp, AddressV = TextureAddressMode.Clamp,
            MipMapLevelOfDetailBias = -0.5f };
    /// <summary>
    /// Gives target * source + target * (1 - source alpha), so a transparent source leaves the
    /// target as it was. The target's own alpha is kept.
    /// </summary>
    readonly BlendState multiply =
        new() { ColorSourceBlend = Factor.DestinationColor, ColorDestinationBlend = Factor.InverseSourceAlpha, AlphaSourceBlend = Factor.Zero,
            AlphaDestinationBlend = Factor.One };
    /// <summary>
    /// Masks write only to the stencil, not to the picture.
    /// </summary>
    readonly BlendState hidden = new() { ColorWriteChannels = ColorWriteChannels.None };
    readonly GlyphAtlas glyphs;
    readonly Pictures pictures;
    readonly Fonts fonts;

    Vertex[] vertices = new Vertex[4096];
    Call[] calls = new Call[256];
    int vertexCount, callCount, level;
    readonly Stack<Mask> masks = new();
    Rectangle view, cut;
    /// <summary>
    /// Window pixels for each Screen unit, taken from the height of the view.
    /// </summary>
    float pixels = 1;
    /// <summary>Used in turns: none is written while a frame before is still drawn from it, and none has to be made anew.</summary>
    readonly DynamicVertexBuffer?[] vertexBuffers = new DynamicVertexBuffer?[3];
    int turn;
    IndexBuffer? indexBuffer;

    public Painter(GraphicsDevice device, Fonts fonts)
    {
        NativeMemory.KeepFreed();
        (this.device, this.fonts) = (device, fonts);
        effect = new SpriteEffect(device);
        glyphs = new GlyphAtlas(device);
        pictures = new Pictures(device);
    }

    /// <summary>Starts a frame that will be drawn into a part of the window.</summary>
    public void Begin(Rectangle view)
    {
        // Another view mostly means another scale, for which the held glyphs have the wrong size.
        // Clearing is possible here because no call of the new frame refers to a page yet.
        if (this.view != view) glyphs.Clear();
        this.view = cut = view;
        pixels = view.Height / Screen.Height;
        vertexCount = callCount = level = 0;
        masks.Clear();
        glyphs.BeginFrame();
        pictures.BeginFrame(pixels);
    }

    public void Quad(Texture? texture, in Corners place, in Box source, Color color, Blend blend)
    {
        if (place.IsOffScreen) return;
        var mode = blend switch
        {
            Blend.Multiply => Mode.Multiply,
            Blend.Normal when color.A >= 1 && texture is { IsOpaque: true } => Mode.Opaque,
            _ => Mode.Normal,
        };
        // Colours are blended premultiplied, so with Blend.Add an alpha of 0 keeps the whole
        // target and the colour is added to it.
        var tint = Multiplied(color, blend == Blend.Add);
        if (texture == null)
        {
            // Each atlas page has a white corner, so a plain quad takes the page of the call
            // before it, if there is one, and can join that call instead of starting another.
            var page = callCount > 0 && glyphs.Has(calls[callCount - 1].Texture) ? calls[callCount - 1].Texture : glyphs.First;
            Put(page, mode, place, new(White / GlyphAtlas.Side), new(White / GlyphAtlas.Side), tint);
            return;
        }
        // The source is divided by the texture's full size, giving shares from 0 to 1, which also
        // fit when the card holds a copy at half the size.
        var (size, picture) = (new Vector2(texture.Width, texture.Height), pictures.Of(texture));
        Put(picture, mode, place, new Vector2(source.X, source.Y) / size, new Vector2(source.Right, source.Top) / size, tint);
    }

    public Vector2 Measure(TextRun run) => TextLayout.Of(run, fonts).Size;

    public bool Has(Rune letter) => fonts.Has(letter);

    public void Text(TextRun run, in Matrix3x2 place, Color color)
    {
        var text = TextLayout.Of(run, fonts);
        // The root of the determinant is the mean scale: doubling both axes gives 4, hence 2. A
        // place squeezed flat gives 0 and draws nothing.
        var scale = MathF.Sqrt(Math.Abs(place.GetDeterminant())) * pixels;
        if (scale <= 0) return;
        var isExact = text.Prepare(glyphs, scale, pixels);
        var at = place;
        // Upright text stands on whole pixels.
        if (isExact && at.M12 == 0 && at.M21 == 0 && at.M11 == at.M22) at.Translation = Round(at.Translation);
        // The outline goes first so that the letters lie on top of it, and it fades with the
        // text's own alpha.
        if (run.Stroke > 0) PutGlyphs(text.Strokes, at, Multiplied(run.StrokeColor.WithAlpha(run.StrokeColor.A * color.A), false));
        PutGlyphs(text.Fills, at, Multiplied(color, false));
    }

    /// <summary>What the graphics card holds of a picture and of a text that was drawn.</summary>
    internal Texture2D PictureOf(Texture texture) => pictures.Of(texture);
    internal ReadOnlySpan<GlyphQuad> GlyphsOf(TextRun run) => TextLayout.Of(run, fonts).Fills;

    Vector2 Round(Vector2 at) => new(MathF.Round(at.X * pixels) / pixels, MathF.Round(at.Y * pixels) / pixels);

    void PutGlyphs(ReadOnlySpan<GlyphQuad> quads, in Matrix3x2 place, uint tint)
    {
        // How far one unit to the right and one unit up lead after the transform. They leave out
        // the translation, which is already in the transformed corner.
        var (x, y) = (new Vector2(place.M11, place.M12), new Vector2(place.M21, place.M22));
        foreach (ref readonly var quad in quads)
        {
            var (corner, right, up) = (Vector2.Transform(quad.At, place), x * quad.Size.X, y * quad.Size.Y);
            Put(quad.Page, Mode.Normal, new(corner, corner + up, corner + up + right, corner + right), quad.SourceFrom, quad.SourceTo, tint);
        }
    }

    /// <summary>Colours are multiplied by their alpha; without alpha of their own they add up.</summary>
    static uint Multiplied(Color c, bool adds)
    {
        // White at alpha 0.5 gives 127.5, which rounds to 128 in all four bytes; when it adds, the
        // alpha byte is 0 instead.
        var alpha = Math.Clamp(c.A, 0, 1) * 255;
        return Part(c.R, alpha) | Part(c.G, alpha) << 8 | Part(c.B, alpha) << 16 | (adds ? 0 : (uint)(alpha + 0.5f) << 24);
        static uint Part(float value, float alpha) => (uint)(Math.Clamp(value, 0, 1) * alpha + 0.5f);
    }

    void Put(Texture2D texture, Mode mode, in Corners place, Vector2 from, Vector2 to, uint color, bool isShape = false)
    {
        // The length starts at 4096 and doubles, so it stays a multiple of four and one doubling
        // has room for the quad.
        if (vertexCount + 4 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        var four = vertices.AsSpan(vertexCount, 4);
        four[0] = new(place.LowerLeft, from, color);
        four[1] = new(place.UpperLeft, new(from.X, to.Y), color);
        four[2] = new(place.UpperRight, to, color);
        four[3] = new(place.LowerRight, new(to.X, from.Y), color);
        vertexCount += 4;
        if (callCount > 0)
        {
            ref var last = ref calls[callCount - 1];
            // Only the latest call can grow, as joining an earlier one would change the drawing
            // order. Shapes need no comparing, because they come only with mask modes.
            if (last.Texture == texture && last.Mode == mode && mode <= Mode.Multiply && last.Level == level && last.Cut == cut) { last.Count++; return; }
        }
        if (callCount == calls.Length) Array.Resize(ref calls, calls.Length * 2);
        // The quad's vertices are already counted, hence the minus one: after the first quad, 4 /
        // 4 - 1 is 0.
        calls[callCount++] = new(texture, mode, isShape, level, cut, vertexCount / 4 - 1, 1);
    }

    /// <summary>Upright rectangles only cut; every other mask counts up the stencil where it lets through.</summary>
    public void PushMask(Sprite? shape, in Corners place, bool outside)
    {
        var isStencil = shape != null || outside || !IsUpright(place);
        // The cut is saved before it shrinks, and PopMask puts it back.
        masks.Push(new(isStencil, cut));
        if (!isStencil)
        {
            // Without overlap this is an empty rectangle, and Present skips the calls made under
            // it.
            cut = Rectangle.Intersect(cut, PixelsOf(place));
            return;
        }
        var texture = shape == null ? glyphs.First : pictures.Of(shape.Texture);
        var (from, to) = (new Vector2(White / GlyphAtlas.Side), new Vector2(White / GlyphAtlas.Side));
        var drawn = place;
        if (shape != null)
        {
            var size = new Vector2(shape.Texture.Width, shape.Texture.Height);
            (from, to) = (new Vector2(shape.Area.X, shape.Area.Y) / size, new Vector2(shape.Area.Right, shape.Area.Top) / size);
            drawn = WithoutPadding(shape, place);
        }
        if (outside)
        {
            // Outside takes two steps. At level 0 the whole screen rises to 1, then the shape's
            // pixels at 1 fall back to 0. What follows is drawn at level 1 and so only around the
            // shape.
            Put(glyphs.First, Mode.MaskAdd, Everything, default, default, 0);
            level++;
            Put(texture, Mode.MaskRemove, drawn, from, to, uint.MaxValue, shape != null);
        }
        else
        {
            // The mask compares with the level outside it, so it counts up only where the outer
            // masks let through. The level rises afterwards, for what is drawn inside.
            Put(texture, Mode.MaskAdd, drawn, from, to, uint.MaxValue, shape != null);
            level++;
        }
    }

    public void PopMask()
    {
        var mask = masks.Pop();
        if (mask.IsStencil)
        {
            // Lowered first, because the reset brings every stencil value above the level it
            // carries back to that level: leaving level 2, pixels at 2 become 1.
            level--;
            Put(glyphs.First, Mode.MaskReset, Everything, default, default, 0);
        }
        cut = mask.CutBefore;
    }

    static Corners Everything => new(new(0, 0), new(0, Screen.Height), new(Screen.Width, Screen.Height), new(Screen.Width, 0));

    static bool IsUpright(in Corners c) =>
        Near(c.LowerLeft.X, c.UpperLeft.X) && Near(c.LowerRight.X, c.UpperRight.X) && Near(c.LowerLeft.Y, c.LowerRight.Y)
            && Near(c.UpperLeft.Y, c.UpperRight.Y);
    /// <summary>
    /// In Screen units, so that small rounding errors do not turn a plain cut into a stencil mask.
    /// </summary>
    static bool Near(float a, float b) => Math.Abs(a - b) < 0.01f;

    static Corners WithoutPadding(Sprite shape, in Corners c)
    {
        // The place spans the sprite with its padding, but the texture area lacks it. With an area
        // 80 wide, 10 of padding on each side and a place 200 wide, a pixel takes 2 units: the
        // drawn part starts 20 in and is 160 wide.
        var whole = new Vector2(shape.Area.Width + shape.Padding.Left + shape.Padding.Right, shape.Area.Height + shape.Padding.Bottom + shape.Padding.Top);
        var (x, y, from) = ((c.LowerRight - c.LowerLeft) / whole.X, (c.UpperLeft - c.LowerLeft) / whole.Y, c.LowerLeft);
        from += x * shape.Padding.Left + y * shape.Padding.Bottom;
        var (right, up) = (x * shape.Area.Width, y * shape.Area.Height);
        return new(from, from + up, from + up + right, from + right);
    }

    Rectangle PixelsOf(in Corners c)
    {
        // Minimum and maximum put the corners of a mirrored rectangle in order. Window rows count
        // downwards, so the upper edge comes from high.Y. Edges are rounded, not sizes, so
        // rectangles that touch still share an edge.
        var (low, high) = (Vector2.Min(c.LowerLeft, c.UpperRight) * pixels, Vector2.Max(c.LowerLeft, c.UpperRight) * pixels);
        var (left, top) = (view.X + (int)MathF.Round(low.X), view.Bottom - (int)MathF.Round(high.Y));
        return new(left, top, Math.Max(0, view.X + (int)MathF.Round(high.X) - left), Math.Max(0, view.Bottom - (int)MathF.Round(low.Y) - top));
    }

    /// <summary>Draws what was gathered since Begin.</summary>
    public void Present()
    {
        // Comes before the check for an empty frame, so that expected pictures load even when
        // nothing is drawn.
        pictures.TakeExpected();
        device.Viewport = new Viewport(view);
        if (callCount == 0) return;
        Fill();
        // Flips y: 0 lands on the view's lower edge, at view.Height, and Screen.Height on row 0.
        var toView = Matrix.CreateScale(view.Width / Screen.Width, -view.Height / Screen.Height, 1) * Matrix.CreateTranslation(0, view.Height, 0);
        effect.TransformMatrix = toView;
        device.RasterizerState = cutting;
        device.SamplerStates[0] = smooth;
        device.SetVertexBuffer(vertexBuffers[turn]);
        device.Indices = indexBuffer;
        // Unset, so that the first call drawn applies its effect; after that only a change between
        // shapes and other quads does.
        bool? shaped = null;
        for (var i = 0; i < callCount; i++)
        {
            ref readonly var call = ref calls[i];
            if (call.Cut.Width <= 0 || call.Cut.Height <= 0) continue;
            if (shaped != call.IsShape) (call.IsShape ? Shapes(toView) : (Effect)effect).CurrentTechnique.Passes[0].Apply();
            shaped = call.IsShape;
            device.ScissorRectangle = call.Cut;
            device.BlendState = call.Mode switch { Mode.Normal => BlendState.AlphaBlend, Mode.Opaque => BlendState.Opaque, Mode.Multiply => multiply, _ => hidden };
            device.DepthStencilState = call.Mode switch
            {
                Mode.MaskAdd => stencils.Adding(call.Level),
                Mode.MaskRemove => stencils.Removing(call.Level),
                Mode.MaskReset => stencils.Resetting(call.Level),
                _ => stencils.At(call.Level),
            };
            device.Textures[0] = call.Texture;
            // A quad has six indices and two triangles: First 3 and Count 2 start at index 18 and
            // draw 4 triangles.
            device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, call.First * 6, call.Count * 2);
        }
    }

    AlphaTestEffect Shapes(in Matrix toView)
    {
        // Pixels with an alpha of 127 or less are dropped, so they leave the stencil alone.
        // Otherwise a shape would mask with its whole rectangle.
        shapes ??= new(device) { AlphaFunction = CompareFunction.Greater, ReferenceAlpha = 127 };
        shapes.Projection = toView * Matrix.CreateOrthographicOffCenter(0, view.Width, view.Height, 0, 0, -1);
        return shapes;
    }

    void Fill()
    {
        turn = (turn + 1) % vertexBuffers.Length;
        ref var buffer = ref vertexBuffers[turn];
        // A buffer that is too small is made anew at the full length of the array, so it follows
        // the doublings rather than each small rise.
        if (buffer == null || buffer.VertexCount < vertexCount)
        {
            buffer?.Dispose();
            buffer = new DynamicVertexBuffer(device, layout, vertices.Length, BufferUsage.WriteOnly);
        }
        buffer.SetData(vertices, 0, vertexCount, SetDataOptions.None);
        // The indices are the same pattern for every quad, so they are written again only when
        // there are too few.
        if (indexBuffer != null && indexBuffer.IndexCount >= vertexCount / 4 * 6) return;
        indexBuffer?.Dispose();
        var indices = new int[vertices.Length / 4 * 6];
        // Corners run lower left, upper left, upper right, lower right; the two triangles share
        // the diagonal from the first to the third.
        for (int i = 0, v = 0; i < indices.Length; i += 6, v += 4)
            (indices[i], indices[i + 1], indices[i + 2], indices[i + 3], indices[i + 4], indices[i + 5]) = (v, v + 1, v + 2, v, v + 2, v + 3);
        indexBuffer = new IndexBuffer(device, IndexElementSize.ThirtyTwoBits, indices.Length, BufferUsage.WriteOnly);
        indexBuffer.SetData(indices);
    }

    public void Dispose()
    {
        foreach (var buffer in vertexBuffers) buffer?.Dispose();
        indexBuffer?.Dispose();
        effect.Dispose();
        shapes?.Dispose();
        glyphs.Dispose();
        pictures.Dispose();
    }
}
