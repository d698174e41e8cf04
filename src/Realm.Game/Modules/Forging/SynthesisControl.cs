namespace Realm.Game.Modules.Forging;

public class SynthesisControl : BaseControl<SynthesisControl>;
