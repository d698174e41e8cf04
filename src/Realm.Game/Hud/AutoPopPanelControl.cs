namespace Realm.Game.Hud;

public class AutoPopPanelControl : BaseControl<AutoPopPanelControl>;
