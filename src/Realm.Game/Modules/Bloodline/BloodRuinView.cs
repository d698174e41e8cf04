/*
 * Takes all its behaviour from BaseView and adds none itself.
 */
namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodRuinView : BaseView<BloodRuinView>;
