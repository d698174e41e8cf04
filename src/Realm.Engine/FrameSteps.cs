namespace Realm.Engine;

/// <summary>The parts of a logic frame; the order of the fields is the order in which they run.</summary>
public sealed class FrameSteps
{
    public Action? Input;
    public Action? Timers;
    public Action? Components;
    public Action? Tasks;
    public Action? Tweens;
    public Action? Late;
    /// <summary>Layout that was asked for during the frame.</summary>
    public Action? Layout;
    public Action? DrawList;

    /// <summary>The part of the last frame that took longest, and its seconds.</summary>
    public (string Name, double Seconds) Slowest { get; private set; }

    internal void Run()
    {
        Slowest = default;
        Run(Input, nameof(Input));
        Run(Timers, nameof(Timers));
        Run(Components, nameof(Components));
        Run(Tasks, nameof(Tasks));
        Run(Tweens, nameof(Tweens));
        Run(Late, nameof(Late));
        Run(Layout, nameof(Layout));
        Run(DrawList, nameof(DrawList));
    }

    void Run(Action? steps, string name)
    {
        double start = Platform.Clocks.Spent();
        Platform.Tell(steps, name);
        double seconds = Platform.Clocks.Spent() - start;
        if (seconds >= Slowest.Seconds) Slowest = (name, seconds);
    }
}
