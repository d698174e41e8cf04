namespace Realm.Game.Modules.Marriage;

public class FlowerControl : BaseControl<FlowerControl>
{
    public void OnReConnect() { }
}
