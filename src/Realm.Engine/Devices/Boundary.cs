namespace Realm.Engine.Devices;

// The whole boundary between the engine and the machine. Realm.Desktop implements it with a window and a graphics
// library; each interface has an empty twin in NoDevices.cs, so that everything above this page runs without a display.

/// <summary>The program's window. Sizes are in pixels.</summary>
public interface IWindow
{
    int Width { get; }
    int Height { get; }
    bool Focused { get; }
    bool Minimised { get; }
    /// <summary>The program ends. The player asks for it by closing the window, the game by setting it; who talks the player out of it takes it back.</summary>
    bool CloseAsked { get; set; }
    bool FullScreen { get; set; }
    string Title { get; set; }
    /// <summary>Opens an address in the system's browser; refuses anything but http and https.</summary>
    void OpenAddress(string address);
}

/// <summary>Draws finished frames. Pictures and meshes are sent to the card when a frame first uses them.</summary>
public interface IRenderer
{
    void Draw(FrameDraw frame);
    /// <summary>False where nobody will ever see a picture: then no pixels are kept for it.</summary>
    bool ShowsPictures { get; }
    /// <summary>
    /// This scenery has replaced another. What it shows is sent to the card, and what only the old one needed goes back to the system;
    /// that takes a while, so a loading screen should cover it.
    /// </summary>
    void SceneChanged(SceneObject scenery);
    /// <summary>The loading screen is about to go: the last moment to collect what was only needed on the way, before it interrupts the player.</summary>
    void SceneReady();
    /// <summary>The picture last drawn; nothing without a display.</summary>
    PictureData? Capture();
}

/// <summary>Plays sounds. Voices are numbers; 0 means that nothing plays.</summary>
public interface ISpeaker
{
    int Play(SoundData sound, float volume, bool loop);
    void Stop(int voice);
    void SetVolume(int voice, float volume);
    void SetPaused(int voice, bool paused);
    bool IsPlaying(int voice);
}

/// <summary>Hears the player, from <see cref="Start"/> to <see cref="Stop"/> and at no other time.</summary>
public interface IMicrophone
{
    /// <summary>Samples a second; and what a recording is cut off at, 20 seconds.</summary>
    const int Rate = 8000, MostBytes = 20 * Rate * sizeof(short);

    /// <summary>False where there is none.</summary>
    bool Start();
    /// <summary>What it has heard: one channel, signed 16 bits, the low byte first.</summary>
    byte[] Stop();
}

/// <summary>What the player does. Gathered over all drawn frames, handed over once a logic frame.</summary>
public interface IDevices
{
    /// <summary>Fills the state with what happened since the last call.</summary>
    void Read(InputFrame into);
    string Clipboard { get; set; }
}

public enum PointerButton { Left, Right, Middle }

/// <summary>Input of one logic frame. Points are in window pixels, origin at the lower left, y up.</summary>
public sealed class InputFrame
{
    public Vector2 Pointer;
    public bool PointerInside;
    /// <summary>Presses and releases in the order in which they came, each with its place.</summary>
    public readonly List<(PointerButton Button, bool Down, Vector2 At)> Buttons = [];
    public Vector2 Wheel;
    public readonly List<(Key Key, bool Down, bool Repeated)> Keys = [];
    /// <summary>Text typed, already composed by the system.</summary>
    public string Text = "";
    public Vector2 LeftStick, RightStick;
    public readonly List<(PadButton Button, bool Down)> PadButtons = [];

    public void Clear()
    {
        Buttons.Clear();
        Keys.Clear();
        PadButtons.Clear();
        Text = "";
        Wheel = LeftStick = RightStick = default;
    }
}

public enum PadButton { South, East, West, North, LeftShoulder, RightShoulder, LeftTrigger, RightTrigger, Select, Start, Up, Right, Down, Left }

/// <summary>Keys by their place on a keyboard with the usual layout.</summary>
public enum Key
{
    None, Space, Apostrophe, Comma, Minus, Period, Slash,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    Semicolon, Equal,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    LeftBracket, Backslash, RightBracket, Grave,
    Escape, Enter, Tab, Backspace, Insert, Delete, Right, Left, Down, Up, PageUp, PageDown, Home, End,
    CapsLock, ScrollLock, NumLock, PrintScreen, Pause,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    LeftShift, LeftControl, LeftAlt, LeftSuper, RightShift, RightControl, RightAlt, RightSuper, Menu,
    Pad0, Pad1, Pad2, Pad3, Pad4, Pad5, Pad6, Pad7, Pad8, Pad9, PadDecimal, PadDivide, PadMultiply, PadSubtract, PadAdd, PadEnter,
}
