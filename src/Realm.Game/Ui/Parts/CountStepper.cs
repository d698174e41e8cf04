namespace Realm.Game.Ui.Parts;

/// <summary>A count that is set by taps, by holding a button, by the wheel or by typing, and never leaves its limits.</summary>
public sealed class CountStepper : CommonPart
{
    const float HoldAfter = 0.5f, HoldEvery = 0.065f, SpentAlpha = 0.45f;
    /// <summary>From up to so many above a ten, the next ten is nearer than ten more.</summary>
    const int Ten = 10, LittleMore = 3;

    /// <summary>The player has changed the count.</summary>
    public Action<int>? onChange;
    /// <summary>The player has asked for this count, which lies beyond a limit: a window may say why it is not to be had.</summary>
    public Action<int>? onRefused;

    /// <summary>What the layout calls its parts.</summary>
    public string subtract = "btn_subtract", add = "btn_add", number = "count", all = "btn_all", tens = "btn_tens";

    /// <summary>None where the window writes the count itself.</summary>
    UIInput? input;
    UIWidgetContainer box = null!;
    Button btnSubtract = null!, btnAdd = null!;
    Button? btnAll, btnTens;

    [OwnState] int least = 1, most = 1, held;
    [OwnState] double nextStep;
    [OwnState] bool hasRepeated, isWriting;

    [field: OwnState] public int Value { get; private set; } = 1;

    /// <summary>Calls nobody. A maximum below the minimum leaves only the minimum.</summary>
    public void Show(int value, int max, int min = 1)
    {
        (least, most) = (min, Math.Max(min, max));
        Value = Math.Clamp(value, least, most);
        Write();
    }

    public override void LaidOut()
    {
        (btnSubtract, btnAdd) = (Named(subtract).GetOrAdd<Button>(), Named(add).GetOrAdd<Button>());
        (input, box) = (Named(number).Get<UIInput>(), Named(number).GetOrAdd<UIWidgetContainer>());
        (btnAll, btnTens) = (Owner.Find(all)?.GetOrAdd<Button>(), Owner.Find(tens)?.GetOrAdd<Button>());

        SceneObject Named(string name) => Owner.Find(name) ?? throw new InvalidOperationException($"it has no part {name}");
    }

    protected override void Created()
    {
        (btnSubtract.onPress, btnAdd.onPress) = ((_, down) => Hold(down, -1), (_, down) => Hold(down, 1));
        (btnSubtract.onClick, btnAdd.onClick) = (_ => Tap(-1), _ => Tap(1));
        btnAll?.onClick = _ => ChooseAll();
        btnTens?.onClick = _ => AddTen();
        box.onScroll = (_, lines) => Choose((long)Value + Math.Sign(lines));
        box.onSelect = (_, _) => Write();
        if (input != null) (input.filter, input.onChange) = (char.IsAsciiDigit, Typed);
        Write();
    }

    // What its buttons do, for a window that has handlers of its own on them.

    public void ChooseAll() => Choose(most);

    /// <summary>1 becomes 10, 13 becomes 20, 14 becomes 24.</summary>
    public void AddTen()
    {
        int over = Value % Ten;
        Choose((long)Value + Ten - (over is >= 1 and <= LittleMore ? over : 0));
    }

    /// <summary>What the player has typed elsewhere.</summary>
    public void Write(string digits)
    {
        if (digits.Length > 0 && digits.All(char.IsAsciiDigit)) Choose(long.TryParse(digits, out long typed) ? typed : long.MaxValue);
    }

    public void Hold(bool down, int way)
    {
        held = down ? way : 0;
        if (down) (nextStep, hasRepeated) = (Platform.Clocks.Real + HoldAfter, false);
    }

    public void Tap(int way)
    {
        // Letting go after holding is no further step.
        if (!hasRepeated) Choose((long)Value + way);
        hasRepeated = false;
    }

    protected override void Step()
    {
        if (held == 0 || Platform.Clocks.Real < nextStep) return;
        (nextStep, hasRepeated) = (Platform.Clocks.Real + HoldEvery, true);
        int before = Value;
        Choose((long)Value + held);
        if (Value == before) held = 0;
    }

    void Typed(string text)
    {
        if (isWriting) return;
        // Too little may be the beginning of enough: it stays written until the field is left.
        if (long.TryParse(text, out long typed) && typed >= least) Choose(typed);
        else Take(least);
    }

    void Choose(long wanted)
    {
        Take((int)Math.Clamp(wanted, least, most));
        Write();
        if (wanted < least || wanted > most) onRefused?.Invoke((int)Math.Clamp(wanted, int.MinValue, int.MaxValue));
    }

    void Take(int count)
    {
        if (count == Value) return;
        Value = count;
        onChange?.Invoke(count);
    }

    void Write()
    {
        isWriting = true;
        input?.value = Value.ToString();
        isWriting = false;
        btnSubtract.Get<UIWidget>()!.alpha = Value > least ? 1 : SpentAlpha;
        btnAdd.Get<UIWidget>()!.alpha = Value < most ? 1 : SpentAlpha;
    }

    protected override void Deactivated() => held = 0;
}
