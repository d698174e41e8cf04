/*
 * Takes its whole behaviour from BaseView and adds none.
 */
namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetMagicSkillTipsView : BaseView<PetMagicSkillTipsView>;
