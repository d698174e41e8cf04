namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>Shows the parts of a drawing one after the other.</summary>
public sealed class WayItem : Component
{
    float delta, timer;
    bool isShow;
    int index;
    Action? callback;

    /// <summary>A drawing without parts is done at once.</summary>
    /// <param name="time">Seconds for all of it.</param>
    public void Show(float time, Action? callback)
    {
        this.callback = callback;
        foreach (var part in Owner.Children) part.Active = false;
        (index, timer, isShow) = (0, 0, Owner.ChildCount > 0);
        if (isShow) delta = time / Owner.ChildCount;
        else callback?.Invoke();
    }

    protected override void Step()
    {
        if (!isShow) return;
        timer += Platform.Clocks.Delta;
        if (timer < delta) return;
        timer = 0;
        Owner.Children[index++].Active = true;
        if (index < Owner.ChildCount) return;
        isShow = false;
        callback?.Invoke();
    }
}
