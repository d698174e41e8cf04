namespace Realm.Game.Modules.FightElves;

/// <summary>The places of the elf's gear that have levels, in a ring without an end. The one in the middle is chosen.</summary>
public sealed class Carousel : Component, IUIEvents
{
    const int Cells = 5;
    const float Width = 80, Speed = 10, Near = 0.01f;
    const float OffsetRate = 100, ScaleRate = 1, AlphaRate = 2, Depth = 20;

    readonly SellectItem[] objList = new SellectItem[Cells];
    /// <summary>Which cell is in the middle, from 0, and where it glides to. They run on beyond the ends.</summary>
    float offset, goal;
    bool isDragged;

    /// <summary>Gets the number of the place when another one has been chosen.</summary>
    public Action<uint>? onChoose;

    public uint Current { get; private set; } = 1;

    public static Carousel On(SceneObject node, Action<uint> onChoose)
    {
        var carousel = node.GetOrAdd<Carousel>();
        carousel.onChoose = onChoose;
        for (int i = 0; i < Cells; i++)
        {
            var cell = node.Find($"grid/{i + 1}")!;
            carousel.objList[i] = cell.GetOrAdd<SellectItem>();
            carousel.objList[i].Init(cell.Get<UIWidget>()!, 0, OffsetRate, ScaleRate, AlphaRate, Depth);
            carousel.objList[i].carousel = carousel;
        }
        carousel.Place();
        return carousel;
    }

    /// <summary>Shows a place at once, and tells nobody.</summary>
    public void Show(uint place)
    {
        (Current, isDragged) = (place, false);
        offset = goal = (int)place - 1;
        Place();
    }

    public void Turn(int cells)
    {
        goal = MathF.Round(goal) + cells;
        Tell();
    }

    internal void Choose(SellectItem cell) => Turn((int)MathF.Round(Away(Array.IndexOf(objList, cell))));

    internal void Drag(float way)
    {
        isDragged = true;
        offset -= way / Width;
        Place();
    }

    /// <summary>The drag has ended: the nearest cell comes to the middle.</summary>
    internal void Settle()
    {
        isDragged = false;
        goal = MathF.Round(offset);
        Tell();
    }

    void Tell()
    {
        uint now = (uint)(((int)goal % Cells + Cells) % Cells) + 1;
        if (now == Current) return;
        Current = now;
        onChoose?.Invoke(now);
    }

    /// <summary>How many cells it is from the middle: who leaves on one side comes back on the other.</summary>
    float Away(int cell)
    {
        float away = (cell - offset) % Cells;
        return away > Cells / 2f ? away - Cells : away < -Cells / 2f ? away + Cells : away;
    }

    void Place()
    {
        for (int i = 0; i < Cells; i++) objList[i].MoveTo(Away(i) * Width);
    }

    protected override void Step()
    {
        if (isDragged || offset == goal) return;
        offset += (goal - offset) * Math.Min(1, Platform.Clocks.RealDelta * Speed);
        if (Math.Abs(goal - offset) < Near) offset = goal;
        Place();
    }

    void IUIEvents.OnDrag(Vector2 delta) => Drag(delta.X);
    void IUIEvents.OnDragEnd() => Settle();
    void IUIEvents.OnScroll(float delta) => Turn(delta > 0 ? -1 : 1);
}
