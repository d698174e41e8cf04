/*
 * Init has an empty body, so calling it sends nothing itself.
 */
namespace Realm.Game.Modules.Forging;

[Unbuilt]
public class ForgeControl : BaseControl<ForgeControl>
{
    public void Init() { }
}
