/*
 * Takes all its behaviour from BaseView, instantiated with this type.
 */
namespace Realm.Game.Modules.Story;

[Unbuilt]
public class ChapterOpenView : BaseView<ChapterOpenView>;
