namespace Realm.Game.Modules.Forging;

public class SynthesisMode : BaseMode<SynthesisMode>;
