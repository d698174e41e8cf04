/*
 * Adds no members of its own and relies on BaseControl.
 */
namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class PUBGControl : BaseControl<PUBGControl>;
