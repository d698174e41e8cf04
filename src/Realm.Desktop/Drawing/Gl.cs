/*
 * Gives the renderer static access to native OpenGL through unmanaged function pointers, with thin
 * wrappers that fix the less varied arguments and turn spans, flags and strings into what the
 * driver expects. Load must run first, on a thread with a current context: it fills the static
 * pointer fields through Find, and the public methods then call through them. Most of the working
 * state lives in the context rather than here, so a wrapper acts on whatever program, buffer,
 * texture or framebuffer was bound before it. Program compiles and links shaders embedded in the
 * assembly, and Mark and Wait let the caller learn when the GPU has finished earlier work.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Realm.Desktop.Drawing;

/// <summary>The few OpenGL 3.3 calls that the renderer needs, found through the window library once a context exists.</summary>
static unsafe class Gl
{
    /// <summary>
    /// Values go to the driver unchanged, so they must equal the OpenGL enumerants. They are uint
    /// because GLenum is unsigned; TexParameter and TexImage cast to int where the native signature
    /// is signed.
    /// </summary>
    public const uint
        DepthBufferBit = 0x100, StencilBufferBit = 0x400, ColorBufferBit = 0x4000,
        Triangles = 4, Never = 0x200, Less = 0x201, Equal = 0x202, LessEqual = 0x203,
        One = 1, OneMinusSourceAlpha = 0x303,
        Front = 0x404, Back = 0x405, Clockwise = 0x900, CounterClockwise = 0x901,
        CullFaceTest = 0xB44, DepthTest = 0xB71, Blend = 0xBE2, ScissorTest = 0xC11, Multisample = 0x809D,
        UnpackAlignment = 0xCF5, PackAlignment = 0xD05, MaxTextureSize = 0xD33, MaxSamples = 0x8D57,
        Texture2D = 0xDE1, Byte = 0x1400, UnsignedByte = 0x1401, Short = 0x1402, UnsignedShort = 0x1403, UnsignedInt = 0x1405, Float = 0x1406,
        Rgba = 0x1908, Rgba8 = 0x8058, Rgba32F = 0x8814,
        Vendor = 0x1F00, Renderer = 0x1F01, Version = 0x1F02,
        Nearest = 0x2600, Linear = 0x2601, LinearMipmapLinear = 0x2703,
        MagFilter = 0x2800, MinFilter = 0x2801, WrapS = 0x2802, WrapT = 0x2803, Repeat = 0x2901, ClampToEdge = 0x812F,
        Texture0 = 0x84C0, ArrayBuffer = 0x8892, ElementArrayBuffer = 0x8893, StreamDraw = 0x88E0, StaticDraw = 0x88E4,
        FragmentShader = 0x8B30, VertexShader = 0x8B31, CompileStatus = 0x8B81, LinkStatus = 0x8B82,
        ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9, Framebuffer = 0x8D40, Renderbuffer = 0x8D41,
        FramebufferComplete = 0x8CD5, ColorAttachment0 = 0x8CE0, DepthAttachment = 0x8D00, DepthComponent24 = 0x81A6;

    /// <summary>
    /// Null until Load has run, so a wrapper called earlier would jump through a null pointer. With
    /// no convention named, unmanaged means the platform's default, which is also what the OpenGL
    /// library uses.
    /// </summary>
    static delegate* unmanaged<uint, void>
        activeTexture, bindVertexArray, clear, compileShader, cullFace, deleteProgram, deleteShader, depthFunc, disable,
        enable, enableVertexAttribArray, frontFace, generateMipmap, linkProgram, useProgram;
    static delegate* unmanaged<uint, uint, void> attachShader, bindBuffer, bindFramebuffer, bindRenderbuffer, bindTexture, blendFunc;
    /// <summary>
    /// The arguments are a count and the address of that many names. The wrappers pass 1 and the
    /// address of a single local.
    /// </summary>
    static delegate* unmanaged<int, uint*, void>
        deleteBuffers, deleteFramebuffers, deleteRenderbuffers, deleteTextures, deleteVertexArrays,
        genBuffers, genFramebuffers, genRenderbuffers, genTextures, genVertexArrays;
    static delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> blitFramebuffer;
    /// <summary>
    /// The size is nint because GLsizeiptr is as wide as a pointer; an int here would give a wrong
    /// signature in a 64-bit process.
    /// </summary>
    static delegate* unmanaged<uint, nint, void*, uint, void> bufferData;
    static delegate* unmanaged<uint, nint, nint, void*, void> bufferSubData;
    static delegate* unmanaged<uint, uint> checkFramebufferStatus, createShader;
    static delegate* unmanaged<uint> createProgram, getError;
    static delegate* unmanaged<float, float, float, float, void> clearColor;
    /// <summary>
    /// GLboolean is one byte, so flags travel as byte and are made by Flag.
    /// </summary>
    static delegate* unmanaged<byte, byte, byte, byte, void> colorMask;
    static delegate* unmanaged<byte, void> depthMask;
    static delegate* unmanaged<uint, int, uint, void*, int, void> drawElementsBaseVertex;
    static delegate* unmanaged<uint, int, uint, void*, int, void> drawElementsInstanced;
    static delegate* unmanaged<uint, uint, uint, uint, void> framebufferRenderbuffer;
    static delegate* unmanaged<uint, uint, uint, uint, int, void> framebufferTexture2D;
    static delegate* unmanaged<uint, int*, void> getIntegerv;
    static delegate* unmanaged<uint, uint, int*, void> getProgramiv, getShaderiv;
    static delegate* unmanaged<uint, int, int*, byte*, void> getProgramInfoLog, getShaderInfoLog;
    static delegate* unmanaged<uint, byte*> getString;
    static delegate* unmanaged<uint, byte*, int> getUniformLocation;
    static delegate* unmanaged<uint, int, void> pixelStorei;
    static delegate* unmanaged<int, int, int, int, uint, uint, void*, void> readPixels;
    static delegate* unmanaged<uint, int, uint, int, int, void> renderbufferStorageMultisample;
    static delegate* unmanaged<int, int, int, int, void> viewport;
    static delegate* unmanaged<uint, int, byte**, int*, void> shaderSource;
    static delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> texImage2D;
    static delegate* unmanaged<uint, uint, int, void> texParameteri;
    static delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> texSubImage2D;
    static delegate* unmanaged<int, int, void> uniform1i;
    static delegate* unmanaged<int, float, float, float, float, void> uniform4f;
    static delegate* unmanaged<int, int, byte, float*, void> uniformMatrix4fv;
    static delegate* unmanaged<uint, int, uint, byte, int, void*, void> vertexAttribPointer;
    static delegate* unmanaged<uint, int, uint, int, void*, void> vertexAttribIPointer;

    /// <summary>
    /// A fence is an opaque pointer held as nint, with 0 meaning that there is none. The ulong of
    /// clientWaitSync is a time in nanoseconds.
    /// </summary>
    static delegate* unmanaged<uint, uint, nint> fenceSync;
    static delegate* unmanaged<nint, uint, ulong, uint> clientWaitSync;
    static delegate* unmanaged<nint, void> deleteSync;

    /// <summary>Finds the calls. A context must be current on this thread.</summary>
    public static void Load()
    {
        // Find throws on a missing call, so an unsuitable driver shows up here and not in the
        // middle of a frame. The compiler checks that each cast fits its field, but not that the
        // name does: swapping two names of equal signature, such as glEnable and glDisable, would
        // go unnoticed until drawing.
        activeTexture = (delegate* unmanaged<uint, void>)Find("glActiveTexture");
        bindVertexArray = (delegate* unmanaged<uint, void>)Find("glBindVertexArray");
        clear = (delegate* unmanaged<uint, void>)Find("glClear");
        compileShader = (delegate* unmanaged<uint, void>)Find("glCompileShader");
        cullFace = (delegate* unmanaged<uint, void>)Find("glCullFace");
        deleteProgram = (delegate* unmanaged<uint, void>)Find("glDeleteProgram");
        deleteShader = (delegate* unmanaged<uint, void>)Find("glDeleteShader");
        depthFunc = (delegate* unmanaged<uint, void>)Find("glDepthFunc");
        disable = (delegate* unmanaged<uint, void>)Find("glDisable");
        enable = (delegate* unmanaged<uint, void>)Find("glEnable");
        enableVertexAttribArray = (delegate* unmanaged<uint, void>)Find("glEnableVertexAttribArray");
        frontFace = (delegate* unmanaged<uint, void>)Find("glFrontFace");
        generateMipmap = (delegate* unmanaged<uint, void>)Find("glGenerateMipmap");
        linkProgram = (delegate* unmanaged<uint, void>)Find("glLinkProgram");
        useProgram = (delegate* unmanaged<uint, void>)Find("glUseProgram");
        attachShader = (delegate* unmanaged<uint, uint, void>)Find("glAttachShader");
        bindBuffer = (delegate* unmanaged<uint, uint, void>)Find("glBindBuffer");
        bindFramebuffer = (delegate* unmanaged<uint, uint, void>)Find("glBindFramebuffer");
        bindRenderbuffer = (delegate* unmanaged<uint, uint, void>)Find("glBindRenderbuffer");
        bindTexture = (delegate* unmanaged<uint, uint, void>)Find("glBindTexture");
        blendFunc = (delegate* unmanaged<uint, uint, void>)Find("glBlendFunc");
        deleteBuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteBuffers");
        deleteFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteFramebuffers");
        deleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteRenderbuffers");
        deleteTextures = (delegate* unmanaged<int, uint*, void>)Find("glDeleteTextures");
        deleteVertexArrays = (delegate* unmanaged<int, uint*, void>)Find("glDeleteVertexArrays");
        genBuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenBuffers");
        genFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenFramebuffers");
        genRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers");
        genTextures = (delegate* unmanaged<int, uint*, void>)Find("glGenTextures");
        genVertexArrays = (delegate* unmanaged<int, uint*, void>)Find("glGenVertexArrays");
        blitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)Find("glBlitFramebuffer");
        bufferData = (delegate* unmanaged<uint, nint, void*, uint, void>)Find("glBufferData");
        bufferSubData = (delegate* unmanaged<uint, nint, nint, void*, void>)Find("glBufferSubData");
        checkFramebufferStatus = (delegate* unmanaged<uint, uint>)Find("glCheckFramebufferStatus");
        createShader = (delegate* unmanaged<uint, uint>)Find("glCreateShader");
        createProgram = (delegate* unmanaged<uint>)Find("glCreateProgram");
        getError = (delegate* unmanaged<uint>)Find("glGetError");
        clearColor = (delegate* unmanaged<float, float, float, float, void>)Find("glClearColor");
        colorMask = (delegate* unmanaged<byte, byte, byte, byte, void>)Find("glColorMask");
        depthMask = (delegate* unmanaged<byte, void>)Find("glDepthMask");
        drawElementsBaseVertex = (delegate* unmanaged<uint, int, uint, void*, int, void>)Find("glDrawElementsBaseVertex");
        drawElementsInstanced = (delegate* unmanaged<uint, int, uint, void*, int, void>)Find("glDrawElementsInstanced");
        framebufferRenderbuffer = (delegate* unmanaged<uint, uint, uint, uint, void>)Find("glFramebufferRenderbuffer");
        framebufferTexture2D = (delegate* unmanaged<uint, uint, uint, uint, int, void>)Find("glFramebufferTexture2D");
        getIntegerv = (delegate* unmanaged<uint, int*, void>)Find("glGetIntegerv");
        getProgramiv = (delegate* unmanaged<uint, uint, int*, void>)Find("glGetProgramiv");
        getShaderiv = (delegate* unmanaged<uint, uint, int*, void>)Find("glGetShaderiv");
        getProgramInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Find("glGetProgramInfoLog");
        getShaderInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Find("glGetShaderInfoLog");
        getString = (delegate* unmanaged<uint, byte*>)Find("glGetString");
        getUniformLocation = (delegate* unmanaged<uint, byte*, int>)Find("glGetUniformLocation");
        pixelStorei = (delegate* unmanaged<uint, int, void>)Find("glPixelStorei");
        readPixels = (delegate* unmanaged<int, int, int, int, uint, uint, void*, void>)Find("glReadPixels");
        renderbufferStorageMultisample = (delegate* unmanaged<uint, int, uint, int, int, void>)Find("glRenderbufferStorageMultisample");
        viewport = (delegate* unmanaged<int, int, int, int, void>)Find("glViewport");
        shaderSource = (delegate* unmanaged<uint, int, byte**, int*, void>)Find("glShaderSource");
        texImage2D = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Find("glTexImage2D");
        texParameteri = (delegate* unmanaged<uint, uint, int, void>)Find("glTexParameteri");
        texSubImage2D = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Find("glTexSubImage2D");
        uniform1i = (delegate* unmanaged<int, int, void>)Find("glUniform1i");
        uniform4f = (delegate* unmanaged<int, float, float, float, float, void>)Find("glUniform4f");
        uniformMatrix4fv = (delegate* unmanaged<int, int, byte, float*, void>)Find("glUniformMatrix4fv");
        fenceSync = (delegate* unmanaged<uint, uint, nint>)Find("glFenceSync");
        clientWaitSync = (delegate* unmanaged<nint, uint, ulong, uint>)Find("glClientWaitSync");
        deleteSync = (delegate* unmanaged<nint, void>)Find("glDeleteSync");
        vertexAttribPointer = (delegate* unmanaged<uint, int, uint, byte, int, void*, void>)Find("glVertexAttribPointer");
        vertexAttribIPointer = (delegate* unmanaged<uint, int, uint, int, void*, void>)Find("glVertexAttribIPointer");
    }

    /// <summary>
    /// The window library has loaded all calls for itself and keeps them in variables; where it does not show those (Windows),
    /// the system's own library is asked.
    /// </summary>
    static void* Find(string name)
    {
        // The export is the address of a variable, not of the function, hence the extra
        // dereference: the pointer stored in the variable is the result. A stored 0 means that
        // nothing was loaded there, and the search goes on. Passing the binding's assembly makes
        // the runtime look for the native library as it does for that assembly's own imports.
        if (NativeLibrary.TryLoad("raylib", typeof(Raylib_cs.Raylib).Assembly, null, out nint raylib)
            && NativeLibrary.TryGetExport(raylib, "glad_" + name, out nint variable) && *(nint*)variable != 0) return *(void**)variable;
        if (OperatingSystem.IsWindows())
        {
            nint system = NativeLibrary.Load("opengl32.dll");
            // wglGetProcAddress answers for the context current on this thread, which is why Load
            // needs one.
            var ask = (delegate* unmanaged<byte*, void*>)NativeLibrary.GetExport(system, "wglGetProcAddress");
            // The native side reads up to a zero byte, which the encoded array would not have by
            // itself.
            fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
            {
                void* found = ask(text);
                // Besides 0, some drivers report failure as 1, 2, 3 or -1, so a plain null test
                // would let an uncallable address through.
                if ((nint)found is not (0 or 1 or 2 or 3 or -1)) return found;
            }
            // wglGetProcAddress does not return the OpenGL 1.1 functions, which opengl32.dll
            // exports directly. So glGenBuffers is found by the question above, while glClear
            // usually comes from here.
            if (NativeLibrary.TryGetExport(system, name, out nint old)) return (void*)old;
        }
        throw new PlatformNotSupportedException($"The graphics driver has no {name}; OpenGL 3.3 is needed.");
    }

    public static void ActiveTexture(uint unit) => activeTexture(unit);
    public static void BindVertexArray(uint array) => bindVertexArray(array);
    public static void Clear(uint what) => clear(what);
    public static void CullFace(uint side) => cullFace(side);
    public static void DepthFunc(uint function) => depthFunc(function);
    public static void Disable(uint what) => disable(what);
    public static void Enable(uint what) => enable(what);
    public static void FrontFace(uint winding) => frontFace(winding);
    public static void GenerateMipmap(uint target) => generateMipmap(target);
    public static void UseProgram(uint program) => useProgram(program);
    public static void DeleteProgram(uint program) => deleteProgram(program);
    public static void BindBuffer(uint target, uint buffer) => bindBuffer(target, buffer);
    public static void BindFramebuffer(uint target, uint buffer) => bindFramebuffer(target, buffer);
    /// <summary>
    /// OpenGL has a single renderbuffer target, so the caller need not name it.
    /// </summary>
    public static void BindRenderbuffer(uint buffer) => bindRenderbuffer(Renderbuffer, buffer);
    /// <summary>
    /// Binds to the texture unit last chosen with ActiveTexture. The texture wrappers below work on
    /// the 2D target too, so they affect the texture bound here.
    /// </summary>
    public static void BindTexture(uint texture) => bindTexture(Texture2D, texture);
    public static void BlendFunc(uint source, uint target) => blendFunc(source, target);
    public static void ClearColor(float r, float g, float b, float a) => clearColor(r, g, b, a);
    /// <summary>
    /// One switch for red, green, blue and alpha together. The mask also holds for Clear, so colour
    /// must be switched on again before the colour buffer can be cleared; DepthMask does the same
    /// for depth.
    /// </summary>
    public static void ColorMask(bool on) => colorMask(Flag(on), Flag(on), Flag(on), Flag(on));
    public static void DepthMask(bool on) => depthMask(Flag(on));
    public static void Viewport(int x, int y, int width, int height) => viewport(x, y, width, height);
    public static void PixelStore(uint what, int value) => pixelStorei(what, value);
    public static void TexParameter(uint what, uint value) => texParameteri(Texture2D, what, (int)value);
    /// <summary>
    /// The Uniform overloads write to the program in use, so UseProgram must come first. A place of
    /// -1, which is what Place gives for an unknown name, is silently ignored by OpenGL.
    /// </summary>
    public static void Uniform(int place, int value) => uniform1i(place, value);
    public static void Uniform(int place, in Vector4 value) => uniform4f(place, value.X, value.Y, value.Z, value.W);
    /// <summary>
    /// The matrix is stored row by row and sent without transposing (the 0), while OpenGL reads
    /// column by column. M11 to M14 thus become the first column and the translation in M41 to M43
    /// lands in the fourth, so the shader must write matrix * vector for what is vector * matrix in
    /// C#.
    /// </summary>
    public static void Uniform(int place, in Matrix4x4 value) { fixed (Matrix4x4* at = &value) uniformMatrix4fv(place, 1, 0, (float*)at); }
    /// <summary>
    /// Reading an error also clears it, and several may be pending, so call until it returns 0 to
    /// start from a clean state.
    /// </summary>
    public static uint Error() => getError();

    /// <summary>
    /// Generating only reserves a name; the object comes into being when it is first bound. The
    /// same holds for the framebuffers, renderbuffers, textures and vertex arrays below.
    /// </summary>
    public static uint NewBuffer() { uint id; genBuffers(1, &id); return id; }
    public static uint NewFramebuffer() { uint id; genFramebuffers(1, &id); return id; }
    public static uint NewRenderbuffer() { uint id; genRenderbuffers(1, &id); return id; }
    public static uint NewTexture() { uint id; genTextures(1, &id); return id; }
    public static uint NewVertexArray() { uint id; genVertexArrays(1, &id); return id; }
    /// <summary>
    /// The parameter is a copy on the stack, so its address can be taken without pinning. OpenGL
    /// ignores the name 0, so deleting something that was not created does no harm.
    /// </summary>
    public static void DeleteBuffer(uint id) => deleteBuffers(1, &id);
    public static void DeleteFramebuffer(uint id) => deleteFramebuffers(1, &id);
    public static void DeleteRenderbuffer(uint id) => deleteRenderbuffers(1, &id);
    public static void DeleteTexture(uint id) => deleteTextures(1, &id);
    public static void DeleteVertexArray(uint id) => deleteVertexArrays(1, &id);

    public static void BufferData<T>(uint target, ReadOnlySpan<T> data, uint usage) where T : unmanaged
    {
        // Replaces the whole storage of the buffer bound to the target. The size is in bytes and
        // is multiplied as nint, so in a 64-bit process 40,000,000 elements of 64 bytes give
        // 2,560,000,000, which would overflow an int. An empty span pins as null with size 0.
        fixed (T* at = data) bufferData(target, (nint)data.Length * sizeof(T), at, usage);
    }

    /// <summary>
    /// Records the layout in the bound vertex array, together with the buffer bound to ArrayBuffer
    /// at this moment, so both must be bound first. Stride and offset count bytes, and a stride of
    /// 0 means tightly packed. With normalized set, an UnsignedByte of 255 reaches the shader as
    /// 1.0, otherwise as 255.0.
    /// </summary>
    public static void Attribute(uint index, int count, uint type, bool normalized, int stride, int offset)
    {
        enableVertexAttribArray(index);
        vertexAttribPointer(index, count, type, Flag(normalized), stride, (void*)offset);
    }

    /// <summary>
    /// Keeps the values as integers, so the shader input must be declared as an integer type;
    /// Attribute would convert them to float.
    /// </summary>
    public static void IntegerAttribute(uint index, int count, uint type, int stride, int offset)
    {
        enableVertexAttribArray(index);
        vertexAttribIPointer(index, count, type, stride, (void*)offset);
    }

    /// <summary>
    /// The count is of indices, so 36 draws 12 triangles. The null is byte offset 0 in the bound
    /// element buffer, whose indices must be 16 bits wide. baseVertex is added to each index: index
    /// 5 with baseVertex 1000 reads vertex 1005, so several meshes can share one vertex buffer
    /// beyond the reach of 16 bits.
    /// </summary>
    public static void DrawElements(int count, int baseVertex) => drawElementsBaseVertex(Triangles, count, UnsignedShort, null, baseVertex);
    /// <summary>
    /// Unlike DrawElements this reads 32-bit indices, so an element buffer filled for one does not
    /// suit the other.
    /// </summary>
    public static void DrawInstances(int indexCount, int instances) => drawElementsInstanced(Triangles, indexCount, UnsignedInt, null, instances);

    public static void TexImage<T>(uint inside, int width, int height, uint type, ReadOnlySpan<T> data) where T : unmanaged
    {
        // Allocates level 0 of the bound texture. An empty span pins as null, which reserves the
        // storage and leaves its content undefined. Otherwise the data must hold width * height *
        // 4 components of the given type: 64 by 64 takes 16,384 bytes as UnsignedByte and 65,536
        // as Float.
        fixed (T* at = data) texImage2D(Texture2D, 0, (int)inside, width, height, 0, Rgba, type, at);
    }

    public static void TexSubImage<T>(int x, int y, int width, int height, uint type, ReadOnlySpan<T> data) where T : unmanaged
    {
        // Overwrites a rectangle inside storage that TexImage has already made. Smaller mipmap
        // levels keep their old content until GenerateMipmap runs again.
        fixed (T* at = data) texSubImage2D(Texture2D, 0, x, y, width, height, Rgba, type, at);
    }

    /// <summary>
    /// Works on the framebuffer bound for drawing, since OpenGL takes the target Framebuffer as the
    /// draw one here. A texture of 0 detaches.
    /// </summary>
    public static void AttachTexture(uint texture) => framebufferTexture2D(Framebuffer, ColorAttachment0, Texture2D, texture, 0);

    public static void AttachRenderbuffer(uint where, uint buffer, uint format, int samples, int width, int height)
    {
        // Storage is given to whichever renderbuffer is bound, so binding has to come first.
        // Attachments of one framebuffer need the same sample count to be complete, and a count of
        // 0 means no multisampling.
        BindRenderbuffer(buffer);
        renderbufferStorageMultisample(Renderbuffer, samples, format, width, height);
        framebufferRenderbuffer(Framebuffer, where, Renderbuffer, buffer);
    }

    /// <summary>
    /// Asks the driver at each read about the framebuffer bound for drawing, so check it after the
    /// attachments are made and before unbinding.
    /// </summary>
    public static bool FramebufferIsComplete => checkFramebufferStatus(Framebuffer) == FramebufferComplete;

    /// <summary>
    /// Copies colour from the framebuffer bound to ReadFramebuffer to the one bound to
    /// DrawFramebuffer. Both rectangles are equal, which OpenGL demands when multisampled content
    /// is resolved. An enabled scissor test cuts the result.
    /// </summary>
    public static void Blit(int width, int height) =>
        blitFramebuffer(0, 0, width, height, 0, 0, width, height, ColorBufferBit, Nearest);

    public static void ReadPixels(int width, int height, Span<byte> into)
    {
        // Rows must follow each other without padding: at an alignment of 8, a row 3 pixels wide
        // would grow from 12 to 16 bytes. The setting stays in the context afterwards.
        pixelStorei(PackAlignment, 1);
        // Fills width * height * 4 bytes, so 800 by 600 needs a span of 1,920,000. Rows come from
        // the bottom up, and the call blocks until the GPU has drawn what is read.
        fixed (byte* at = into) readPixels(0, 0, width, height, Rgba, UnsignedByte, at);
    }

    /// <summary>Marks the end of what was ordered so far.</summary>
    public static void Mark(ref nint fence)
    {
        // The caller's variable owns one fence at a time, so an earlier one is released before it
        // is overwritten; otherwise it would leak.
        if (fence != 0) deleteSync(fence);
        fence = fenceSync(0x9117, 0);       // GL_SYNC_GPU_COMMANDS_COMPLETE
    }

    /// <summary>Whether all up to the mark is done; waits at most this long for it.</summary>
    public static bool Wait(ref nint fence, int milliseconds)
    {
        // 1 flushes first, 0x911B is GL_TIMEOUT_EXPIRED.
        if (fence == 0) return true;
        // Milliseconds become nanoseconds, 5 giving 5,000,000, and 0 merely polls. Without the
        // flush the fence could still sit in an unsent command queue and not be reached. On a
        // timeout the fence is kept, so the caller can ask again; on another result it is released
        // and set to 0, and later calls return true at once.
        if (clientWaitSync(fence, 1, (ulong)milliseconds * 1_000_000) == 0x911B) return false;
        deleteSync(fence);
        fence = 0;
        return true;
    }

    /// <summary>
    /// The value starts at 0 and stays so if OpenGL rejects the name. Ask only for states that are
    /// a single integer, because there is room for just one.
    /// </summary>
    public static int Integer(uint what) { int value = 0; getIntegerv(what, &value); return value; }
    /// <summary>
    /// The driver owns the returned text, which is copied into a string here and must not be freed.
    /// A null answer becomes an empty string.
    /// </summary>
    public static string Text(uint what) => Marshal.PtrToStringUTF8((nint)getString(what)) ?? "";

    /// <summary>
    /// Finds a uniform in a linked program. The result is -1 if the name is unknown or the compiler
    /// dropped the uniform because it has no effect.
    /// </summary>
    public static int Place(uint program, string name)
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0')) return getUniformLocation(program, text);
    }

    /// <summary>Builds a program from the two shaders of one name, with a list of defines.</summary>
    public static uint Program(string name, params ReadOnlySpan<string> defines)
    {
        uint program = createProgram();
        // The version directive must precede everything else in the source, so the shader files
        // must not carry one themselves. A define may include a value: "SIZE 4" becomes the line
        // "#define SIZE 4". The span is copied to an array because Select cannot run over a span.
        string head = "#version 330 core\n" + string.Concat(defines.ToArray().Select(define => $"#define {define}\n"));
        // Both stages get the same head, so a define changes them together.
        uint vertex = Shader(VertexShader, name + ".vert", head), fragment = Shader(FragmentShader, name + ".frag", head);
        attachShader(program, vertex);
        attachShader(program, fragment);
        linkProgram(program);
        int done;
        getProgramiv(program, LinkStatus, &done);
        // Linking reports failure through a status and not through the call itself. The log names
        // the mismatch between stages, if that was the cause.
        if (done == 0) throw new InvalidOperationException($"shader {name}: {InfoLog(getProgramInfoLog, program)}");
        // While attached, a shader is only marked for deletion; it goes when the program is
        // deleted, so DeleteProgram is enough to release all three.
        deleteShader(vertex);
        deleteShader(fragment);
        return program;
    }

    static uint Shader(uint kind, string file, string head)
    {
        // The file name must match the embedded resource's name exactly, as the lookup is
        // case-sensitive and gives null for a missing one.
        using var stream = typeof(Gl).Assembly.GetManifestResourceStream(file) ?? throw new InvalidOperationException($"shader {file} is not built in");
        using var reader = new StreamReader(stream);
        byte[] source = Encoding.UTF8.GetBytes(head + "#line 1\n" + reader.ReadToEnd());
        uint shader = createShader(kind);
        int length = source.Length;
        // The length counts UTF-8 bytes, not characters. Because it is passed, the text needs no
        // closing zero, and OpenGL copies the source before returning, so pinning it for this one
        // call suffices.
        fixed (byte* text = source) shaderSource(shader, 1, &text, &length);
        compileShader(shader);
        int done;
        getShaderiv(shader, CompileStatus, &done);
        if (done == 0) throw new InvalidOperationException($"shader {file}: {InfoLog(getShaderInfoLog, shader)}");
        return shader;
    }

    /// <summary>
    /// Shaders and programs have separate log functions of the same signature, so the caller hands
    /// over the one that suits the id.
    /// </summary>
    static string InfoLog(delegate* unmanaged<uint, int, int*, byte*, void> read, uint id)
    {
        byte* text = stackalloc byte[4096];
        int length;
        // At most 4096 bytes are written, including the closing zero, so a longer log is cut off
        // at 4095. The returned length leaves that zero out, so it does not end up in the string.
        read(id, 4096, &length, text);
        return Encoding.UTF8.GetString(text, length).Trim();
    }

    static byte Flag(bool on) => on ? (byte)1 : (byte)0;
}
