/*
 * Accepts a pet, a type and a skill; OpenTheView has an empty body, so calling it changes nothing.
 */
namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetSkillTipsView : BaseView<PetSkillTipsView>
{
    public void OpenTheView(PetVo vo, int type, uint skill) { }
}
