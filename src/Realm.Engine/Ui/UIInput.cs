/*
 * Holds an editable text and draws its caret and selection over a label. Selection, presses,
 * drags, typed text and keys come in through IUIEvents and end in Move, which only shifts the
 * cursor, or in Insert, which builds a new text and hands it to value. The setter of value filters
 * the text, stores it, has Show refresh the label and then calls onChange. Show picks the stretch
 * of text that has room and ends in ShowCursor, so cursor, anchor and firstShown must be right
 * before it runs.
 */
using System.Text;

namespace Realm.Engine.Ui;

/// <summary>
/// A line (or block) of text that the player writes. Its child "label" shows the text, the child "prompt" what belongs here while it
/// is empty.
/// </summary>
public sealed class UIInput : Component, IUIEvents
{
    static readonly BoxLook stroke = new() { Radius = 0 };

    [OwnState] UILabel? ownLabel;
    [OwnState] UISprite? caret, selection;
    /// <summary>
    /// Cursor and anchor are places in value, from 0 to its length; what lies between them is
    /// selected, and equal means nothing is. firstShown is the place in value where the label's
    /// text starts.
    /// </summary>
    [OwnState] int cursor, anchor, firstShown;
    /// <summary>
    /// told is true while onChange runs. focused changes only in OnSelect, so it follows the
    /// selection and does not lead it.
    /// </summary>
    [OwnState] bool told, focused;
    [OwnState] double blinkFrom;

    /// <summary>Called after each edit, by the player or by code; what it writes to <see cref="value"/> is taken without another call.</summary>
    public Action<string>? onChange { get; set; }
    /// <summary>Enter was pressed.</summary>
    public Action<string>? onSubmit { get; set; }

    /// <summary>The player has written more than a field holds.</summary>
    public static Action<UIInput>? fullHook { get; set; }

    /// <summary>In characters; 0 = any number.</summary>
    public int characterLimit { get; set; }
    public bool password { get; set; }
    public bool multiLine { get; set; }
    /// <summary>Which characters may be written; none = all.</summary>
    public Func<char, bool>? filter { get; set; }

    public UILabel? label => ownLabel.Alive() ? ownLabel : ownLabel = Owner.Find("label")?.Get<UILabel>() ?? Owner.GetBelow<UILabel>(true);

    public bool isSelected
    {
        get => focused;
        set
        {
            // This only asks for the selection. A field without focus leaves the selection alone
            // when set to false, as it may belong to another object.
            if (value) UIEvents.selectedObject = Owner;
            else if (focused) UIEvents.selectedObject = null;
        }
    }

    public string value
    {
        get;
        set
        {
            // Filtering comes before the comparison, so a text that differs only by refused
            // characters counts as no change and calls nobody.
            value = Allowed(value ?? "", 0, out _);
            if (field == value) return;
            field = value;
            (cursor, anchor) = (Math.Min(cursor, value.Length), Math.Min(anchor, value.Length));
            if (!focused) cursor = anchor = value.Length;
            Show();
            // A write from within onChange gets this far: it is stored and shown, but not
            // announced, which would otherwise go round in circles.
            if (told) return;
            told = true;
            try { onChange?.Invoke(value); }
            finally { told = false; }
        }
    } = "";

    /// <summary>Shows a word to the player where the value stands, until it is next touched or changed. The value stays.</summary>
    public void Say(string text)
    {
        // Only the label is written to, so the next Show puts the value back.
        label?.text = text;
        Owner.Find("prompt")?.Active = false;
    }

    /// <summary>
    /// Taken is the number of characters that stay beside this text. With a limit of 10, a value of
    /// 8 and 3 of them selected, taken is 5 and 5 more fit. isFull needs a sixth permitted
    /// character; filling the field exactly does not set it.
    /// </summary>
    string Allowed(string text, int taken, out bool isFull)
    {
        isFull = false;
        var result = new StringBuilder();
        foreach (char c in text)
        {
            if (c == '\n' ? !multiLine : char.IsControl(c)) continue;
            if (filter != null && !filter(c)) continue;
            isFull = characterLimit > 0 && taken + result.Length >= characterLimit;
            if (isFull) break;
            result.Append(c);
        }
        // Half a character pair would be no text at all.
        if (result.Length > 0 && char.IsHighSurrogate(result[^1])) result.Length--;
        return result.ToString();
    }

    protected internal override void Created()
    {
        cursor = anchor = value.Length;
        Show();
    }

    protected internal override void Deactivated() => isSelected = false;

    // ---- showing

    string Shown => password ? new string('•', value.Length) : value;

