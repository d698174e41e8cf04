namespace Realm.Engine.Devices;

/// <summary>
/// What the player does in this logic frame, read once from the devices for everybody. Keys that a text field takes are not
/// seen by the game; see <see cref="KeysTaken"/>.
/// </summary>
public sealed class PlayerInput
{
    readonly HashSet<Key> held = [], pressed = [], scripted = [];
    readonly HashSet<PadButton> padHeld = [], padPressed = [];

    public InputFrame Frame { get; } = new();

    /// <summary>
    /// What a scripted player does in the next frame, on top of the devices; once its pointer was set, the real one rests until
    /// <see cref="InputFrame.PointerInside"/> is taken back.
    /// </summary>
    public InputFrame Scripted { get; } = new();

    /// <summary>The keys that went down in this frame, in their order.</summary>
    public List<KeyStroke> Strokes { get; } = [];

    /// <summary>Pointer in window pixels, origin at the lower left, y up.</summary>
    public Vector2 Pointer => Frame.Pointer;

    /// <summary>Someone types: the game's own keys rest.</summary>
    public bool KeysTaken { get; set; }

    /// <summary>Held down now, for steering.</summary>
    public bool IsHeld(Key key) => !KeysTaken && held.Contains(key);

    /// <summary>Went down in this frame.</summary>
    public bool WasPressed(Key key) => !KeysTaken && pressed.Contains(key);

    /// <summary>Held down, whoever uses it.</summary>
    public bool IsDown(Key key) => held.Contains(key);

    /// <summary>Went down in this frame, whoever uses it.</summary>
    public bool WentDown(Key key) => pressed.Contains(key);

    public bool IsHeld(PadButton button) => padHeld.Contains(button);
    public bool WasPressed(PadButton button) => padPressed.Contains(button);

    internal void Step()
    {
        Platform.Devices.Read(Frame);
        if (Scripted.PointerInside) (Frame.Pointer, Frame.PointerInside) = (Scripted.Pointer, true);
        Frame.Buttons.AddRange(Scripted.Buttons);
        Frame.Keys.AddRange(Scripted.Keys);
        foreach (var (key, down, _) in Scripted.Keys)
            if (down) scripted.Add(key);
            else scripted.Remove(key);
        Frame.Text += Scripted.Text;
        Frame.Wheel += Scripted.Wheel;
        Scripted.Clear();
        pressed.Clear();
        Strokes.Clear();
        padPressed.Clear();
        foreach (var (key, down, repeated) in Frame.Keys)
        {
            if (!down) held.Remove(key);
            else if (held.Add(key) || !repeated) pressed.Add(key);
            if (down)
                Strokes.Add(new(key, Shift: IsDown(Key.LeftShift) || IsDown(Key.RightShift),
                    Control: IsDown(Key.LeftControl) || IsDown(Key.RightControl) || IsDown(Key.LeftSuper)));
        }
        foreach (var (button, down) in Frame.PadButtons)
        {
            if (!down) padHeld.Remove(button);
            else if (padHeld.Add(button)) padPressed.Add(button);
        }
        // What is let go while another window has the keyboard is never reported. A script holds its keys in any window.
        if (!Platform.Window.Focused) { held.IntersectWith(scripted); padHeld.Clear(); }
    }
}

/// <summary>A key with what was held at that very moment: a quick hand has let go of it by the end of the frame.</summary>
public readonly record struct KeyStroke(Key Key, bool Shift, bool Control);
