/*
 * Declares an empty view; the one in Cards does the drawing.
 */
namespace Realm.Game.Modules.MonsterAtlas;

[Unbuilt]
public class MonsterAtlasView : BaseView<MonsterAtlasView>;
