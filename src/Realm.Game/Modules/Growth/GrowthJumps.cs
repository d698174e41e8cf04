namespace Realm.Game.Modules.Growth;

/// <summary>The ways into artifacts, the godhead and spirits.</summary>
public sealed class GrowthJumps : Jumps
{
    [Jump(Function.Artifacts, Function.ArtifactsPage1, Function.ArtifactsPage2, Function.ArtifactsPage3)]
    void Artifacts()
    {
        uint goods = Number<uint>(0);
        int page = Id == Function.Artifacts ? 0 : Id - Function.ArtifactsPage1 + 1;
        if (Gate(Function.Artifacts)) RoleView.Instance.OpenArtifactView(goods, page);
    }

    /// <summary>The artifacts come first. The page itself says if it is closed.</summary>
    [Jump(Function.GodHead, Function.GodHeadStars)]
    void GodHead()
    {
        if (Gate(Function.Artifacts)) RoleView.Instance.OpenGodHeadView((uint)Id);
    }

    [Jump(Function.YuLing, Function.YuLingSecondPage)]
    void YuLing()
    {
        if (Gate(Id)) YuLingView.Instance.InitOpenView(Id);
    }
}
