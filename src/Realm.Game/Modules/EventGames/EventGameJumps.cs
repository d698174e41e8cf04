/*
 * Leads from a function id to the window or action behind it. The Jump attributes name the ids
 * that a method serves; where several lead to one method, Id can tell which was asked for. Some
 * ways first ask Gate and do nothing when it refuses.
 */
namespace Realm.Game.Modules.EventGames;

/// <summary>The ways into the battle pass and the games of events.</summary>
public sealed class EventGameJumps : Jumps
{
    [Jump(Function.BattlePass)]
    void BattlePass() => NewTaierPassView.Instance.OpenView();

    [Jump(Function.GoldMining)]
    void GoldMine()
    {
        if (Gate(Id)) GoldMinerView.Instance.OpenView();
    }

    [Jump(Function.TeilTreasure)]
    void Treasure() => TeilTreasureView.Instance.OpenView();

    [Jump(Function.VoidInvasion, Function.VoidInvasionEntry)]
    void VoidInvasion() => VanityInvasionView.Instance.OpenView();

    [Jump(Function.RedPackets)]
    void RedPackets() => RedPacketView.Instance.OpenView();

    [Jump(Function.WorldRedPackets)]
    void WorldRedPackets() => RedPacketsOf(RedPacketType.World);

    [Jump(Function.GuildRedPackets, Function.GuildRedPacketEvent)]
    void GuildRedPackets() => RedPacketsOf(RedPacketType.Family);

    /// <summary>
    /// Both kinds of red packets pass the same gate here; only the type differs.
    /// </summary>
    void RedPacketsOf(RedPacketType type)
    {
        if (Gate(Id)) RedPacketView.Instance.OpenView(type);
    }

    [Jump(Function.TavernPage1, Function.TavernPage2, Function.TavernPage3, Function.TavernPage4)]
    void Tavern()
    {
        // The id is handed on because four of them share this method.
        if (TeilTavernModel.Instance.IsOpened(ActType.NationalDay)) TeilTavernView.Instance.OpenView(Id);
        else Tell("UIGuideConst_800");
    }

    /// <summary>Leads to the cross of a map that was read, or reads one.</summary>
    [Jump(Function.DigTreasure, Function.DigRareTreasure)]
    void Dig()
    {
        bool rare = Id == Function.DigRareTreasure;
        // Everything below works with this one kind of map. One already read is followed before
        // another is taken from the bag; the error comes only when there is neither.
        uint map = rare ? GoodsConst.WabaoRareId : GoodsConst.WabaoItemId;
        if (DiggerModle.Instance.listDiggerPosCountsId(map)) DiggerModle.Instance.AutoWabao(map);
        else if (GoodsMode.Instance.GetPGoodsByGoodsId(map) is { } owned) DiggerModle.Instance.Read(owned.id, map);
        else MessageManager.ShowError(Word(rare ? "UIGuideConst_1100" : "UIGuideConst_1000", GoodsConst.GetGoodsName(map)));
    }
}
