/*
 * Turns raylib's current state into a record of changes. Poll compares buttons and keys with what
 * it saw last and adds each change to one shared InputFrame, while the pointer and the sticks are
 * just overwritten; Read hands this over and clears it. Poll can run several times before a Read,
 * and must follow raylib's own reading of events, as it does in DesktopHost. KeyMap turns raylib's
 * keys into the engine's on the way.
 */
using Raylib_cs;
using Realm.Engine.Devices;

namespace Realm.Desktop;

/// <summary>Mouse, keyboard, gamepad and clipboard. Gathers at every poll what the next logic frame gets at once.</summary>
sealed class DesktopDevices(DesktopWindow window, Action<Key, bool> pressed) : IDevices, IDisposable
{
    readonly InputFrame gathered = new();
    readonly HashSet<KeyboardKey> down = [];
    readonly List<KeyboardKey> released = [];
    readonly System.Text.StringBuilder text = new();
    readonly QuickClicks? quick = QuickClicks.Open();
    /// <summary>
    /// What the last poll saw, by the index of ButtonMap, so the two must be equally long.
    /// </summary>
    readonly bool[] buttons = new bool[3];
    readonly bool[] padButtons = new bool[PadMap.Length];

    static readonly (MouseButton From, PointerButton To)[] ButtonMap =
        [(MouseButton.Left, PointerButton.Left), (MouseButton.Right, PointerButton.Right), (MouseButton.Middle, PointerButton.Middle)];

    static readonly (GamepadButton From, PadButton To)[] PadMap =
    [
        (GamepadButton.RightFaceDown, PadButton.South), (GamepadButton.RightFaceRight, PadButton.East),
        (GamepadButton.RightFaceLeft, PadButton.West), (GamepadButton.RightFaceUp, PadButton.North),
        (GamepadButton.LeftTrigger1, PadButton.LeftShoulder), (GamepadButton.RightTrigger1, PadButton.RightShoulder),
        (GamepadButton.LeftTrigger2, PadButton.LeftTrigger), (GamepadButton.RightTrigger2, PadButton.RightTrigger),
        (GamepadButton.MiddleLeft, PadButton.Select), (GamepadButton.MiddleRight, PadButton.Start),
        (GamepadButton.LeftFaceUp, PadButton.Up), (GamepadButton.LeftFaceRight, PadButton.Right),
        (GamepadButton.LeftFaceDown, PadButton.Down), (GamepadButton.LeftFaceLeft, PadButton.Left),
    ];

    /// <summary>Notes what happened since the last poll; the system's messages have just been read.</summary>
    public void Poll()
    {
        var at = Raylib.GetMousePosition() * window.PointerScale;
        // Raylib measures from the top and the frame from the bottom: in a window 600 high, 100
        // from the top becomes 500.
        gathered.Pointer = new(at.X, window.Height - at.Y);
        gathered.PointerInside = Raylib.IsCursorOnScreen();
        // Added up, not replaced, since several polls can come before one Read.
        gathered.Wheel += Raylib.GetMouseWheelMoveV();
        for (int i = 0; i < ButtonMap.Length; i++)
        {
            bool now = Raylib.IsMouseButtonDown(ButtonMap[i].From);
            if (now == buttons[i]) continue;
            buttons[i] = now;
            if (now) quick?.Seen(i);
            gathered.Buttons.Add((ButtonMap[i].To, now, gathered.Pointer));
        }
        quick?.Poll(gathered.PointerInside && window.Focused);
        // A press and release between two polls leaves no difference for the loop above. Each one
        // that quick hands out is added as a whole click, press before release, at the pointer's
        // present place.
        for (int i = 0; quick != null && i < ButtonMap.Length; i++)
            while (quick.Take(i, buttons[i]))
            {
                gathered.Buttons.Add((ButtonMap[i].To, true, gathered.Pointer));
                gathered.Buttons.Add((ButtonMap[i].To, false, gathered.Pointer));
            }
        PollKeys();
        PollPad();
    }

