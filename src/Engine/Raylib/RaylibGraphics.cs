/*
 * Turns batches of textured quads into OpenGL calls, and creates, updates and deletes the textures
 * they use. The constructor needs an open window with its OpenGL context: it builds the shader and
 * index list and sets the blending that later draws rely on. Clear fits the viewport to the
 * window; each Draw then copies a batch's vertices into one of up to four VertexArrays in
 * rotation, binds the textures of each run and draws its quads. On a driver known to draw on the
 * processor, runs are split so that slot 0 is enough.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Ravok.Engine;

/// <summary>Draws batches with one shader, one vertex format and one fixed index list.</summary>
sealed unsafe class RaylibGraphics : IGraphics
{
    /// <summary>
    /// The highest index is 16383 * 4 + 3 = 65535, the last that fits 16 bits. With more quads per
    /// array the cast to ushort would wrap and join wrong corners.
    /// </summary>
    const int QuadsPerArray = 16384, VerticesPerArray = QuadsPerArray * 4, GlFloat = 0x1406,
        GlUnsignedByte = 0x1401, GlOne = 1, GlOneMinusSourceAlpha = 0x0303, GlAdd = 0x8006;
    const int MagFilter = 0x2800, MinFilter = 0x2801, WrapS = 0x2802, WrapT = 0x2803,
        Linear = 0x2601, LinearMipLinear = 0x2703, ClampToEdge = 0x812F, Repeat = 0x2901;

    /// <summary>
    /// The locations must match the order of the layout in Describe. Colours leave here multiplied
    /// by their alpha, as the blend factors expect. The bytes of look arrive as floats, so 0.5 is
    /// added before they are cut to whole numbers.
    /// </summary>
    const string VertexCode = """
        #version 330
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 place;
        layout(location = 2) in vec4 multiply;
        layout(location = 3) in vec4 add;
        layout(location = 4) in vec4 look;
        uniform vec2 scale;
        out vec2 uv;
        out vec4 tint;
        out vec3 light;
        flat out ivec2 kind;
        void main()
        {
            uv = place;
            tint = vec4(multiply.rgb * multiply.a, multiply.a);
            light = add.rgb * multiply.a;
            kind = ivec2(look.xy + 0.5);
            gl_Position = vec4(position * scale, 0.0, 1.0);
        }
        """;

    // Branches choose the texture: a texture is the same for a whole quad, so the derivatives that pick the mip level stay right.
    // A processor that draws (no GPU) computes every branch for every pixel, and most of its work is reading textures: it gets one at a time.
    const string FragmentCode = """
        in vec2 uv;
        in vec4 tint;
        in vec3 light;
        flat in ivec2 kind;
        uniform sampler2D textures[8];
        out vec4 result;
        vec4 texel()
        {
            const float sharper = -0.5;
        #ifdef ONE_TEXTURE
            return texture(textures[0], uv, sharper);
        #else
            if (kind.x < 4)
            {
                if (kind.x < 2) return kind.x == 0 ? texture(textures[0], uv, sharper) : texture(textures[1], uv, sharper);
                return kind.x == 2 ? texture(textures[2], uv, sharper) : texture(textures[3], uv, sharper);
            }
            if (kind.x < 6) return kind.x == 4 ? texture(textures[4], uv, sharper) : texture(textures[5], uv, sharper);
            return kind.x == 6 ? texture(textures[6], uv, sharper) : texture(textures[7], uv, sharper);
        #endif
        }
        void main()
        {
            vec4 t = texel();
            if (kind.y == 1) t.rgb = vec3(dot(t.rgb, vec3(0.299, 0.587, 0.114)));
            if (kind.y == 2) t.rgb = vec3(t.a);
            if (kind.y == 4) t *= clamp((t.a - 0.25) / 0.75, 0.0, 1.0) / max(t.a, 0.01);
            vec4 c = vec4(t.rgb * tint.rgb + light * t.a, t.a * tint.a);
            c.rgb = min(c.rgb, vec3(c.a));
            if (kind.y == 3) c.a = 0.0;
            result = c;
        }
        """;

    readonly PictureLoader pictures = new();
    readonly RaylibWindow window;
    readonly bool oneTexture;
    readonly uint shader;
    readonly int scaleLocation;
    readonly List<VertexArrays> buffers = [];
    readonly uint indices;
    /// <summary>
    /// Counts draws, not frames, so several batches in one frame take different buffers.
    /// </summary>
    int nextBuffer;

    public RaylibGraphics(RaylibWindow window)
    {
        this.window = window;
        string driver = DriverName();
        // An empty name, where the driver could not be asked, counts as a GPU.
        oneTexture = driver.Contains("llvmpipe") || driver.Contains("softpipe") || driver.Contains("SwiftShader");
        // GLSL wants the version before all other code, so the define can only go between it and
        // FragmentCode.
        string fragmentCode = "#version 330\n" + (oneTexture ? "#define ONE_TEXTURE\n" : "") + FragmentCode;
        fixed (byte* vertex = Encoding.ASCII.GetBytes(VertexCode + "\0"), fragment = Encoding.ASCII.GetBytes(
            fragmentCode + "\0"), scaleName = "scale\0"u8, texturesName = "textures\0"u8)
        {
            shader = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
            // When compiling or linking fails, rlgl hands back its default shader instead of an
            // error, so the ids are compared.
            if (shader == Rlgl.GetShaderIdDefault()) throw new InvalidOperationException("The graphics driver refuses the shader; OpenGL 3.3 is needed.");
            scaleLocation = Rlgl.GetLocationUniform(shader, (sbyte*)scaleName);
            int* slots = stackalloc int[DrawBatch.TextureSlots];
            for (int i = 0; i < DrawBatch.TextureSlots; i++) slots[i] = i;
            // A uniform is set on the shader in use, so this comes first. Sampler i then reads
            // slot i for good, and Draw only has to bind textures.
            Rlgl.EnableShader(shader);
            Rlgl.SetUniform(Rlgl.GetLocationUniform(shader, (sbyte*)texturesName), slots, (int)ShaderUniformDataType.Sampler2D, DrawBatch.TextureSlots);
        }
        ushort[] order = new ushort[QuadsPerArray * 6];
        for (int quad = 0; quad < QuadsPerArray; quad++)
        {
            // Two triangles share the diagonal from corner 0 to corner 2. Quad 1, for example,
            // gets 4, 5, 6, 4, 6, 7.
            ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
            for (int i = 0; i < 6; i++) order[quad * 6 + i] = (ushort)(quad * 4 + corners[i]);
        }
        // Filled as a plain buffer: a strict driver takes indices only while a vertex array is bound.
        fixed (ushort* data = order) indices = Rlgl.LoadVertexBuffer(data, order.Length * sizeof(ushort), false);
        Rlgl.EnableColorBlend();
        // The source is added whole and the background dimmed by the source's alpha. That is why
        // the shader can make a quad purely additive by writing alpha 0 (kind.y == 3). The factors
        // are only stored here; setting the custom mode applies them.
        Rlgl.SetBlendFactors(GlOne, GlOneMinusSourceAlpha, GlAdd);
        Rlgl.SetBlendMode(BlendMode.Custom);
        Rlgl.DisableBackfaceCulling();
        // Without depth, the order of the quads alone decides what covers what.
        Rlgl.DisableDepthTest();
    }

    public bool HasGpu => !oneTexture;

    /// <summary>
    /// With coverage the texture starts as zeros and pixels is ignored; UpdateTexture fills it
    /// later. Otherwise pixels must hold four bytes per pixel for the picture and all its mip
    /// levels, since the loader reads them through a bare pointer.
    /// </summary>
    public uint CreateTexture(int width, int height, bool coverage, ReadOnlySpan<byte> pixels)
    {
        Rlgl.ActiveTextureSlot(0);
        uint id;
        if (coverage)
        {
            // Memory that nobody has written to costs next to nothing, unlike an array.
            using PixelMemory empty = new(width * height * 2, cleared: true);
            fixed (byte* data = empty.Bytes) id = Rlgl.LoadTexture(data, width, height, PixelFormat.UncompressedGrayAlpha, 1);
        }
        else
        {
            fixed (byte* data = pixels) id = pictures.Load(data, width, height);
        }
        Rlgl.TextureParameters(id, MagFilter, Linear);
        // A coverage texture has one level only. A mipmap filter would make it incomplete, and it
        // would be sampled as black.
        Rlgl.TextureParameters(id, MinFilter, coverage ? Linear : LinearMipLinear);
        // Only whole pictures are repeated (scrolling backgrounds); pages of glyphs must not bleed over their edges.
        Rlgl.TextureParameters(id, WrapS, coverage ? ClampToEdge : Repeat);
        Rlgl.TextureParameters(id, WrapT, coverage ? ClampToEdge : Repeat);
        return id;
    }

    /// <summary>
    /// Coverage comes as one byte per pixel and is doubled to fit the two-channel texture; pictures
    /// come as four bytes per pixel.
    /// </summary>
    public void UpdateTexture(uint id, int x, int y, int width, int height, bool coverage, ReadOnlySpan<byte> pixels)
    {
        Rlgl.ActiveTextureSlot(0);
        fixed (byte* data = coverage ? Doubled(pixels) : pixels)
            Rlgl.UpdateTexture(id, x, y, width, height, coverage ? PixelFormat.UncompressedGrayAlpha : PixelFormat.UncompressedR8G8B8A8, data);
    }

    public void DeleteTexture(uint id) => Rlgl.UnloadTexture(id);

    public void Clear(Color color)
    {
        Rlgl.Viewport(0, 0, window.Width, window.Height);
        // Red is in the lowest byte, then green and blue; the colour's own alpha gives way to 255.
        uint c = DrawBatch.Pack(color);
        Rlgl.ClearColor((byte)c, (byte)(c >> 8), (byte)(c >> 16), 255);
        Rlgl.ClearScreenBuffers();
    }

    public void Draw(DrawBatch batch, Vector2 scale)
    {
        ReadOnlySpan<BatchVertex> vertices = batch.Vertices;
        if (vertices.IsEmpty) return;
        // Ids are asked for before any slot is filled: CreateTexture and UpdateTexture switch to
        // slot 0 and change what is bound there, which would upset a run that is half bound.
        foreach (BatchRun run in batch.Runs)
            for (int i = 0; i < run.TextureCount; i++) run.Textures[i]!.IdOn(this);

        // The GPU may still read what the last submissions left.
        if (buffers.Count < 4) buffers.Add(new());
        // The first four draws each use the buffer just added; the fifth returns to the first.
        VertexArrays buffer = buffers[nextBuffer++ % buffers.Count];
        buffer.Fill(vertices, indices);
        Rlgl.EnableShader(shader);
        Rlgl.SetUniform(scaleLocation, &scale, (int)ShaderUniformDataType.Vec2, 1);
        foreach (BatchRun run in batch.Runs)
        {
            if (oneTexture)
            {
                DrawOneByOne(run, vertices, buffer);
                continue;
            }
            for (int i = 0; i < run.TextureCount; i++) UseTexture(i, run.Textures[i]!);
            DrawQuads(run.First, run.End, buffer);
        }
        Rlgl.DisableVertexArray();
    }

    /// <summary>
    /// Cuts a run wherever the slot changes and keeps the order of the quads, so overlaps look the
    /// same. Quads with slots 0, 0, 2 at vertices 0 to 12 become two draws, 0 to 8 and 8 to 12.
    /// Only the first vertex of a quad is read, so all four must carry the same slot.
    /// </summary>
    void DrawOneByOne(in BatchRun run, ReadOnlySpan<BatchVertex> vertices, VertexArrays buffer)
    {
        for (int from = run.First, to; from < run.End; from = to)
        {
            uint slot = vertices[from].Look & BatchVertex.SlotMask;
            for (to = from + 4; to < run.End && (vertices[to].Look & BatchVertex.SlotMask) == slot;) to += 4;
            UseTexture(0, run.Textures[(int)slot]!);
            DrawQuads(from, to, buffer);
        }
    }

    void UseTexture(int slot, Texture texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture.IdOn(this));
    }

    /// <summary>
    /// Takes vertex numbers within the whole buffer, in multiples of four, and splits where a
    /// vertex array ends. From 65528 to 65544 it draws 12 indices from index 98292 of array 0, then
    /// 12 from index 0 of array 1.
    /// </summary>
    static void DrawQuads(int from, int end, VertexArrays buffer)
    {
        while (from < end)
        {
            int array = from / VerticesPerArray, to = Math.Min(end, (array + 1) * VerticesPerArray);
            Rlgl.EnableVertexArray(buffer.Arrays[array]);
            // With null the indices come from the buffer that Describe tied to the array, and the
            // first argument counts indices, not bytes.
            Rlgl.DrawVertexArrayElements((from - array * VerticesPerArray) / 4 * 6, (to - from) / 4 * 6, null);
            from = to;
        }
    }

    /// <summary>What the driver calls itself; empty where the native library does not let us ask.</summary>
    static string DriverName()
    {
        const uint renderer = 0x1F01;
        var getString = (delegate* unmanaged<uint, nint>)DriverFunction("glGetString");
        return getString is null ? "" : Marshal.PtrToStringUTF8(getString(renderer)) ?? "";
    }

    /// <summary>A function of OpenGL itself; 0 where the native library does not let us have it.</summary>
    internal static nint DriverFunction(string name) =>
        NativeLibrary.TryLoad("raylib", typeof(Rlgl).Assembly, null, out nint library) && NativeLibrary.TryGetExport(library, "glad_" + name, out nint function)
            ? *(nint*)function : 0;

    public byte[] ReadFrame(int width, int height)
    {
        byte* pixels = Rlgl.ReadScreenPixels(width, height);
        byte[] result = new ReadOnlySpan<byte>(pixels, width * height * 4).ToArray();
        // The library allocated these pixels and leaves them to the caller, so they are freed once
        // copied.
        Raylib.MemFree(pixels);
        return result;
    }

    /// <summary>
    /// The same byte serves as grey and as alpha, which makes white already multiplied by its
    /// alpha: coverage 128 becomes 128, 128.
    /// </summary>
    static byte[] Doubled(ReadOnlySpan<byte> coverage)
    {
        byte[] pairs = new byte[coverage.Length * 2];
        for (int i = 0; i < coverage.Length; i++) pairs[2 * i] = pairs[2 * i + 1] = coverage[i];
        return pairs;
    }

    /// <summary>One vertex buffer, seen through as many arrays as its length needs: an index has 16 bits.</summary>
    sealed class VertexArrays
    {
        /// <summary>
        /// Array n begins at vertex n * VerticesPerArray, so the one index list serves them all.
        /// </summary>
        public readonly List<uint> Arrays = [];
        uint buffer;
        /// <summary>
        /// In vertices; 0 until the first Fill, which therefore allocates.
        /// </summary>
        int capacity;

        public void Fill(ReadOnlySpan<BatchVertex> vertices, uint indices)
        {
            if (vertices.Length > capacity)
            {
                // The arrays point into the old buffer, so they are replaced together with it.
                foreach (uint array in Arrays) Rlgl.UnloadVertexArray(array);
                Arrays.Clear();
                if (buffer != 0) Rlgl.UnloadVertexBuffer(buffer);
                // Powers of two keep reallocations rare as batches grow, and the buffer never
                // shrinks. 100 vertices get room for 4096, and 70000 get 131072, which takes two
                // arrays.
                capacity = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(vertices.Length, 4096));
                buffer = Rlgl.LoadVertexBuffer(null, capacity * sizeof(BatchVertex), true);
                for (int first = 0; first < capacity; first += VerticesPerArray) Arrays.Add(Describe(first * sizeof(BatchVertex), indices));
            }
            fixed (BatchVertex* data = vertices) Rlgl.UpdateVertexBuffer(buffer, data, vertices.Length * sizeof(BatchVertex), 0);
        }

        /// <summary>
        /// The start is in bytes. A vertex array records the index buffer and attributes set while
        /// it is bound, so it is enabled first and released last.
        /// </summary>
        uint Describe(int start, uint indices)
        {
            uint array = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(array);
            Rlgl.EnableVertexBuffer(buffer);
            Rlgl.EnableVertexBufferElement(indices);
            // Must agree with the fields of BatchVertex: the parts begin 0, 8, 16, 20 and 24 bytes
            // into a vertex. Normalized bytes reach the shader as 0 to 1, while the last four keep
            // their whole numbers for look.
            ReadOnlySpan<(int Parts, int Type, bool Normalized)> layout =
            [
                (2, GlFloat, false), (2, GlFloat, false), (4, GlUnsignedByte, true), (4, GlUnsignedByte, true), (4, GlUnsignedByte, false)
            ];
            for (int i = 0, offset = start; i < layout.Length; i++)
            {
                Rlgl.SetVertexAttribute((uint)i, layout[i].Parts, layout[i].Type, layout[i].Normalized, sizeof(BatchVertex), offset);
                Rlgl.EnableVertexAttribute((uint)i);
                offset += layout[i].Type == GlFloat ? 8 : 4;
            }
            Rlgl.DisableVertexArray();
            return array;
        }
    }
}
