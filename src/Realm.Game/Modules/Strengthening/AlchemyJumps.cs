namespace Realm.Game.Modules.Strengthening;

/// <summary>The ways into the window in which equipment grows.</summary>
public sealed class AlchemyJumps : Jumps
{
    [Jump(Function.Alchemy, Function.AlchemyEntry2, Function.AlchemyEntry3), Unbuilt]
    void Alchemy() => NotYet();

    [Jump(Function.Strengthen), Unbuilt]
    void Strengthen() => NotYet();

    [Jump(Function.Refine), Unbuilt]
    void Refine()
    {
        if (Level(Id, "UIGuideConst_2500")) NotYet();
        else WaitingView.Instance.CloseView();
    }

    [Jump(Function.Forge, Function.ForgePage2), Unbuilt]
    void Forge()
    {
        if (Gate(Function.Forge)) NotYet();
    }

    [Jump(Function.AttachMagic), Unbuilt]
    void AttachMagic() => NotYet();

    [Jump(Function.EquipSynthesis), Unbuilt]
    void Synthesis() => NotYet();

    [Jump(Function.EquipQuality), Unbuilt]
    void UpQuality() => NotYet();

    [Jump(Function.EquipAwaken), Unbuilt]
    void Awaken() => NotYet();

    [Jump(Function.BloodEquipGrowth), Unbuilt]
    void BloodEquip()
    {
        if (Gate(Id)) NotYet();
    }

    [Jump(Function.StarMarks), Unbuilt]
    void StarMarks() => NotYet();
}