    void Show()
    {
        if (!WasCreated || label is not { } shown) return;
        // Brackets that the player writes must stay visible, and places in the label must match
        // places in the text.
        shown.markup = false;
        // A password gives one dot for each character, so the same indexes serve both.
        string text = Shown;
        if (!multiLine)
        {
            // Only as much as there is room for, with the cursor in it.
            int room = Owner.Get<UIWidget>() is { } box ? box.width - 24 : int.MaxValue;
            // A start behind the cursor would turn the ranges below around. Then the start moves
            // right until the cursor has room, and back left while the whole rest fits. With room
            // for 10 equally wide characters, 15 written and the cursor at 12, the start goes from
            // 0 to 2.
            firstShown = Math.Min(firstShown, cursor);
            shown.fit = LabelFit.Free;
            while (firstShown < cursor && Measure(text[firstShown..cursor]) > room) firstShown++;
            while (firstShown > 0 && Measure(text[(firstShown - 1)..]) <= room) firstShown--;
            // The end is cut last and stops at the cursor: in that example it goes from 15 to 12.
            int end = text.Length;
            while (end > cursor && end > firstShown && Measure(text[firstShown..end]) > room) end--;
            text = text[firstShown..end];
        }
        // Measure has left its last trial in the label, so the text is set after all measuring,
        // and before ShowCursor asks the label for places.
        shown.text = text;
        Owner.Find("prompt")?.Active = value.Length == 0 && !focused;
        ShowCursor();

        float Measure(string part)
        {
            shown.text = part;
            return shown.printedSize.X;
        }
    }

    void ShowCursor()
    {
        if (label is not { } shown) return;
        if (!focused)
        {
            caret?.Owner.Active = false;
            selection?.Owner.Active = false;
            return;
        }
        caret ??= Stroke("caret", shown.color);
        selection ??= Stroke("selection", new Color32(110, 150, 240, 120));
        // The label holds the text only from firstShown on, so places are counted from there.
        var (at, high) = shown.PlaceOf(cursor - firstShown);
        caret.width = 2;
        caret.height = (int)high;
        caret.Owner.LocalPosition = new(at.X, at.Y - high / 2, 0);
        caret.Owner.Active = (Platform.Clocks.Real - blinkFrom) % 1 < 0.55;
        selection.Owner.Active = cursor != anchor;
        if (cursor == anchor) return;
        // Both ends are held within the shown stretch: with 10 characters shown from 5 on, a
        // selection from 2 to 20 is drawn from 0 to 10.
        var (from, _) = shown.PlaceOf(Math.Max(0, Math.Min(cursor, anchor) - firstShown));
        var (to, _) = shown.PlaceOf(Math.Min(shown.text.Length, Math.Max(cursor, anchor) - firstShown));
        // Over several lines the first one stands for all of them.
        if (to.Y != from.Y) to = new(shown.LocalBounds.Right, from.Y);
        selection.width = (int)Math.Max(2, to.X - from.X);
        selection.height = (int)high;
        selection.Owner.LocalPosition = new((from.X + to.X) / 2, from.Y - high / 2, 0);
    }

    UISprite Stroke(string name, Color32 color)
    {
        var sprite = new SceneObject(name, label!.Owner).Add<UISprite>();
        (sprite.look, sprite.color) = (stroke, color);
        return sprite;
    }

    protected internal override void Step()
    {
        if (focused && caret != null) caret.Owner.Active = (Platform.Clocks.Real - blinkFrom) % 1 < 0.55;
    }

    // ---- editing

    void Move(int to, bool select)
    {
        cursor = Math.Clamp(to, 0, value.Length);
        if (cursor > 0 && cursor < value.Length && char.IsLowSurrogate(value[cursor])) cursor += to < cursor ? -1 : 1;
        if (!select) anchor = cursor;
        // Blinking starts anew with the visible part, so the caret can be seen while it moves.
        blinkFrom = Platform.Clocks.Real;
        Show();
    }

    /// <summary>Writes over the selected part.</summary>
    public void Insert(string text)
    {
        var (from, to) = (Math.Min(cursor, anchor), Math.Max(cursor, anchor));
        // Line ends become "\n" first, the only control character that Allowed can let through.
        // The selected part is about to go, so it does not count towards the limit.
        text = Allowed(text.ReplaceLineEndings("\n"), value.Length - (to - from), out bool isFull);
        if (isFull) fullHook?.Invoke(this);
        var whole = string.Concat(value.AsSpan(0, from), text, value.AsSpan(to));
        // Set before value, whose setter shows the cursor. Writing "X" over places 1 to 3 of
        // "abcdef" gives "aXdef" with the cursor at 2.
        cursor = anchor = from + text.Length;
        blinkFrom = Platform.Clocks.Real;
        value = whole;
    }

