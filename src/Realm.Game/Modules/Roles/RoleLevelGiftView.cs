/*
 * Declares a reward view whose OpenReward has an empty body.
 */
namespace Realm.Game.Modules.Roles;

[Unbuilt]
public class RoleLevelGiftView : BaseView<RoleLevelGiftView>
{
    public void OpenReward(int lvl) { }
}
