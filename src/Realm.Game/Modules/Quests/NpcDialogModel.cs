namespace Realm.Game.Modules.Quests;

public class NpcDialogModel : BaseMode<NpcDialogModel>;