    string Selected => value[Math.Min(cursor, anchor)..Math.Max(cursor, anchor)];

    /// <summary>
    /// Way is -1 or 1; going left, the character before the place is looked at. Other signs are
    /// passed first, then letters and digits: in "one two", 7 leads left to 4, and 3 leads right to
    /// 7.
    /// </summary>
    int Word(int from, int way)
    {
        int at = from;
        while (at + Math.Min(way, 0) >= 0 && at + Math.Min(way, 0) < value.Length && !char.IsLetterOrDigit(value[at + Math.Min(way, 0)])) at += way;
        while (at + Math.Min(way, 0) >= 0 && at + Math.Min(way, 0) < value.Length && char.IsLetterOrDigit(value[at + Math.Min(way, 0)])) at += way;
        return Math.Clamp(at, 0, value.Length);
    }

    int UnderPointer()
    {
        if (label is not { } shown || Camera.Of(Owner.Layer) is not { } camera) return value.Length;
        var at = shown.Owner.ToLocal(camera.ScreenToWorld(new(UIEvents.currentTouch.position, 0)));
        return firstShown + shown.IndexAt(new(at.X, at.Y));
    }

    void IUIEvents.OnSelect(bool selected)
    {
        focused = selected;
        blinkFrom = Platform.Clocks.Real;
        if (!selected) anchor = cursor;
        Show();
    }

    void IUIEvents.OnPress(bool pressed) { if (pressed) Move(UnderPointer(), Platform.Input.IsDown(Key.LeftShift)); }
    void IUIEvents.OnDrag(Vector2 delta) => Move(UnderPointer(), true);

    void IUIEvents.OnDoubleClick()
    {
        // Move must select here, or it would pull the anchor along to the word's end.
        anchor = Word(cursor, -1);
        Move(Word(cursor, 1), true);
    }

    void IUIEvents.OnInput(string text) => Insert(text);

    void IUIEvents.OnKey(KeyStroke stroke)
    {
        var (key, shift, control) = stroke;
        switch (key)
        {
            // Without shift, a selection collapses to its left edge instead of moving one further.
            case Key.Left: Move(control ? Word(cursor, -1) : cursor != anchor && !shift ? Math.Min(cursor, anchor) : cursor - 1, shift); break;
            case Key.Right: Move(control ? Word(cursor, 1) : cursor != anchor && !shift ? Math.Max(cursor, anchor) : cursor + 1, shift); break;
            case Key.Home or Key.Up: Move(0, shift); break;
            case Key.End or Key.Down: Move(value.Length, shift); break;
            case Key.Backspace or Key.Delete:
                // With nothing selected, the character or word to remove is selected first, and
                // Insert then removes it. At the edge of the text the cursor stays, and nothing
                // happens.
                if (cursor == anchor)
                {
                    int way = key == Key.Delete ? 1 : -1;
                    Move(control ? Word(cursor, way) : cursor + way, true);
                }
                if (cursor != anchor) Insert("");
                break;
            // In a field of several lines, Enter submits only with control; otherwise the next
            // case breaks the line.
            case Key.Enter or Key.PadEnter when !multiLine || control: onSubmit?.Invoke(value); break;
            case Key.Enter: Insert("\n"); break;
            case Key.Escape: isSelected = false; break;
            case Key.Tab: SelectNext(shift ? -1 : 1); break;
            case Key.A when control:
                anchor = 0;
                Move(value.Length, true);
                break;
            // What is hidden on the screen must not leave through the clipboard.
            case Key.C when control && !password && cursor != anchor: Platform.Devices.Clipboard = Selected; break;
            case Key.X when control && !password && cursor != anchor:
                Platform.Devices.Clipboard = Selected;
                Insert("");
                break;
            // Insert applies the filter and the limit to pasted text too, and drops line breaks
            // where only one line is allowed.
            case Key.V when control: Insert(Platform.Devices.Clipboard); break;
        }
    }

    void SelectNext(int way)
    {
        var top = UIPanel.Above(Owner).Owner;
        var fields = top.AllBelow<UIInput>();
        int at = fields.IndexOf(this);
        // Adding the count keeps the index from going negative: from field 0 of 3, one step back
        // gives 2.
        if (fields.Count > 1 && at >= 0) fields[(at + way + fields.Count) % fields.Count].isSelected = true;
    }
}
