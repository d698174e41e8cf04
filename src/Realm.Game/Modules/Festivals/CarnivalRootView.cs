/*
 * Adds nothing to BaseView; FestivalJumps opens it on a page's id.
 */
namespace Realm.Game.Modules.Festivals;

[Unbuilt]
public class CarnivalRootView : BaseView<CarnivalRootView>;
