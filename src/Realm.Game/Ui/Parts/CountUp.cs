namespace Realm.Game.Ui.Parts;

/// <summary>A number on a label that runs to its new value. The first one after an opening stands at once.</summary>
public sealed class CountUp : CommonPart
{
    public float seconds = 0.5f;
    public string prefix = "";

    /// <summary>Its text has changed.</summary>
    public Action? onWritten;

    [Child("")] UILabel label;

    [OwnState] ulong from;
    [OwnState] float part = 1;
    [OwnState] bool hasValue;

    /// <summary>The value that it shows, or is on its way to.</summary>
    [field: OwnState] public ulong Value { get; private set; }

    ulong Shown => part >= 1 ? Value : (ulong)(from + ((double)Value - from) * (1 - (1 - part) * (1 - part)));

    public void Show(ulong value)
    {
        if (!hasValue) Set(value);
        else if (value != Value) Run(Shown, value);
    }

    /// <summary>Without counting: for rows of a list, which show other things when it scrolls.</summary>
    public void Set(ulong value)
    {
        (Value, part, hasValue) = (value, 1, true);
        Write();
    }

    public void Run(ulong start, ulong end)
    {
        (from, Value, part, hasValue) = (start, end, 0, true);
        Write();
    }

    protected override void Step()
    {
        if (part >= 1) return;
        part += Platform.Clocks.RealDelta / seconds;
        Write();
    }

    void Write()
    {
        label.text = prefix + Amount(Shown);
        onWritten?.Invoke();
    }

    protected override void Closed() => hasValue = false;
}
