/*
 * Offers an Init that does nothing and ties no commands.
 */
namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class MysteriousPlacesControl : BaseControl<MysteriousPlacesControl>
{
    public void Init() { }
}
