/*
 * Leads from function ids to the tabs of AlchemyView. The jumps to a given tab end in Open, which
 * asks Gate and then hands tab and parameter to InitOpenView. Alchemy opens the window without
 * naming a tab, so the window's own default applies.
 */
namespace Realm.Game.Modules.Strengthening;

/// <summary>The ways into the window in which equipment grows.</summary>
public sealed class AlchemyJumps : Jumps
{
    const uint SecondSuit = 2, FirstBloodKind = 1;

    [Jump(Function.Alchemy, Function.AlchemyEntry2, Function.AlchemyEntry3)]
    void Alchemy() => AlchemyView.Instance.OpenView();

    [Jump(Function.Strengthen)]
    void Strengthen() => Open(Id, AlchemyType.Strengthen);

    [Jump(Function.Refine)]
    void Refine()
    {
        // Comes before the level test, so the waiting window is closed even when the jump is
        // refused.
        WaitingView.Instance.CloseView();
        if (Level(Id, "UIGuideConst_2500")) Open(Id, AlchemyType.Refine);
    }

    [Jump(Function.Forge, Function.ForgePage2)]
    void Forge() => Open(Function.Forge, AlchemyType.Forge, Id == Function.Forge ? 0 : SecondSuit);

    [Jump(Function.AttachMagic)]
    void AttachMagic() => Open(Id, AlchemyType.AttachMagic);

    [Jump(Function.EquipSynthesis)]
    void Synthesis() => Open(Id, AlchemyType.Synthesis);

    [Jump(Function.EquipQuality)]
    void UpQuality() => Open(Id, AlchemyType.UpQuality);

    [Jump(Function.EquipAwaken)]
    void Awaken() => Open(Id, AlchemyType.Awaken);

    [Jump(Function.BloodEquipGrowth)]
    void BloodEquip() => Open(Id, AlchemyType.BloodEquip, FirstBloodKind);

    [Jump(Function.StarMarks)]
    void StarMarks() => Open(Id, AlchemyType.XingHen);

    /// <summary>A tab that is shut says why, rather than leading to another.</summary>
    void Open(int function, AlchemyType tab, uint param = 0)
    {
        if (Gate(function)) AlchemyView.Instance.InitOpenView(tab, param);
    }
}
