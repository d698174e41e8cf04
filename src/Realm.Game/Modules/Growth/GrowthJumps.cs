namespace Realm.Game.Modules.Growth;

/// <summary>The ways into artifacts, the godhead and spirits.</summary>
public sealed class GrowthJumps : Jumps
{
    [Jump(Function.Artifacts, Function.ArtifactsPage1, Function.ArtifactsPage2, Function.ArtifactsPage3), Unbuilt]
    void Artifacts()
    {
        if (Gate(Function.Artifacts)) NotYet();
    }

    [Jump(Function.GodHead, Function.GodHeadSublime), Unbuilt]
    void GodHead()
    {
        if (Gate(Function.Artifacts)) NotYet();
    }

    [Jump(Function.YuLing, Function.YuLingSecondPage), Unbuilt]
    void YuLing() => NotYet();
}
