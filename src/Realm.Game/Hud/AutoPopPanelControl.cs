namespace Realm.Game.Hud;

public class AutoPopPanelControl : BaseControl<AutoPopPanelControl>
{
    public void Begin() { }
    public bool Add(object view, int pId, object? param, Action? callback) => false;
}
