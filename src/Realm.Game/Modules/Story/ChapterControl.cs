/*
 * Takes all its behaviour from BaseControl, instantiated with this type.
 */
namespace Realm.Game.Modules.Story;

[Unbuilt]
public class ChapterControl : BaseControl<ChapterControl>;
