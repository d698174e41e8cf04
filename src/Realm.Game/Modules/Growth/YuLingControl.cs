/*
 * Takes the call to check red points and changes nothing.
 */
namespace Realm.Game.Modules.Growth;

[Unbuilt]
public class YuLingControl : BaseControl<YuLingControl>
{
    public void CheckRedPointNeed() { }
}
