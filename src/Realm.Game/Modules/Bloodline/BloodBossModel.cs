namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodBossModel : BaseMode<BloodBossModel>;
