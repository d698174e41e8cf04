/*
 * Ties the celebration window to its four pages. Init registers a view type under each function
 * id, and PartOf turns an update code of NewServerActivityMode into the id of the page it
 * concerns. The row class below gives the colour codes for a chosen and an unchosen entry.
 */
namespace Realm.Game.Modules.Festivals.NewServer;

/// <summary>The celebration of a new server.</summary>
public sealed class NewServerCelebrationView : FestivalWindow<NewServerCelebrationView, NewServerCelebrationFuncItem>
{
    public override string url => "UI/Activity/NewServerCelebrationView.assetbundle";
    public override int panelID => Function.Celebration;

    protected override IFestivalMode Mode => NewServerActivityMode.Instance;
    protected override uint Type => 2;

    /// <summary>
    /// Codes not listed give 0, so UPDATE_TURNTABLE_LUCKY maps to no page.
    /// </summary>
    protected override uint PartOf(int code) => code switch
    {
        NewServerActivityMode.UPDATE_WEDDING => Function.CelebrationWedding,
        NewServerActivityMode.UPDATE_BLOOD => Function.CelebrationBloodline,
        NewServerActivityMode.UPDATE_PAYAWARD => Function.CelebrationRecharge,
        NewServerActivityMode.UPDATE_TURNTABLE => Function.CelebrationWheel,
        _ => 0,
    };

    /// <summary>
    /// The ids registered here must match those PartOf returns.
    /// </summary>
    public override void Init()
    {
        Page<NewServerCelebration_WeddingView>(Function.CelebrationWedding);
        Page<NewServerCelebration_BloodView>(Function.CelebrationBloodline);
        Page<NewServerCelebration_PayAwardView>(Function.CelebrationRecharge);
        Page<NewServerCelebration_TurntableView>(Function.CelebrationWheel);
    }
}

public sealed class NewServerCelebrationFuncItem : FestivalFuncItem
{
    protected override string Selected => "[804111]";
    protected override string Unselected => "[62432b]";
}