    void PollKeys()
    {
        // Raylib hands out its queue of pressed keys one by one, and 0 at its end. A key pressed
        // and let go between two polls is still in it: it enters down here and is released by the
        // loops below, in the same poll.
        for (int key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed())
        {
            gathered.Keys.Add((KeyMap.Of((KeyboardKey)key), true, false));
            down.Add((KeyboardKey)key);
            // Called at once, not with the next Read; the key has also been gathered, so it goes
            // into the frame as well.
            pressed(KeyMap.Of((KeyboardKey)key), Raylib.IsKeyDown(KeyboardKey.LeftAlt));
        }
        foreach (var key in down)
        {
            if (Raylib.IsKeyPressedRepeat(key)) gathered.Keys.Add((KeyMap.Of(key), true, true));
            if (!Raylib.IsKeyDown(key)) released.Add(key);
        }
        foreach (var key in released)
        {
            gathered.Keys.Add((KeyMap.Of(key), false, false));
            down.Remove(key);
        }
        released.Clear();
        for (int letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            if (System.Text.Rune.IsValid(letter)) text.Append(new System.Text.Rune(letter).ToString());
    }

    void PollPad()
    {
        // The first of four pads that is there counts; 4 means none.
        int pad = 0;
        while (pad < 4 && !Raylib.IsGamepadAvailable(pad)) pad++;
        for (int i = 0; i < PadMap.Length; i++)
        {
            // Without a pad, buttons still held count as released, so pulling it out leaves none
            // stuck.
            bool now = pad < 4 && Raylib.IsGamepadButtonDown(pad, PadMap[i].From);
            if (now == padButtons[i]) continue;
            padButtons[i] = now;
            gathered.PadButtons.Add((PadMap[i].To, now));
        }
        gathered.LeftStick = pad < 4 ? Stick(pad, GamepadAxis.LeftX, GamepadAxis.LeftY) : default;
        gathered.RightStick = pad < 4 ? Stick(pad, GamepadAxis.RightX, GamepadAxis.RightY) : default;
    }

    /// <summary>Sticks never rest exactly in the middle.</summary>
    static Vector2 Stick(int pad, GamepadAxis x, GamepadAxis y)
    {
        const float dead = 0.18f;
        var way = new Vector2(Raylib.GetGamepadAxisMovement(pad, x), -Raylib.GetGamepadAxisMovement(pad, y));
        float length = way.Length();
        // The direction is kept and the length stretched from the edge of the dead middle: 0.59
        // gives (0.59 - 0.18) / 0.82 = 0.5. Corners, where the length can pass 1, are cut to 1.
        return length <= dead ? default : way / length * Math.Min(1, (length - dead) / (1 - dead));
    }

    public void Read(InputFrame into)
    {
        // Emptied first, because the lists below are appended to.
        into.Clear();
        (into.Pointer, into.PointerInside, into.Wheel) = (gathered.Pointer, gathered.PointerInside, gathered.Wheel);
        (into.LeftStick, into.RightStick) = (gathered.LeftStick, gathered.RightStick);
        into.Buttons.AddRange(gathered.Buttons);
        into.Keys.AddRange(gathered.Keys);
        into.PadButtons.AddRange(gathered.PadButtons);
        into.Text = text.Length == 0 ? "" : text.ToString();
        gathered.Clear();
        text.Clear();
    }

    public void Dispose() => quick?.Dispose();

    public string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }
}

static class KeyMap
{
    static readonly Dictionary<KeyboardKey, Key> keys = Make();

    /// <summary>
    /// A key without a partner gives the default of Key, not an error.
    /// </summary>
    public static Key Of(KeyboardKey key) => keys.GetValueOrDefault(key);

    static Dictionary<KeyboardKey, Key> Make()
    {
        var map = new Dictionary<KeyboardKey, Key>
        {
            [KeyboardKey.KeyboardMenu] = Key.Menu,
            [KeyboardKey.KpDecimal] = Key.PadDecimal, [KeyboardKey.KpDivide] = Key.PadDivide, [KeyboardKey.KpMultiply] = Key.PadMultiply,
            [KeyboardKey.KpSubtract] = Key.PadSubtract, [KeyboardKey.KpAdd] = Key.PadAdd, [KeyboardKey.KpEnter] = Key.PadEnter,
        };
        // Relies on the digits standing in a row in both enums: Zero + 3 goes to Digit0 + 3.
        for (int i = 0; i < 10; i++)
        {
            map[KeyboardKey.Zero + i] = Key.Digit0 + i;
            map[KeyboardKey.Kp0 + i] = Key.Pad0 + i;
        }
        // All others bear the same name on both sides.
        foreach (var key in Enum.GetValues<KeyboardKey>())
            if (!map.ContainsKey(key) && Enum.TryParse(key.ToString(), out Key same)) map[key] = same;
        return map;
    }
}
