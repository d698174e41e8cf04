/*
 * Adds no member of its own to what BaseControl provides.
 */
namespace Realm.Game.Modules.Forging;

[Unbuilt]
public class SynthesisControl : BaseControl<SynthesisControl>;
