/*
 * Does nothing on reconnect; everything else comes from BaseControl.
 */
namespace Realm.Game.Modules.Marriage;

[Unbuilt]
public class FlowerControl : BaseControl<FlowerControl>
{
    public void OnReConnect() { }
}
