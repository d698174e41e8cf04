/*
 * Adds no members of its own to what BaseView gives.
 */
namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class MysteriousPlacesView : BaseView<MysteriousPlacesView>;
