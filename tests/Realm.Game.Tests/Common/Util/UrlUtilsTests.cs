/*
 * Checks the paths that UrlUtils builds for models, materials and effects, and that ids naming
 * nothing give an empty path.
 */
namespace Realm.Game.Tests.Common.Util;

public sealed class UrlUtilsTests
{
    /// <summary>
    /// The kind picks the folder and the file name. Kind 0 has no material path and gives null,
    /// which differs from the empty text for id "0" below.
    /// </summary>
    [Theory]
    [InlineData(0, "Model/Npc/1001/Model/NPC_1001.assetbundle", null)]
    [InlineData(1, "Model/Monster/1001/Model/1001.assetbundle", "Model/Monster/1001/FBX/Materials/2.assetbundle")]
    [InlineData(2, "Model/Role/1001/Model/1001.assetbundle", "Model/Role/1001/FBX/Materials/2.assetbundle")]
    public void Npcs_may_look_like_monsters_or_players(byte kind, string model, string? material) =>
        Assert.Equal((model, material), (UrlUtils.npcModeUrl("1001", kind), UrlUtils.npcMappingUrl("1001", 2, kind)));

    [Fact]
    public void Nothing_is_loaded_for_an_id_that_names_nothing()
    {
        // Both "0" and an empty id count as naming nothing.
        Assert.Equal(["", "", "", ""], new[] { UrlUtils.npcModeUrl("0", 0), UrlUtils.npcMappingUrl("0", 1, 0), UrlUtils.GetUIEffectUrl("0"), UrlUtils.monsterModeUrl("", 1) });
        Assert.Equal("Effect/UI/30015.assetbundle", UrlUtils.GetUIEffectUrl("30015"));
    }
}
