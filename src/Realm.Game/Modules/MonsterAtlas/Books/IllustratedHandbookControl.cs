namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>Server traffic of the monster books.</summary>
[MadeAtFirstUse]
public sealed class IllustratedHandbookControl : BaseControl<IllustratedHandbookControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_129_1, Func_129_1);
        AppNet.main.addCMD(CMD.CMD_129_2, Func_129_2);
        AppNet.main.addCMD(CMD.CMD_129_3, Func_129_3);
        AppNet.main.addCMD(CMD.CMD_129_4, Func_129_4);
    }

    // ---- requests

    /// <param name="type">Who asks: <see cref="IllustratedHandbookModel"/> has the names.</param>
    public void GetMonsterBooksInfo(uint type)
    {
        IllustratedHandbookModel.Instance.m_129requestType |= type;
        Send(Module_129.write_129_1());
    }

    public void Feed(List<uint> goodsIds, uint pos, Action accepted) => Ask(Module_129.write_129_2(goodsIds, (ushort)pos), accepted);
    public void StarUp(uint pos) => Ask(Module_129.write_129_3((ushort)pos));
    public void PutOn(uint id) => Ask(Module_129.write_129_4(id));

    // ---- answers

    /// <summary>Here a refusal rises like any message: books are fed quickly.</summary>
    static bool Accepted(ushort code)
    {
        if (code != 0) MessageManager.Show(ErrorCodeManager.GetErrorDesc(code), MessageManager.ShowType.FAST);
        return code == 0;
    }

    void Func_129_1(INetData data) => IllustratedHandbookModel.Instance.UpdateMonsterBookInfo(data.Read<MonsterBookInfoMsg_129_1>());

    void Func_129_2(INetData data)
    {
        var reply = data.Read<MonsterBookUpLevelMsg_129_2>();
        if (Accepted(reply.code)) IllustratedHandbookModel.Instance.UpdateMonsterBookExp(reply);
    }

    void Func_129_3(INetData data)
    {
        var reply = data.Read<MonsterBookUpStarMsg_129_3>();
        if (Accepted(reply.code)) IllustratedHandbookModel.Instance.UpdateMonsterBookStar(reply);
    }

    // The books that are shown stay as they were, until they are asked for again.
    void Func_129_4(INetData data) => Accepted(data.Read<MonsterBookBreakThroughMsg_129_4>().code);
}
