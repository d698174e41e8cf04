/*
 * Adds no members of its own to its base view.
 */
namespace Realm.Game.Modules.Equipment;

[Unbuilt]
public class StarEquipView : BaseView<StarEquipView>;
