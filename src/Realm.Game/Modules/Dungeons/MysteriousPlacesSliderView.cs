namespace Realm.Game.Modules.Dungeons;

/// <summary>The progress in a mysterious place.</summary>
public class MysteriousPlacesSliderView : BattleNodeView<MysteriousPlacesSliderView>;
